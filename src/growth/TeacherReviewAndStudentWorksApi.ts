import { get, getImageFile, LOADING, type Loading, type Paging, post } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { NamedStudent } from '../students/Student';
import type { PraiseItem } from './comments/CommentItem';
import { type MomentId, type MomentItem, type MomentType, momentId } from './MomentItem';
import type { MenuKey } from './RecordMenu';

declare module '../app/events' {
  interface AppEvents {
    /** A review was written. */
    refresh_teacher_review_list: undefined;
  }
}

const DETAIL: Record<MomentType, string> = {
  teacher_review: '/teacher_reviews',
  student_works: '/student_works',
  student_activity: '/students/activity/detail',
};

/** A review is found by its lesson and student, all else by its id. */
export type MomentPlace = { lesson_id?: number; student_id?: number } & Omit<MomentId, 'review_id'>;
export interface MomentDetail extends Partial<Record<MomentType, MomentItem>> {
  menu?: MenuKey[];
  /** Where the server has the code that leads to it. */
  mini_qrcode_uri?: string;
}
export const getDetail = (type: MomentType, place: MomentPlace, loading?: Loading) =>
  get<MomentDetail>(DETAIL[type], place, loading);

/** The picture of a code, as Base64 text. */
export const getShareQRCode = (uri: string) => getImageFile(uri, {}, '生成分享内容');

interface WrittenMoment {
  /** What is left out is gone; only the lesson stays as it was. */
  content?: string;
  attachments?: AttachmentParam[];
  lesson_id?: number;
  visual_range: 'org' | 'all';
}
/** There is one review of a student in a lesson. A new one, without `review_id`, replaces none. */
export type WrittenReview = WrittenMoment & { student_id: number; review_id?: number };
/** A new work for each of these students, or one that is there. */
export type WrittenWorks = WrittenMoment & { student_ids?: number[]; student_works_id?: number };
/** Writes it, or writes it anew. */
export const requestUpdateDetail = (
  isTeacherReview: boolean,
  params: WrittenReview | WrittenWorks,
) =>
  post(
    isTeacherReview ? '/teacher_reviews/update.json' : '/student_works/update.json',
    params,
    LOADING,
  );
export const requestDeleteItem = (item: Pick<MomentItem, 'type' | 'id'>) =>
  post(
    item.type === 'teacher_review' ? '/teacher_reviews/delete.json' : '/student_works/delete.json',
    momentId(item),
    LOADING,
  );

/** Who may own a work of the lesson, by the first letters of their names. */
export const requestStudentWorksStudentList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ students?: Record<string, NamedStudent[]> }>(
    '/student_works/student_list/alpha',
    params,
    loading,
  );

/** What the user has written before. */
export const getHistoryTeacherReviewList = (params: Paging & { kw?: string }, loading?: Loading) =>
  get<{ teacher_reviews?: MomentItem[] }>('/teacher_reviews/list/by_user', params, loading);

const PRAISE: Record<MomentType, string> = {
  teacher_review: '/teacher_reviews/praise.json',
  student_works: '/student_works/praise.json',
  student_activity: '/students/activity_praise.json',
};

export type PraiseParams = MomentId & {
  /** False takes the user's praise back. */
  add: boolean;
};
export const requestPraiseItem = (item: Pick<MomentItem, 'type' | 'id'>, add: boolean) =>
  post<{ praise?: PraiseItem }>(
    PRAISE[item.type],
    { add, ...momentId(item) } satisfies PraiseParams,
    LOADING,
  );
