import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { Student } from '../../students/Student';

/** Whom a message is for: every student of today, some classes, or some students. */
export type MassRange = 'all_in_progress' | 'class' | 'choice_students';

/** A message to many parents in WeChat. */
export interface WechatMass {
  id: number;
  content?: string;
  attachments?: AttachmentItem[];
  range: MassRange;
  /** "口才启蒙班、创意美术A班" */
  range_desc?: string;
  classes?: { id: number; name: string }[];
  students?: Student[];
  /** Parents are asked to confirm that they got it. */
  feedback?: boolean;
  /** Unix seconds. Left out, it went out at once. */
  send_time?: number;
  create_time?: number;
  /** It has gone out; before, it waits for its time. */
  first_send?: boolean;
  /** Who opens it finds nothing any more. */
  deleted?: boolean;
  /** Somebody else's: it can only be sent anew. */
  read_only?: boolean;
  op_user?: { name?: string; mobile?: string };
  /** In the detail alone. */
  received_students_count?: number;
  not_received_students_count?: number;
}

export interface WechatMassStudent extends Student {
  /** How often it was sent again. */
  resend_count?: number;
}
