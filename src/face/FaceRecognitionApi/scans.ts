import { get, LOADING, type Loading, post, QUIETLY, type ReadOnly } from '../../app/api';
import type { Cursor } from '../../common/list/usePagedList';
import type { Lesson } from '../../lessons/Lesson';
import type { FaceMode, FaceScanLesson, FaceScanRecordItem, ScanStatus } from '../FaceScan';

/** Which scans of a day are shown; empty for all. */
export type ScanFilter = 'in_school' | 'error' | 'invalid' | 'no_lesson' | 'sign_fail' | '';

export interface FaceScanDay extends ReadOnly {
  list?: FaceScanRecordItem[];
  next_cursor?: string;
  device_count?: number;
  /** Tells an org without a device about them. */
  link_url?: string;
  /** The chat where devices are sold. */
  kf_url?: string;
  face_mode?: FaceMode;
  arrival_count?: number;
  leave_count?: number;
  total_student_count?: number;
  total_face_scan_count?: number;
  in_school_count?: number;
  error_count?: number;
  invalid_count?: number;
  no_lesson_count?: number;
  sign_fail_count?: number;
}
export const getFaceScanRecordList = (
  params: Cursor & {
    /** The first second of the first day, and of the last one. */
    start_ts: number;
    end_ts: number;
    filter_status: ScanFilter;
  },
  loading?: Loading,
) => get<FaceScanDay>('/face_recognition/face_scan_record/list', params, loading);
export const getFaceScanRecordGetNew = (params: {
  filter_status: ScanFilter;
  /** The newest one that is shown. */
  face_scan_record_id?: number;
}) =>
  get<{ have_new_record?: boolean }>('/face_recognition/face_scan_record/get_new', params, QUIETLY);

export interface FaceScanDetail extends FaceScanRecordItem, ReadOnly {
  /** The org links scans to lessons by itself. */
  auto_lesson_sign?: boolean;
  logs?: { log?: string; create_time: number }[];
}
interface Scan {
  face_scan_record_id: number;
}
export const getFaceScanRecordDetail = (params: Scan, loading?: Loading) =>
  get<FaceScanDetail>('/face_recognition/face_scan_record/detail', params, loading);
export const requestFaceScanRecordChangeStatus = (
  params: Scan & { status: ScanStatus; note: string; send_notify: boolean },
) => post('/face_recognition/face_scan_record/change_status.json', params, LOADING);

/** Lessons that the student is in. */
export const getFaceRecordCanBindLessons = (params: Scan) =>
  get<{ list?: FaceScanLesson[] }>('/face_recognition/can_bind_lessons', params, LOADING);
export const getFaceRecordBindLesson = (params: Scan & { lesson_id: number }) =>
  post('/face_recognition/face_scan_record/bind_lesson.json', params, LOADING);
/** Takes the lesson off all scans of the student. */
export const requestFaceRecordCancelBindLesson = (params: {
  lesson_id: number;
  student_id: number;
}) => post('/face_recognition/face_scan_record/cancel_bind.json', params, LOADING);

/** Lessons that the student could join for once. */
export const getFaceRecordCanBindTempLesson = (params: Scan, loading?: Loading) =>
  get<{ list?: Lesson[] }>('/face_recognition/temp/lessons/by_face_scan_record', params, loading);
export const getFaceRecordCanBindTempShiftLesson = (params: Scan, loading?: Loading) =>
  get<{ list?: Lesson[] }>(
    '/face_recognition/temp_shift/lessons/by_face_scan_record',
    params,
    loading,
  );
