/*
 * Shows one homework with its correction and lets staff mark it, return it, praise it or comment
 * on it. A homework is either marked or returned, not both: marking refuses while a return is
 * unanswered, and returning refuses once a correction exists. A student's new hand-in marks the
 * return as answered, which opens the homework to marking again. The handlers change the homework
 * record in place, after looking it up in the caller's org and making their checks.
 */
import type * as Api from '../../src/homework/HomeworkApi';
import type { CorrectionParams } from '../../src/homework/HomeworkApi';
import type { HomeworkCorrection } from '../../src/homework/HomeworkSubmission';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { find } from '../common/find';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { comment, commentsUnder, sayerOf } from '../growth/comments';
import { mayChange } from '../growth/records';
import { tellParents } from '../phone';
import type { School } from '../School';
import type { HomeworkRecord } from './Homework';
import { homeworkRow, isReturned, marks } from './homeworks';

/**
 * Finds without asking for the right to mark, which is enough for reading, praising and
 * commenting.
 */
const found = (school: School, { org }: Caller, { homework_id }: { homework_id: number }) =>
  find(school, org, 'homeworks', homework_id);

/** One that the caller may mark. */
function foundToMark(school: School, caller: Caller, params: { homework_id: number }) {
  const homework = found(school, caller, params);
  checkRight(marks(caller, homework));
  return homework;
}

const titleOf = ({ occurrence }: HomeworkRecord) => `“${occurrence.assignment.title}”`;

/**
 * Gives an empty object for homework that is not marked. The note is taken out so that it does not
 * reach the answer with the other fields. The menu needs two rights at once: to mark this homework
 * and to change this correction.
 */
function correctionRow(
  school: School,
  homework: HomeworkRecord,
  caller: Caller,
): HomeworkCorrection {
  const { correction } = homework;
  if (!correction) return {};
  const { by, time, attachments, note: _, ...marked } = correction;
  return {
    ...marked,
    attachments: sizedAttachments(school, attachments),
    user: { name: by?.name },
    create_time: time,
    menu: marks(caller, homework) && mayChange(correction, caller) ? ['edit', 'delete'] : [],
  };
}

/** A score is one that its kind knows. */
function checkScore({ score, score_type, full_score = 0, level_range = [] }: CorrectionParams) {
  // A score is optional; without one the update stores none of the score fields.
  if (!score) return;
  // A level must be in the list sent along. Other kinds are numbers from 0 to full_score: of 5,
  // "4" passes and "6" does not. Text such as "abc" becomes NaN, fails both comparisons and is
  // refused. Without a full_score only zero passes.
  const isKnown =
    score_type === 'level'
      ? level_range.includes(score)
      : Number(score) >= 0 && Number(score) <= full_score;
  if (!isKnown) throw new Refusal('评分不正确');
}

/** The homework that a caller may still return: it is neither marked nor returned. */
function toReturn(school: School, caller: Caller, params: { homework_id: number; reason: string }) {
  // A reason of nothing but spaces counts as none.
  if (!params.reason?.trim()) throw new Refusal('请输入退回修改理由');
  const homework = foundToMark(school, caller, params);
  if (homework.correction) throw new Refusal('作业已批改，不能退回');
  return homework;
}

export const markingRoutes: Routes = {
  'GET /assignments/homework/detail': answer<typeof Api.getHomeworkDetail>(
    (school, params, caller) => {
      const homework = found(school, caller, params);
      const { assignment_type, scoring } = homework.occurrence.assignment;
      return {
        homework: {
          ...homeworkRow(school, homework, caller),
          praises: homework.praises.map(sayerOf),
          comments: commentsUnder(school, homework, caller),
        },
        correction: correctionRow(school, homework, caller),
        assignment: { assignment_type },
        score_setting: scoring ?? {},
      };
    },
  ),

  'POST /assignments/homework/correction/v2/update.json': answer<
    typeof Api.requestHomeworkCorrection
  >((school, params, caller) => {
    const homework = foundToMark(school, caller, params);
    const { content = '', score, score_type, full_score, level_range } = params;
    const attachments = keptAttachments(params.attachments);
    // A score alone is not enough; it takes text or an attachment.
    if (!content && !attachments.length) throw new Refusal('批改内容不能为空');
    // The student's next hand-in replaces the content in place, so a correction made now would end
    // up on different work.
    if (isReturned(homework)) throw new Refusal('作业已退回，等待学员重新提交');
    // The right to mark covers a first correction; changing an existing one needs this further
    // right.
    if (homework.correction) checkRight(mayChange(homework.correction, caller));
    checkScore(params);
    // Parents hear of the first correction, not of later edits. This has to come before the
    // assignment below, after which a correction is always present.
    if (!homework.correction) {
      tellParents(school, homework.student, `老师批改了作业${titleOf(homework)}。`);
    }
    // The correction is replaced as a whole, so a score left out of an edit is gone. It borrows
    // the homework's id, as a homework has one correction at most.
    homework.correction = {
      id: homework.id,
      ...actOf(caller.staff),
      content,
      attachments,
      ...(score && { display_value: score, score_type, full_score, level_range }),
    };
  }),
  'POST /assignments/homework/correction/deleted.json': answer<
    typeof Api.requestDeleteHomeworkCorrection
  >((school, params, caller) => {
    const homework = foundToMark(school, caller, params);
    if (homework.correction) checkRight(mayChange(homework.correction, caller));
    // Without a correction this changes nothing. Afterwards the homework can be returned, or
    // marked anew, and a new marking tells the parents again.
    homework.correction = undefined;
  }),

  'POST /homework/return.json': answer<typeof Api.requestReturnHomework>(
    (school, params, caller) => {
      const homework = toReturn(school, caller, params);
      if (isReturned(homework)) throw new Refusal('作业已退回');
      const { reason } = params;
      // A fresh record without the answered flag, so homework that was handed in again can be
      // returned a second time.
      homework.returned = { ...actOf(caller.staff), reason };
      tellParents(school, homework.student, `作业${titleOf(homework)}需要修改：${reason}`);
    },
  ),
  'POST /homework/return/change_reason.json': answer<typeof Api.requestEditReturnHomeworkReason>(
    (school, params, caller) => {
      const homework = toReturn(school, caller, params);
      if (!isReturned(homework)) throw new Refusal('学员已重新提交作业');
      // Who returned it and when stay as they were; only the reason changes.
      homework.returned = { ...homework.returned!, reason: params.reason };
    },
  ),
  'POST /homework/return/cancel.json': answer<typeof Api.requestCancelReturnHomework>(
    (school, params, caller) => {
      const homework = foundToMark(school, caller, params);
      if (!isReturned(homework)) throw new Refusal('学员已重新提交作业');
      // With the return gone, a later hand-in by the student adds a new homework instead of
      // replacing this one.
      homework.returned = undefined;
    },
  ),

  'POST /assignments/homework_praise.json': answer<typeof Api.requestPraiseHomework>(
    (school, { add, ...params }, caller) => {
      const homework = found(school, caller, params);
      const { staff } = caller;
      // Removing the caller's own praise first keeps it to one per person: adding twice leaves
      // one, and without add it is withdrawn.
      homework.praises = homework.praises.filter(({ by }) => by !== staff);
      if (add) homework.praises.push(actOf(staff));
    },
  ),
  'POST /assignments/add_homework_comment.json': answer<typeof Api.requestAddAssignmentsComment>(
    (school, { homework_id, ...said }, caller) => {
      comment(school, caller, { under: found(school, caller, { homework_id }) }, said);
    },
  ),
};
