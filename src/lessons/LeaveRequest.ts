import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { NamedStudent } from '../students/Student';
import type { Lesson } from './Lesson';

/** A parent asks that a student may miss a lesson. */
export interface LeaveRequest {
  id: number;
  student: NamedStudent;
  lesson: Lesson;
  ask_for_reason?: string;
  attachments?: AttachmentItem[];
  result: 'waiting' | 'agreed' | 'refused';
  /** Unix seconds. */
  create_time: number;
  reply_time?: number;
  /** Who decided. */
  op_user?: { name: string };
  refuse_reason?: string;
}
