/*
 * Reads and updates the rules by which students book lessons, separately for group and one-to-one
 * classes, and lists who has booked. The reading calls let the caller choose the loading
 * indication, while the two updates pass LOADING themselves.
 */
import { get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { Lesson } from '../lessons/Lesson';
import type { AreaType } from '../resources/Classroom';
import type { NamedStudent } from '../students/Student';
import type { AppointmentRules, RuleChange } from './booking/AppointmentRules';

/**
 * Group and one-to-one rules share the type AppointmentRules but arrive under different keys, so
 * each pair of calls has its own wrapper. The key is optional: callers must cope with an answer
 * without rules.
 */
interface GroupRules {
  org_group_appointment_setting?: AppointmentRules;
}
export const getGroupClassAppointmentSetting = (loading?: Loading) =>
  get<GroupRules>('/orgs/appointment_setting/group', {}, loading);
export const requestUpdateGroupClassAppointmentSetting = (params: RuleChange) =>
  post<GroupRules>('/orgs/appointment_setting/group/update.json', params, LOADING);

interface OneToOneRules {
  org_1v1_appointment_setting?: AppointmentRules;
}
/** What one-to-one lessons are booked from. */
export interface Bookable {
  /** How many teachers have set times. */
  teacher_time_table_count?: number;
  /** How many times the org's timetable has. */
  org_timeframe_count?: number;
  view_config?: { area_type?: AreaType };
}
/**
 * One answer holds both the rules and what lessons are booked from. The update below is typed to
 * return the rules alone, so the Bookable part must come from this call.
 */
export const get1v1ClassAppointmentSetting = (loading?: Loading) =>
  get<OneToOneRules & Bookable>('/orgs/appointment_setting/1v1', {}, loading);
export const requestUpdate1v1ClassAppointmentSetting = (params: RuleChange) =>
  post<OneToOneRules>('/orgs/appointment_setting/1v1/update.json', params, LOADING);

/** A student who has booked a lesson. */
export interface AppointmentLessonRecord {
  student: NamedStudent;
  lesson: Lesson;
  /** Unix seconds: when they did so. */
  arrangement_time?: number;
}
export const getWorkbenchAppointmentLessons = (params: Paging, loading?: Loading) =>
  get<{ appointment_lessons_records?: AppointmentLessonRecord[] }>(
    '/workbench/appointment_lessons',
    params,
    loading,
  );
