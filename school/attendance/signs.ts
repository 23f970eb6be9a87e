/*
 * Signs students in, takes signs back and marks missed lessons, each through a route that changes
 * the school's records in place. Signing and marking take the same path: find the student's entry,
 * check it, work out the cost, and then either return need_more_info with nothing written or book
 * the change through signsBooks. A client that gets such a question sends the request again with
 * confirm_sign or consume. The checks therefore have to stay ahead of the first change. Messages
 * to the family follow once the change is booked.
 */
import type * as Api from '../../src/attendance/SignApi';
import type * as LessonApi from '../../src/lessons/LessonApi/signing';
import type { SignTag } from '../../src/lessons/LessonStudent';
import { isMark, MARKS } from '../../src/lessons/marks';
import { settings } from '../../src/settings';
import { actOf } from '../books/act';
import { now } from '../common/clock';
import { colleagueIn } from '../common/family';
import { wholeOf } from '../common/find';
import { idsOf } from '../common/lists';
import { isDeduction } from '../common/params';
import { answer, Refusal, type Routes } from '../common/routes';
import { consumeRuleOf, notify } from '../org/orgRules';
import type { LessonRecord, Org, RollCallEntry, School, Staff } from '../School';
import { sendBack } from '../timetable/guests';
import { lessonOf, placeIn } from '../timetable/lessons';
import { settle } from '../timetable/settle';
import {
  checkMark,
  checkSign,
  costOf,
  isExtra,
  isFixed,
  mark,
  outcomeOf,
  questionOf,
  shortage,
  signIn,
  undoSign,
} from '../timetable/signsBooks';

interface Place {
  lesson_id: number;
  student_id: number;
}

/** A student's place in a lesson, as long as it can still be changed. */
export function placeToChange(school: School, org: Org, { lesson_id, student_id }: Place) {
  const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
  // What an ended card has paid is final, so the entry can be neither signed, cancelled nor marked
  // through here.
  if (isFixed(entry)) throw new Refusal('此学员课卡已终止，无法修改签到状态');
  // Undefined if the lesson has no teacher; callers then put the staff member who asked in their
  // place.
  return { lesson, entry, teacher: lesson.teachers[0] };
}

/** What somebody typed to be taken off a card. */
export function countTyped(typed: string) {
  const count = Number(typed);
  // Number turns blank text into 0, so without the first test an empty field would come through as
  // a typed zero.
  if (!typed.trim() || !isDeduction(count)) throw new Refusal('请输入正确的扣课数');
  return count;
}

export const signRoutes: Routes = {
  'POST /sign/create': answer<typeof Api.signCreate>((school, params, { org, staff }) => {
    const { lesson, entry, teacher = staff } = placeToChange(school, org, params);
    // A repeated request gets the present state. Returning before the checks and signIn keeps it
    // from charging or sending a message twice.
    if (entry.signed) return outcomeOf(school, entry);
    checkSign(school, lesson, entry);

    const { used_count, photo_image, handwrite_image, confirm_sign } = params;
    // Only undefined means that no count was given. An empty text goes to countTyped and is
    // refused there.
    const count = used_count === undefined ? costOf(school, lesson, entry) : countTyped(used_count);
    const need_more_info = shortage(lesson, entry, count);
    if (need_more_info && !confirm_sign) return { need_more_info };
    signIn(school, lesson, entry, count, actOf(teacher));
    if (photo_image) entry.photo_image_uri = settings.fileHost + photo_image;
    if (handwrite_image) entry.handwrite_image_uri = settings.fileHost + handwrite_image;
    notify(school, lesson, entry.student, 'sign');
    return outcomeOf(school, entry);
  }),

  'POST /sign/batch_create': answer<typeof LessonApi.signBatchCreate>(
    (school, { lesson_id, student_ids, opsign_user_id, photo_image, confirm_sign }, caller) => {
      const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
      // Without a named colleague the lesson's first teacher signs, and the caller only if there
      // is none.
      const by = opsign_user_id
        ? colleagueIn(school, caller.org, opsign_user_id)
        : (lesson.teachers[0] ?? caller.staff);

      const entries = idsOf(student_ids).map(
        (id) => placeIn(school, caller.org, lesson_id, id).entry,
      );
      // Whoever is signed already drops out, so sending a batch again charges only the others.
      const signs = entries
        .filter(({ signed }) => !signed)
        .map((entry) => ({ entry, count: costOf(school, lesson, entry) }));
      // A refusal thrown here comes before anybody is signed, so one student who cannot sign stops
      // the whole batch.
      for (const { entry } of signs) checkSign(school, lesson, entry);
      const need_more_info = signs
        .map(({ entry, count }) => shortage(lesson, entry, count))
        .filter((text) => text !== undefined);
      // All the shortages are gathered first, so a single question names every card that is short,
      // and confirm_sign accepts them together.
      if (need_more_info.length && !confirm_sign) return { need_more_info };

      for (const { entry, count } of signs) {
        signIn(school, lesson, entry, count, actOf(by));
        notify(school, lesson, entry.student, 'sign');
        if (photo_image) entry.photo_image_uri = settings.fileHost + photo_image;
      }
      return {};
    },
  ),

  'POST /sign/cancel': answer<typeof Api.signCancel>((school, params, { org, staff }) => {
    const { lesson, entry } = placeToChange(school, org, params);
    if (!entry.signed) throw new Refusal('此学员还未签到');
    undoSign(school, lesson, entry, actOf(staff));
    notify(school, lesson, entry.student, 'cancel_sign');
    if (entry.by_scan) sendBack(school, lesson, entry);
    settle(school, lesson.class); // a former member may have been there for the sign only
  }),

  'POST /signs/v2/tag.json': answer<typeof Api.signsV2Tag>((school, params, { org, staff }) => {
    // An empty tag is valid and clears the mark, so only other texts have to be known marks.
    const { tag = '', consume } = params;
    if (tag && !isMark(tag)) throw new Refusal('没有这个标记');
    return tagStudent(school, placeToChange(school, org, params), tag, consume, staff);
  }),
};

