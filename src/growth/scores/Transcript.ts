import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { NamedStudent } from '../../students/Student';
import type { ScoreCategory } from './ScoreCategory';

/** Scores that were given together, to a lesson's students or to a single one. */
export interface Transcript {
  id: number;
  title: string;
  class_name?: string;
  score_category?: Partial<ScoreCategory>;
  total_score: number;
  /** One entry where it is a single student's. */
  student_score?: { student: NamedStudent; score: number }[];
  content?: string;
  attachments?: AttachmentItem[];
  org_only_visible?: boolean;
  /** Who wrote it. */
  user?: { name?: string };
  /** Unix seconds. */
  create_time?: number;
  lesson?: { id: number };
}
