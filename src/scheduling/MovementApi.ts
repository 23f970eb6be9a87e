/*
 * Fetches who changed classes, left or joined, as monthly lists, analyses and exports. Transfers
 * and quits share most calls, with the Leaving type put into the path; joining has calls and count
 * types of its own. Grouped analyses also get the last part of their path from wayOf.
 */
import type { GroupCount, Period } from '../analysis/GroupCount';
import { type Group, get, getExportFile, LOADING, type Loading, type Paging } from '../app/api';
import type { Cursor } from '../common/list/usePagedList';
import type { Student } from '../students/Student';
import type { StudentStream } from '../students/StudentStream';

/** Students who changed classes or left one. */
export type Leaving = 'transfer' | 'quit';

/** The steps of a month; the totals are those of the whole month. */
export interface StreamMonth extends Group<StudentStream> {
  /** "YYYY-MM" */
  month: string;
  total_transfer_count?: number;
  total_quit_count?: number;
  total_add_count?: number;
}
/**
 * Gives the two get calls below their response type, since they name none. It has no next_cursor:
 * these lists are asked for by Paging, the one of joined students by Cursor.
 */
type Months = Promise<{ periods?: StreamMonth[] }>;

export const requestStudentTransferStreams = (params: Paging, loading?: Loading): Months =>
  get('/streams/student_transfer/by_month', params, loading);
export const requestStudentQuitStreams = (params: Paging, loading?: Loading): Months =>
  get('/streams/student_quit/by_month', params, loading);
/** Those who came into a class. */
export const requestStudentAddStreams = (params: Cursor, loading?: Loading) =>
  get<{ periods?: StreamMonth[]; next_cursor?: string }>(
    '/streams/student_add/by_month',
    params,
    loading,
  );
/** Of the month that begins then. */
export const requestStudentAddStreamsExport = (params: { start_ts: number }) =>
  getExportFile('/streams/student_add/export', params, LOADING);

export interface StreamAnalysis {
  total_transfer_count?: number;
  total_quit_count?: number;
  view_configs?: { show_export?: boolean };
  /** Who has changed classes most often. */
  cursotop3_studentsr?: { student: Pick<Student, 'name' | 'avatar_uri'> }[];
  quit_reason_rank?: { reason: string; count?: number }[];
}
/**
 * The values of Leaving are part of the address: 'quit' asks /streams/student_quit/analysis.
 * Renaming one changes the request.
 */
export const requestStudentStreamsAnalysis = (type: Leaving, params: Period, loading?: Loading) =>
  get<StreamAnalysis>(`/streams/student_${type}/analysis`, params, loading);
/**
 * Takes a Period, unlike the export of joined students, which takes just the start of a month.
 */
export const requestStudentStreamsExport = (type: Leaving, params: Period) =>
  getExportFile(`/streams/student_${type}/export`, params, LOADING);

export type StreamGroup = 'class_teacher' | 'class';
/**
 * Anything but 'class' becomes 'by_staff', so a value added to StreamGroup would silently be
 * counted by staff until it gets a case here.
 */
const wayOf = (group: StreamGroup) => (group === 'class' ? 'by_class' : 'by_staff');

export interface LeavingCount extends GroupCount {
  quit_count?: number;
  move_out_count?: number;
  move_in_count?: number;
}
/** Where students went from and to, as a sankey chart takes it. */
export interface Flow {
  nodes?: { id?: string; name: string }[];
  links?: { source: string; target: string; value: number }[];
}
/**
 * One answer feeds both the list of counts and the chart; each part may be missing.
 */
export interface LeavingGroups extends Flow {
  list?: LeavingCount[];
}
/**
 * For example, 'transfer' with 'class' asks /streams/student_transfer/analysis/by_class, and
 * 'quit' with 'class_teacher' asks /streams/student_quit/analysis/by_staff.
 */
export const requestStudentStreamsGroupAnalysis = (
  type: Leaving,
  group: StreamGroup,
  params: Period,
  loading?: Loading,
) => get<LeavingGroups>(`/streams/student_${type}/analysis/${wayOf(group)}`, params, loading);

export interface AddCount extends GroupCount {
  add_count?: number;
}
/**
 * Uses the same grouping as the other analyses, but its type has no nodes or links, so there is no
 * chart to draw from it.
 */
export const requestStudentAddStreamsAnalysis = (group: StreamGroup, params: Period) =>
  get<{ list?: AddCount[] }>(`/streams/student_add/analysis/${wayOf(group)}`, params, LOADING);
