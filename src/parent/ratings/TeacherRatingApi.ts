import { get, type Loading } from '../../app/api';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { Cursor } from '../../common/list/usePagedList';

interface Face {
  name: string;
  avatar_uri?: string;
}

/** What a parent thinks of a lesson's teachers. */
export interface TeacherRatingItem {
  /** An anonymous rating names nobody. */
  student?: Face;
  lesson?: { start_time?: number; end_time?: number };
  class_name?: string;
  teacher_rating: {
    id: number;
    /** Stars, 1 to 5. */
    rating?: number;
    content?: string;
    attachments?: AttachmentItem[];
    teachers?: Face[];
    is_anonymous?: boolean;
    create_time?: number;
  };
}

export type RatingFilter = 'negative_feedback' | 'have_attachments';

export interface TeacherRatings {
  list?: TeacherRatingItem[];
  next_cursor?: string;
  /** Of all, whatever is asked for. */
  all_teacher_rating_count?: number;
  negative_feedback_count?: number;
  have_attachments_count?: number;
}
export const getTeacherRatings = (
  params: Cursor & { [Filter in RatingFilter]?: 1 },
  loading?: Loading,
) => get<TeacherRatings>('/teacher_ratings/list', params, loading);

export interface TeacherRatingStat {
  teacher?: Face;
  avg_rating?: number;
  max_rating?: number;
  min_rating?: number;
}
/** Up to the first second after the period. */
export const getTeacherRatingsAnalysis = (
  params: { start_ts: number; end_ts: number },
  loading?: Loading,
) => get<{ list?: TeacherRatingStat[] }>('/teacher_ratings/analysis_by_teacher', params, loading);
