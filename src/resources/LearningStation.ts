import type { AttachmentItem } from '../common/attachments/AttachmentItem';

/** A place where the org teaches; classrooms can belong to it. */
export interface LearningStation {
  id: number;
  name: string;
  address?: string;
  /** For students to read. */
  note?: string;
  attachments?: AttachmentItem[];
  classroom_count?: number;
}
