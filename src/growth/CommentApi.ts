/*
 * Sends the requests that add a comment to a growth item, reply to one or delete one. Where a new
 * comment goes depends on the type of its item; the other two need just the id of a comment.
 */
import { LOADING, post } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { CommentItem } from './comments/CommentItem';
import { type MomentId, type MomentItem, type MomentType, momentId } from './MomentItem';

/** A text, or one picture or recording. */
export type CommentContent = { content: string } | { attachments: [AttachmentParam] };

interface Commented {
  /** All comments of the item, with the new one. */
  comments?: CommentItem[];
}

/**
 * Has to name a path for each MomentType, or it doesn't compile.
 */
const ADD: Record<MomentType, string> = {
  teacher_review: '/teacher_reviews/add_comment.json',
  student_works: '/student_works/add_comment.json',
  student_activity: '/students/add_activity_comment.json',
};

/**
 * The id is named after the type: the text "好" for student work 7 goes out as student_works_id 7
 * and content "好".
 */
export type CommentParams = MomentId & CommentContent;
export const requestAddTeacherReviewsComment = (
  item: Pick<MomentItem, 'type' | 'id'>,
  comment: CommentContent,
) =>
  post<Commented>(
    ADD[item.type],
    { ...momentId(item), ...comment } satisfies CommentParams,
    LOADING,
  );
export const requestReplyComment = (params: { comment_id: number } & CommentContent) =>
  post<Commented>('/comment/reply.json', params, LOADING);
export const requestDeleteComment = (params: { comment_id: number }) =>
  post('/comment/delete.json', params, LOADING);
