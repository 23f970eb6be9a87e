import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { CommentItem, PraiseItem } from '../growth/comments/CommentItem';
import type { NamedStudent } from '../students/Student';
import type { HomeworkScoreRule } from './HomeworkScoreRule';

/** What a student has handed in for a day of an assignment. */
export interface HomeworkSubmission {
  id: number;
  student?: NamedStudent;
  content?: string;
  attachments?: AttachmentItem[];
  create_time: number;
  /** After the deadline. */
  timeout?: boolean;
  corrected?: boolean;
  /** The student is to hand it in once more. */
  is_returned?: boolean;
  /** Why it was returned the last time: it stays when the student has handed in again. */
  return_info?: { reason?: string; staff?: { name?: string }; return_time?: number };
  praises?: PraiseItem[];
  comments?: CommentItem[];
  /** The task's, where several tasks stand together. */
  title?: string;
  /** Others mark it. */
  read_only?: boolean;
}

/** What a teacher says of it. Without an id there is none yet. */
export interface HomeworkCorrection extends Omit<HomeworkScoreRule, 'desc'> {
  id?: number;
  content?: string;
  attachments?: AttachmentItem[];
  /** Points, the number of stars or the name of a level. */
  display_value?: string;
  user?: { name?: string };
  create_time?: number;
  menu?: ('edit' | 'delete')[];
}
