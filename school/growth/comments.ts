import type * as Api from '../../src/growth/CommentApi';
import type { CommentContent } from '../../src/growth/CommentApi';
import type { CommentItem } from '../../src/growth/comments/CommentItem';
import { actOf } from '../books/act';
import { keptAttachments } from '../common/attachments';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes, type Sending } from '../common/routes';
import type { School } from '../School';
import type { CommentRecord, Said } from './Growth';
import { findMoment } from './records';

/** Who said something, as pages show it. */
export const sayerOf = ({ by, parent }: Said) => ({
  user: { id: by?.user_id, name: by?.name },
  student_agent: parent ? { name: parent } : undefined,
});

const mayDelete = ({ by }: CommentRecord, { staff }: Caller) => by === staff;

/** What was said under something, in order. */
export const commentsUnder = ({ comments }: School, under: object, caller: Caller) =>
  comments
    .filter((one) => one.under === under)
    .map((one): CommentItem => {
      const { id, content, attachments, reviewed, to } = one;
      const to_user = to && { name: to.parent ?? to.by?.name };
      const deletable = mayDelete(one, caller);
      return { id, content, attachments, reviewed, to_user, deletable, ...sayerOf(one) };
    });

/** Adds a comment of the caller's, and answers with all that stand there. */
export function comment(
  school: School,
  caller: Caller,
  place: Pick<CommentRecord, 'under' | 'to'>,
  said: CommentContent,
) {
  const { content = '', attachments } = { content: undefined, attachments: undefined, ...said };
  if (!content && !attachments?.length) throw new Refusal('评论内容不能为空');
  school.comments.push({
    id: nextId(school, 'comments'),
    org_id: caller.org.id,
    ...place,
    content,
    attachments: keptAttachments(attachments),
    ...actOf(caller.staff),
  });
  return { comments: commentsUnder(school, place.under, caller) };
}

type Adding = Sending<Api.CommentParams, typeof Api.requestAddTeacherReviewsComment>;

export const commentRoutes: Routes = {
  'POST /teacher_reviews/add_comment.json': answer<Adding>(
    (school, { review_id, ...said }, caller) =>
      comment(
        school,
        caller,
        { under: findMoment(school, caller.org, 'teacher_review', review_id) },
        said,
      ),
  ),
  'POST /student_works/add_comment.json': answer<Adding>(
    (school, { student_works_id, ...said }, caller) =>
      comment(
        school,
        caller,
        { under: findMoment(school, caller.org, 'student_works', student_works_id) },
        said,
      ),
  ),
  'POST /students/add_activity_comment.json': answer<Adding>(
    (school, { student_activity_id, ...said }, caller) =>
      comment(
        school,
        caller,
        { under: findMoment(school, caller.org, 'student_activity', student_activity_id) },
        said,
      ),
  ),
  'POST /comment/reply.json': answer<typeof Api.requestReplyComment>(
    (school, { comment_id, ...said }, caller) => {
      const to = find(school, caller.org, 'comments', comment_id);
      return comment(school, caller, { under: to.under, to }, said);
    },
  ),
  'POST /comment/delete.json': answer<typeof Api.requestDeleteComment>(
    (school, { comment_id }, caller) => {
      const gone = find(school, caller.org, 'comments', comment_id);
      if (!mayDelete(gone, caller)) throw new Refusal('您不能删除此评论', 403);
      school.comments.splice(school.comments.indexOf(gone), 1);
    },
  ),
};
