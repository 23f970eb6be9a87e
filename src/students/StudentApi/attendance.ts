import { get } from '../../app/api';

interface OfMonth {
  student_id: number;
  /** Unix seconds: any moment of the month. */
  start_ts: number;
}

export interface AttendanceRate {
  /** In percent. */
  attendance_rate?: number;
  should_attendance_count?: number;
  signed_count?: number;
}
export const requestSignAnalysisBase = (params: OfMonth) =>
  get<AttendanceRate>('/students/signs/analysis', params);

/** Missed lessons, by what is known of them. */
export interface StudentAbsences {
  not_tag_count?: number;
  ask_for_leave_count?: number;
  absent_count?: number;
}
export const requestSignAnalysisNotAttendance = (params: OfMonth) =>
  get<StudentAbsences>('/students/not_attendance/analysis', params);

/** A label a month, and the figures in the same order. */
export interface AttendanceMonths {
  x?: string[];
  y?: Partial<Record<'attendance_rate' | 'should_attendance_count' | 'attendance_count', number[]>>;
}
export const requestSignAnalysisAttendance = (params: OfMonth) =>
  get<AttendanceMonths>('/students/attendance/analysis/by_month', params);
