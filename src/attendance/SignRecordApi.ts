import { type Group, get, getExportFile, LOADING, type Loading, type Paging } from '../app/api';
import type { JoinedIds } from '../common/JoinedIds';
import type { EXPORTED, MarkKey } from '../lessons/marks';
import type { NamedStudent } from '../students/Student';
import type { StudentSignRecord } from './StudentSignRecord';

/** The records of a student in a month; the totals are those of the whole month. */
export interface SignMonth extends Group<StudentSignRecord> {
  /** "YYYY-MM" */
  month: string;
  total_signed_count?: number;
  total_absent_count?: number;
  total_ask_for_leave_count?: number;
}

/** Unix seconds, up to the first one after it. */
interface Range {
  start_ts: number;
  end_ts: number;
}

export const requestSignRecord = (
  params: Paging & Partial<Range> & { student_id: number; class_ids?: JoinedIds; status?: MarkKey },
  loading?: Loading,
) =>
  get<{
    /** Those that the student has been in. */
    classes?: { id: number; name: string }[];
    view_configs?: { show_sign_analysis?: boolean };
    periods?: SignMonth[];
  }>('/students/signs/v2', params, loading);

export const requestSignRecordExport = (params: {
  filter_student_ids: number;
  /** Unix seconds, as in a `Range`. */
  start_date?: number;
  end_date?: number;
  filter_sign_status?: (typeof EXPORTED)[MarkKey];
  filter_class_ids?: JoinedIds;
}) => getExportFile('/sign/list/excel', params, LOADING);

/** How the students of an org attended, counted in places on a roll call. */
export interface SignStatistic {
  signed_count?: number;
  not_sign_count?: number;
  absent_tag_count?: number;
  ask_for_leave_count?: number;
  no_tag_count?: number;
}
export const getSignStatisticInPeriod = (start_ts: number, end_ts: number, loading?: Loading) =>
  get<SignStatistic>('/signs/statistic_in_period', { start_ts, end_ts }, loading);

export type SignKind = 'not_sign' | MarkKey | 'not_tag' | 'full_attendance';

export interface SignedStudent {
  student: NamedStudent;
  /** How many lessons are of the kind, and how many there were. */
  info?: { top_count?: number; bottom_count?: number };
  /** The lessons of the kind. */
  signs?: StudentSignRecord[];
}
export const getNoSignedList = (params: Range & Paging & { type: SignKind }, loading?: Loading) =>
  get<{ students?: SignedStudent[] }>('/signs/no_signed_in_period/v2', params, loading);

export const requestNoSignExport = (params: Range) =>
  getExportFile('/signs/no_signed_in_period/export', params, LOADING);
