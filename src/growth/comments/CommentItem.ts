import type { AttachmentItem } from '../../common/attachments/AttachmentItem';

/** What somebody said under a review, a work, a follow-up record or a homework. */
export interface CommentItem {
  id: number;
  content?: string;
  user?: { name?: string };
  /** The parent who wrote it. */
  student_agent?: { name?: string };
  /** Who is answered. */
  to_user?: { name?: string };
  /** One at most. */
  attachments?: AttachmentItem[];
  /** The parent's own review of what the teacher wrote. */
  reviewed?: boolean;
  /** The user may delete it. */
  deletable?: boolean;
}

export interface PraiseItem {
  user?: { id?: number; name?: string };
  /** The parent who praised. */
  student_agent?: { name?: string };
}

export const commenterOf = ({ student_agent, user }: CommentItem) =>
  student_agent?.name || user?.name || '';
