/*
 * Requests for the leads and trial lesson figures of the dashboard. Each function passes its
 * range, and a grouping where there is one, to `get` and types the answer; nothing is computed or
 * converted here. Rows about staff or sources share `Whose`, whatever they are grouped by.
 */
import { get, type Loading } from '../../app/api';
import type { Range } from '../frame/range';
import type { Absences } from './attendance';
import type { Series } from './series';

/**
 * Left out, no series is asked for, which is why `x` and `y` are optional in the base info.
 */
interface ByDay {
  line_chart?: 'new_leads_count';
}

/** What became of the leads in some days. Money is fen. */
export const getDashboardCrmBaseInfo = (params: Range & ByDay, loading?: Loading) =>
  get<{
    new_leads_count: number;
    trial_lesson_count: number;
    reg_order_student_count: number;
    reg_order_paid_amount: number;
    x?: Series<string>;
    y?: Series;
  }>('/dashboard/crm/base_info', params, loading);

/** How many are counted, and what under. */
export interface Counted {
  /**
   * The count is on `x` and its label on `y`, the reverse of the day series, where `x` holds the
   * labels.
   */
  x: number;
  y: string;
}
export const getDashboardLeadsSource = (params: Range & ByDay, loading?: Loading) =>
  get<{ new_leads_source_distribution: Counted[] }>('/dashboard/leads_source', params, loading);

/** Somebody of the staff, or where leads came from. */
interface Whose {
  staff?: { id?: number; name: string; avatar_uri?: string };
  source?: string;
}

/**
 * Lessons and students are counted apart: one student with two trial lessons can add 2 to the one
 * and 1 to the other.
 */
export interface LeadsRow extends Whose {
  new_leads_count: number;
  activity_count: number;
  trial_lesson_count: number;
  trial_lesson_student_count: number;
  trial_lesson_finish_count: number;
  trial_lesson_finish_student_count: number;
  reg_student_count: number;
  reg_amount: number;
}
/**
 * The answer has one row type for all of these, so a reader must check whether `staff` or `source`
 * is there.
 */
export type LeadsDimension = 'follow_user' | 'create_user' | 'source';
export const getDashboardLeadsFollowAnalysis = (
  params: Range & { group_by: LeadsDimension },
  loading?: Loading,
) => get<{ list: LeadsRow[] }>('/dashboard/leads_follow_analysis', params, loading);

/** Of the students who came to try a lesson, so many enrolled. */
export interface TrialRow extends Whose {
  /**
   * Rates are strings, here and below, so they need parsing before any arithmetic or numeric
   * sorting.
   */
  convert_rate: string;
  signatories_count: number;
  finish_rate?: string;
  finish_student_count: number;
  finish_count: number;
  absent_count: number;
  ask_for_leave_count: number;
  expected_attendance_student_count: number;
  expected_attendance_count: number;
}
export const getDashboardTrialLessonConvert = (params: Range, loading?: Loading) =>
  get<{
    /**
     * Spelt `trail_` in both places, unlike the path. The type only describes the answer, so
     * renaming it here would still compile but read undefined.
     */
    trail_lesson_convert_rate?: string;
    list: { staff: NonNullable<Whose['staff']>; trail_lesson_convert_rate: string }[];
  }>('/dashboard/trial_lesson_convert', params, loading);

/**
 * Takes `teacher` as well, which the leads analysis above does not accept.
 */
export const getDashboardTrialLessonConvertAnalysis = (
  params: Range & { group_by: LeadsDimension | 'teacher' },
  loading?: Loading,
) => get<{ list: TrialRow[] }>('/dashboard/trial_lesson_convert_analysis', params, loading);

/** How many students were to try a lesson, came, and enrolled. */
export const getDashboardTrialLessonConvertFunnel = (params: Range, loading?: Loading) =>
  get<{ funnel: { name: string; count: number }[] }>(
    '/dashboard/trial_lesson_convert/funnel',
    params,
    loading,
  );

export const getDashboardTrialLessonNoAttendancesReason = (params: Range, loading?: Loading) =>
  get<Absences>('/dashboard/trial_lesson/no_attendances_reason', params, loading);
