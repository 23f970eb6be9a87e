import { DAY } from '../../src/common/time/Day';
import type { AppointmentRules } from '../../src/scheduling/booking/AppointmentRules';
import { cardsOf } from '../books/fill';
import { terminate } from '../books/handling';
import { membershipsPaidBy } from '../cards/cardUses';
import { nextId } from '../common/lists';
import type {
  CardRecord,
  ClassRecord,
  LessonRecord,
  RollCallEntry,
  School,
  StudentRecord,
} from '../School';
import { ownRules } from '../scheduling/bookingRules';
import { pinyinOf } from '../students/pinyinOf';
import * as guests from '../timetable/guests';
import { dismiss, join } from '../timetable/members';
import * as plan from '../timetable/plan';
import { clear } from '../timetable/signsBooks';
import { leave } from './cards';
import { spanOf, timeOf } from './dates';
import { faceOf } from './faces';
import { during, soFar } from './lessons';
import { isGivenLater, sexOf } from './names';

/** The sample campus. */
const CAMPUS = 3;

export function lessonOn({ lessons }: School, day: number, name: string) {
  const [from, to] = [timeOf(day), timeOf(day + 1)];
  return lessons.find(
    ({ org_id, class: of, start_time }) =>
      start_time > from && start_time < to && org_id === CAMPUS && of.name === name,
  )!;
}

export const studentNamed = ({ students }: School, name: string) =>
  students.find((one) => one.org_id === CAMPUS && one.name === name)!;
export const cardOf = (school: School, student: StudentRecord) => cardsOf(school, student)[0];

/** Somebody who may become a student, and has no name in a story yet. */
export const suspectOf = ({ students }: School) =>
  students.find(
    ({ org_id, new_status, name }) =>
      org_id === CAMPUS && new_status === 'suspect' && !isGivenLater(name),
  )!;

export const rename = (student: StudentRecord, name: string) =>
  Object.assign(student, {
    name,
    pinyin_name: pinyinOf(name),
    sex: sexOf(name),
    avatar_uri: faceOf(sexOf(name), student.id),
  });

/** The class of a lesson has booking rules of its own. */
export const bookBy = (school: School, { class: of }: LessonRecord, rules: AppointmentRules) =>
  Object.assign(ownRules(school, of).rules, rules);

/** A parent asks; nobody has answered yet. */
export function askLeave(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  ask_for_reason: string,
) {
  clear(school, lesson, entry, during(lesson));
  const request = {
    id: nextId(school, 'leaveRequests'),
    org_id: lesson.org_id,
    student: entry.student,
    lesson,
    ask_for_reason,
    result: 'waiting' as const,
    create_time: soFar(timeOf(0, '07:40')),
  };
  school.leaveRequests.push(request);
  return request;
}

/** A parent has asked, and the teacher has agreed. */
export function excuse(school: School, lesson: LessonRecord, entry: RollCallEntry, reason: string) {
  const request = askLeave(school, lesson, entry, reason);
  entry.tag = '请假';
  const op_user = lesson.teachers[0];
  Object.assign(request, { result: 'agreed', reply_time: soFar(timeOf(0, '08:05')), op_user });
}

/**
 * A card that was closed the day before a lesson, which may still be to come. The student is on its roll
 * call all the same, and on none after it.
 */
export function closeBefore(school: School, lesson: LessonRecord, card: CardRecord) {
  const act = { ...during(lesson), time: lesson.start_time - DAY };
  leave(school, card, 1);
  const members = membershipsPaidBy(school, card);
  dismiss(school, members, { ...act, time: lesson.start_time + 60 });
  for (const { left } of members) if (left) left.time = act.time; // it was recorded with the card's end
  terminate(card, act);
}

/** A student makes up a missed lesson in another one. */
export const makeUp = (
  school: School,
  student: StudentRecord,
  missed: LessonRecord,
  lesson: LessonRecord,
) => {
  const act = { time: timeOf(-1, '09:00'), by: missed.teachers[0] };
  return guests.makeUp(school, lesson, [{ student, missed }], act)[0];
};

/** Students join a class some days from now. */
export function joinClass(
  school: School,
  of: ClassRecord,
  students: StudentRecord[],
  days: number,
) {
  const from = timeOf(days);
  const entries = students.map((student) => ({ student, card: cardOf(school, student) }));
  join(school, of, entries, from, { time: timeOf(-8, '15:00'), by: of.teachers[0] });
}

/** A lesson that stands alone, in the room and with the teachers of another one. */
export const addLesson = (
  school: School,
  like: LessonRecord,
  type: LessonRecord['type'],
  day: number,
  [start, end]: [string, string],
) =>
  plan.addLesson(school, {
    ...plan.teachingOf(like),
    ...spanOf(day, start, end),
    type,
    class: like.class,
  });
