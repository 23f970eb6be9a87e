import type { Lesson } from '../lessons/Lesson';
import type { NamedStudent } from '../students/Student';

export type ScanStatus =
  'arrival' | 'leave_school' | 'error' | 'invalid' | 'scan_success' | 'sign_in';

/** What scans are for: the door, study care with its way home, or lessons. Empty: nothing is set up. */
export type FaceMode = 'access_control' | 'study_care' | 'training' | '';

/** One scan of a student's face by a device. */
export interface FaceScanRecord {
  id: number;
  status: ScanStatus;
  mode: FaceMode;
  /** Unix seconds. */
  create_time: number;
  photo_image?: string;
  note?: string;
  error_msg?: string;
  /** The time spent at school. */
  duration_desc?: string;
}

/** A lesson that a scan can sign in to. */
export type FaceScanLesson = Pick<Lesson, 'id' | 'start_time' | 'end_time'> & {
  class?: { name?: string };
};

/** A lesson that a scan is linked to as a sign-in. */
export interface FaceScanRelatedLesson {
  lesson: FaceScanLesson;
  sign_success?: boolean;
  sign_fail_reason?: string;
}

/** The other scan of a day: a way home has its arrival, and the other way round. */
export type PairedScan = Partial<Pick<FaceScanRecord, 'id' | 'create_time' | 'duration_desc'>>;

export interface FaceScanRecordItem {
  face_scan_record: FaceScanRecord;
  student: NamedStudent;
  related_lessons?: FaceScanRelatedLesson[];
  arrival_record?: PairedScan;
  leave_record?: PairedScan;
}

type Tone = 'blue' | 'red' | 'grey';

/** How each status is called, in full and, where a list tells it, in short. */
export const SCAN_STATUS: Record<ScanStatus, { name: string; tag?: string; tone: Tone }> = {
  arrival: { name: '到校', tag: '到校', tone: 'blue' },
  leave_school: { name: '离校', tag: '离校', tone: 'blue' },
  scan_success: { name: '刷脸成功', tone: 'blue' },
  sign_in: { name: '签到成功', tone: 'blue' },
  error: { name: '刷脸异常', tag: '异常', tone: 'red' },
  invalid: { name: '无效刷脸', tag: '无效', tone: 'grey' },
};

/** Institutions may know others. */
export const statusOf = (status: string) =>
  Object.hasOwn(SCAN_STATUS, status)
    ? SCAN_STATUS[status as ScanStatus]
    : { name: '', tone: 'grey' as const, tag: undefined };
