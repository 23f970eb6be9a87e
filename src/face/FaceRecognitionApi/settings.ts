import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { DayTimeRange, NewDayTimeRange } from '../../scheduling/timetables/DayTimeRange';
import type { FaceMode } from '../FaceScan';

/** What an org's scans do. */
export interface FaceConfig {
  face_mode?: FaceMode;
  face_scan_notify?: boolean;
  arrival_leave_notify?: boolean;
  auto_lesson_sign?: boolean;
  leave_time_range_count?: number;
  /** From so many minutes before a lesson begins to so many after it, a scan signs in. */
  lesson_begin_minute?: number;
  lesson_after_minute?: number;
}
export const getFaceScanConfig = (loading?: Loading) =>
  get<{ face_config?: FaceConfig; device_count?: number } & ReadOnly>(
    '/face_recognition/face/config',
    {},
    loading,
  );
/** Only what has changed. */
export const requestUpdateFaceConfig = (
  params: Partial<Omit<FaceConfig, 'face_mode' | 'leave_time_range_count'>>,
) => post('/face_recognition/face/config/update.json', params, LOADING);

/** When students may leave the school: their faces are looked out for then. */
export const getFaceLeaveTimeRanges = (loading?: Loading) =>
  get<{ list?: DayTimeRange[] } & ReadOnly>(
    '/face_recognition/face/leave_time_ranges',
    {},
    loading,
  );
export const requestAddFaceLeaveTimeRange = (params: NewDayTimeRange) =>
  post('/face_recognition/face/leave_time_ranges/add.json', params, LOADING);
export const requestDeleteFaceLeaveTimeRange = (params: { leave_time_range_id: number }) =>
  post('/face_recognition/face/leave_time_ranges/delete.json', params, LOADING);
