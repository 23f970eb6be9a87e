import type { GroupCount, Period } from '../analysis/GroupCount';
import { type Group, get, getExportFile, LOADING, type Loading } from '../app/api';
import type { Cursor } from '../common/list/usePagedList';
import type { Lesson } from '../lessons/Lesson';
import type { NamedStudent } from '../students/Student';

type Span = Pick<Lesson, 'id' | 'start_time' | 'end_time'>;

/** A missed lesson, and where the student makes up for it. */
export interface MakeupRecord {
  student: NamedStudent;
  lesson: Span & { makeup_name: string };
  /** "跟班补课", or "单独补课". */
  makeup_type_str?: string;
  origin_lesson?: Span & { class_name: string };
  sign?: { signed?: boolean };
  /** Unix seconds: when it was arranged, and by whom. */
  op_time: number;
  op_staff?: { name: string };
}
export interface MakeupMonth extends Group<MakeupRecord> {
  /** "YYYY-MM" */
  month: string;
  total_makeup_count?: number;
  total_finished_makeup_count?: number;
}
export interface MakeupListFilters {
  sign_status?: 'not_sign';
  /** In a lesson of another class, or in one of its own. */
  makeup_type?: 'follow' | 'single';
  /** Who teaches the make-up. */
  teacher_id?: number;
}

export const requestStudentMakeupsByMonth = (
  params: Cursor & MakeupListFilters,
  loading?: Loading,
) =>
  get<{ periods?: MakeupMonth[]; next_cursor?: string }>(
    '/students/makeups/by_month',
    params,
    loading,
  );
/** Of the month that begins then. */
export const requestStudentsMakeupsExport = (params: { start_ts: number } & MakeupListFilters) =>
  getExportFile('/students/makeups/export', params, LOADING);

export interface MakeupRate extends GroupCount {
  makeup_count?: number;
  makeup_finished_count?: number;
  /** "66.67%" */
  complete_rate?: string;
}
export const requestStudentsMakeupsAnalysisCompleteRate = (params: Period) =>
  get<{ list?: MakeupRate[] }>('/students/makeups/analysis/complete_rate', params, LOADING);

export interface MakeupUse extends GroupCount {
  makeup_finished_count?: number;
  consume_lesson_count?: number;
  consume_yuan?: number;
}
export const requestStudentsMakeupsAnalysisConsume = (params: Period) =>
  get<{
    total_consume_lesson_count?: number;
    total_consume_yuan?: number;
    list?: MakeupUse[];
  }>('/students/makeups/analysis/consume', params, LOADING);
