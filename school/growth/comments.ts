/*
 * Lists what was said under a moment, adds to it, and lets a writer take their own words back. All
 * comments stand in the one flat list school.comments, and each points by object at what it stands
 * under, so reading is a filter over that list. New comments and replies both end in comment(),
 * which stores one and answers with the fresh list. Rows of moments get their comments from
 * commentsUnder, too.
 */
import type * as Api from '../../src/growth/CommentApi';
import type { CommentContent } from '../../src/growth/CommentApi';
import type { CommentItem } from '../../src/growth/comments/CommentItem';
import type { MomentType } from '../../src/growth/MomentItem';
import { actOf } from '../books/act';
import { keptAttachments } from '../common/attachments';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes, type Sending } from '../common/routes';
import type { School } from '../School';
import type { CommentRecord, Said } from './Growth';
import { findMoment, idIn } from './records';

/** Who said something, as pages show it. */
export const sayerOf = ({ by, parent }: Said) => ({
  user: { id: by?.user_id, name: by?.name },
  student_agent: parent ? { name: parent } : undefined,
});

/**
 * Compares the staff record itself, so only the writer passes; arranging the lessons gives no
 * extra right here.
 */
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
  // Either part may be missing from what was said: content falls back to an empty text,
  // attachments stay undefined.
  const { content = '', attachments } = { content: undefined, attachments: undefined, ...said };
  // One of the two is enough, so a recording without words passes.
  if (!content && !attachments?.length) throw new Refusal('评论内容不能为空');
  school.comments.push({
    id: nextId(school, 'comments'),
    org_id: caller.org.id,
    ...place,
    content,
    attachments: keptAttachments(attachments),
    ...actOf(caller.staff),
  });
  // Comes after the push, so the answer includes the new comment.
  return { comments: commentsUnder(school, place.under, caller) };
}

type Adding = Sending<Api.CommentParams, typeof Api.requestAddTeacherReviewsComment>;

/**
 * What is sent carries the moment's id beside the words: idIn picks out the id, and comment()
 * reads only content and attachments.
 */
const commenting = (type: MomentType) =>
  answer<Adding>((school, sent, caller) =>
    comment(school, caller, { under: findMoment(school, caller.org, type, idIn(sent)) }, sent),
  );

export const commentRoutes: Routes = {
  'POST /teacher_reviews/add_comment.json': commenting('teacher_review'),
  'POST /student_works/add_comment.json': commenting('student_works'),
  'POST /students/add_activity_comment.json': commenting('student_activity'),
  'POST /comment/reply.json': answer<typeof Api.requestReplyComment>(
    (school, { comment_id, ...said }, caller) => {
      const to = find(school, caller.org, 'comments', comment_id);
      // An answer to an answer stands under the same moment, not under the comment, so
      // commentsUnder finds it with the rest.
      return comment(school, caller, { under: to.under, to }, said);
    },
  ),
  'POST /comment/delete.json': answer<typeof Api.requestDeleteComment>(
    (school, { comment_id }, caller) => {
      const gone = find(school, caller.org, 'comments', comment_id);
      if (!mayDelete(gone, caller)) throw new Refusal('您不能删除此评论', 403);
      // Replies keep the deleted comment in their own "to", so they go on showing whom they
      // answered.
      school.comments.splice(school.comments.indexOf(gone), 1);
    },
  ),
};
