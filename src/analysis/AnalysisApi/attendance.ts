import { get, type Loading } from '../../app/api';
import type { DayRange } from '../frame/range';
import type { Series } from './series';

/** Who was expected and didn't come, by reason. */
export interface Absences {
  not_tag: number;
  ask_for_leave: number;
  absent: number;
}

/** Left out, they mean "1" and "0": lessons of one student alone say little of it. */
interface Counting {
  calculate_sign_count?: '1';
  calculate_1v1?: '0' | '1';
}

/** The rate of some days, and of each that had lessons. Without any there is no rate. */
export const getAnalysisAttendancesRateByDay = (params: DayRange & Counting, loading?: Loading) =>
  get<
    Absences & {
      total_rate?: string;
      attendance: { x: Series<string>; y_series: Series<string> };
    }
  >('/analysis/attendances_rate/by_day', params, loading);

export type AttendanceDimension = 'teacher' | 'course' | 'class' | 'learning_station';

export interface AttendanceRow extends Absences {
  id?: number;
  name: string;
  avatar_uri?: string;
  rate: string;
  attendance_count: number;
  expected_count: number;
  lesson_count: number;
}

export const getAnalysisAttendancesRateDetailByMore = (
  { __group_by, ...params }: DayRange & Counting & { __group_by: AttendanceDimension },
  loading?: Loading,
) =>
  get<{ total_rate?: string; attendances: AttendanceRow[] }>(
    `/analysis/attendances_rate/by_${__group_by}`,
    params,
    loading,
  );

/** Only the best ten. */
export const getAnalysisAttendancesRateByTeacher = (params: DayRange, loading?: Loading) =>
  get<{ total_rate?: string; attendances: AttendanceRow[] }>(
    '/analysis/attendances_rate/by_teacher',
    { ...params, show_top_10: 1 },
    loading,
  );
