import { get, LOADING, type Loading, post } from '../../app/api';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import type { MomentItem } from '../../growth/MomentItem';
import type { NamedStudent } from '../../students/Student';

export const getTeacherReviewsStudentList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{
    /** Who can still be reviewed. */
    student_list?: NamedStudent[];
    review_list?: { student: NamedStudent; create_time: number }[];
  }>('/teacher_reviews/student_list', params, loading);

interface ReviewText {
  content?: string;
  attachments?: AttachmentParam[];
}
/** One review for several students of a lesson. */
export const requestBatchReview = (
  params: ReviewText & {
    lesson_id: number;
    student_ids?: number[];
    /** What goes only with one student's. */
    appends?: (ReviewText & { student_id: number })[];
  },
) =>
  post<{
    /** Whom somebody else has reviewed meanwhile: that review stays. */
    reviewed?: NamedStudent[];
  }>('/teacher_reviews/batch_update.json', params, LOADING);

export const getTeacherReviewsList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ teacher_reviews?: MomentItem[] }>('/teacher_reviews/list', params, loading);
export const getStudentWorksList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ student_works_list?: MomentItem[] }>('/student_works/list', params, loading);
