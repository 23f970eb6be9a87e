import { getImageFile, LOADING, post } from '../app/api';
import type { PraiseItem } from './comments/CommentItem';
import { type MomentId, type MomentItem, type MomentType, momentId } from './MomentItem';

declare module '../app/events' {
  interface AppEvents {
    /** A review was written. */
    refresh_teacher_review_list: undefined;
  }
}

/** The picture of a code, as Base64 text. */
export const getShareQRCode = (uri: string) => getImageFile(uri, {}, '生成分享内容');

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
