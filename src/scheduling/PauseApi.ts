import type { GroupCount, Period } from '../analysis/GroupCount';
import {
  type Group,
  get,
  getExportFile,
  LOADING,
  type Loading,
  post,
  type ReadOnly,
} from '../app/api';
import type { Cursor } from '../common/list/usePagedList';
import type { StaffMember } from '../org/StaffMember';
import type { NamedStudent } from '../students/Student';

/** A time in which a student stays away from all classes. Times are Unix seconds. */
export interface StudentPause {
  id: number;
  /** The student is back. */
  finished?: boolean;
  pause_time: number;
  /** The day on which the student comes back without being asked for. */
  auto_cancel_pause_date?: number;
  plan_pause_days?: number;
  /** So far, or in all. */
  actual_pause_days?: number;
  cancel_pause_time?: number;
  cancel_pause_staff_name?: string;
  reason?: string;
  op_staff?: Partial<Pick<StaffMember, 'name' | 'mobile'>>;
  create_time?: number;
}
export interface StudentPauseRow {
  student: NamedStudent;
  student_pause: StudentPause;
}
export interface PauseMonth extends Group<StudentPauseRow> {
  /** "YYYY-MM" */
  month: string;
  total_pause_count?: number;
  total_cancel_pause_count?: number;
}

const pathOf = (resumes: boolean) => (resumes ? '/students/cancel_pause' : '/students/pause');

/** Who began to pause, or came back, by month. */
export const requestStudentPauseList = (resumes: boolean, params: Cursor, loading?: Loading) =>
  get<{ periods?: PauseMonth[]; next_cursor?: string }>(
    `${pathOf(resumes)}/by_month`,
    params,
    loading,
  );
/** Of the month that begins then. */
export const requestPauseExport = (resumes: boolean, params: { start_ts: number }) =>
  getExportFile(`${pathOf(resumes)}/export`, params, LOADING);

export type PauseGroup = 'class_teacher' | 'subset_students';
export interface PauseCount extends GroupCount {
  pause_count?: number;
  cancel_pause_count?: number;
}
export const requestAddPauseOrCancelPauseStudentAnalysis = (
  resumes: boolean,
  params: Period & { group_by: PauseGroup },
) => get<{ list?: PauseCount[] }>(`${pathOf(resumes)}/analysis/by_staff`, params, LOADING);

/** Who pauses at the moment. */
export const requestStudentsPauseList = (params: Cursor, loading?: Loading) =>
  get<{ list?: StudentPauseRow[]; next_cursor?: string; total_count?: number }>(
    '/students/pause/list',
    params,
    loading,
  );
export const getStudentPauseListExport = () =>
  getExportFile('/students/pause_list/export', {}, LOADING);

export interface PauseDetail extends Partial<StudentPauseRow>, ReadOnly {
  pause_before_class_names?: string;
}
export const requestStudentPauseDetail = (
  params: { student_pause_id: number },
  loading?: Loading,
) => get<PauseDetail>('/students/pause/detail', params, loading);
export const updateStudentsAutoCancelPauseDate = (params: {
  student_pause_id: number;
  auto_cancel_pause_date: number;
}) => post('/students/auto_cancel_pause_date/update.json', params, LOADING);