/** Whoever notes a leave answers the parents who asked for it, until the mark is taken back. */
function answerLeaves(
  school: School,
  { lesson, entry: { student, tag } }: { lesson: LessonRecord; entry: RollCallEntry },
  op_user: Staff,
) {
  const own = school.leaveRequests.filter(
    (one) => one.lesson === lesson && one.student === student,
  );
  for (const one of own) {
    if (tag === '请假' && one.result === 'waiting') {
      // Only a waiting request is agreed to, so an answer given by hand stands. by_mark notes that
      // this one came from the mark.
      Object.assign(one, { result: 'agreed', reply_time: now(), op_user, by_mark: true });
    } else if (!tag && one.by_mark) {
      // Clearing the mark reopens just what a mark had agreed to. Changing 请假 to 旷课 reaches
      // neither branch and leaves the agreement as it is.
      Object.assign(one, { result: 'waiting', reply_time: undefined, op_user: undefined });
      one.by_mark = undefined;
    }
  }
}

/** Marks a missed lesson, unless it has to be asked first whether that is charged. */
export function tagStudent(
  school: School,
  { lesson, entry, teacher }: ReturnType<typeof placeToChange>,
  tag: SignTag,
  consume: 0 | 1 | undefined,
  staff: Staff,
) {
  if (entry.signed) throw new Refusal('此学员已签到，请先撤销签到');
  // Clearing skips this check, so a paused student can still lose a mark.
  if (tag) checkMark(school, lesson, entry);
  const count = costOf(school, lesson, entry);
  // An extra mark is charged without a question, whatever the rule of the class says.
  const rule = isExtra(tag, lesson, entry) ? 'auto_consume' : consumeRuleOf(school, lesson, tag);
  const asks = tag && consume === undefined && rule === 'always_inquiry';
  const need_more_info = asks && questionOf(lesson, entry, tag, count);
  if (need_more_info) return { need_more_info };
  // What the client chose wins over the rule, and ?? lets a 0 count as a choice: consume 0 under
  // auto_consume charges nothing.
  const isCharged = !!tag && (consume ?? rule === 'auto_consume');
  // A cost of 0 is booked as well, because it replaces what an earlier mark took: 旷课 for 1 hour
  // turned into a free 请假 brings 19 back to 20.
  mark(school, lesson, entry, tag, isCharged ? count : 0, actOf(teacher ?? staff));
  settle(school, lesson.class); // a former member may have been there for what it cost
  if (tag) notify(school, lesson, entry.student, MARKS[tag].key);
  // Has to follow mark, since it reads the new tag from the entry.
  answerLeaves(school, { lesson, entry }, staff);
  return outcomeOf(school, entry);
}
