import type { FaceConfig } from '../../src/face/FaceRecognitionApi/settings';
import type { FaceMode, ScanStatus } from '../../src/face/FaceScan';
import { now } from '../common/clock';
import type { LessonRecord, School, StudentRecord } from '../School';

declare module '../School' {
  interface School {
    /** In the order they came. */
    faceScans: FaceScan[];
    faceDevices: DeviceRecord[];
    /** Of the orgs that have been set up for devices. */
    faceConfigs: ConfigRecord[];
    /** Whose parents were invited to send a photo. */
    faceInvitations: { student: StudentRecord }[];
  }
}

export interface FaceScan {
  id: number;
  org_id: number;
  student: StudentRecord;
  /** `statusOf` tells whether it has signed somebody in, too. */
  status: Exclude<ScanStatus, 'sign_in'>;
  mode: FaceMode;
  time: number;
  photo: string;
  note?: string;
  error_msg?: string;
  /** Lessons that it is linked to, and what kept it from signing in there. */
  links: { lesson: LessonRecord; reason?: string }[];
  logs: { log: string; create_time: number }[];
}

export interface DeviceRecord {
  id: number;
  org_id: number;
  name: string;
  sn: string;
  /** By then it has read its code. */
  bind_time: number;
  /** The picture of the code that it was shown last, in the object store. */
  code?: string;
}

export type ConfigRecord = Required<Omit<FaceConfig, 'leave_time_range_count'>> & {
  org_id: number;
};

/** A lesson has nothing to do any more with a student's scans. */
export function unlink({ faceScans }: School, lesson: LessonRecord, student: StudentRecord) {
  for (const scan of faceScans) {
    if (scan.student !== student || !scan.links.some((one) => one.lesson === lesson)) continue;
    scan.links = scan.links.filter((one) => one.lesson !== lesson);
    scan.logs.unshift({ log: `取消关联「${lesson.class.name}」`, create_time: now() });
  }
}
