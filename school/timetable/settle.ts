import { pull, remove } from 'es-toolkit';
import type { Act } from '../books/Books';
import { isFreeLeave } from '../books/leaves';
import { enrolled } from '../common/enrolled';
import type {
  ClassRecord,
  LeaveRecord,
  LessonRecord,
  MakeupRecord,
  RollCallEntry,
  School,
  StudentRecord,
} from '../School';
import { originsOf, placeOf } from './lessons';
import { hasLeft, isGuest, membersAt } from './roll';
import { clear, usedCount } from './signsBooks';
import type { ClassMember } from './Timetable';

/** Signed or paid for: nothing but a sign of its own changes that. */
export const isDone = (lesson: LessonRecord, entry: RollCallEntry) =>
  !!entry.signed || usedCount(lesson, entry) > 0;

export const isHeld = (lesson: LessonRecord) =>
  lesson.students.some((entry) => isDone(lesson, entry));

export const lessonsOf = ({ lessons }: School, of: ClassRecord) =>
  lessons.filter((one) => one.class === of && one.type === 'normal');

/** The lessons of a class from a moment on that can still change: nobody is signed in or charged. */
export const openLessons = (school: School, of: ClassRecord, from: number) =>
  lessonsOf(school, of).filter((one) => one.start_time >= from && !isHeld(one));

/**
 * Puts classes in line with their records, whatever has changed: the order and numbers of their
 * lessons, and who is on each roll call. Every change of a timetable ends with it.
 */
export function settle(school: School, ...classes: ClassRecord[]) {
  school.lessons.sort((one, other) => one.start_time - other.start_time);
  for (const of of new Set(classes)) {
    const lessons = lessonsOf(school, of);
    number(lessons, of);
    endShifts(school, of);
    for (const lesson of lessons) callRoll(school, lesson);
    if (of.closed || !school.classes.includes(of)) continue; // a trial has a class of its own
    for (const member of of.members) {
      if (!hasLeft(member)) enrolled(member.student, member.joined.time);
    }
  }
  remove(school.leaveRequests, isIdle);
}

/** Nobody has to answer whether a student may miss a lesson that they aren't in. */
const isIdle = ({ result, lesson, student }: LeaveRecord) =>
  result === 'waiting' && !placeOf(lesson, student);

/** From 1 on, and again from each day on which the class starts anew. */
function number(lessons: LessonRecord[], { lesson_reset_times = [] }: ClassRecord) {
  const counts = new Map<number, number>();
  for (const lesson of lessons) {
    const restarts = lesson_reset_times.filter(({ reset_time }) => reset_time <= lesson.start_time);
    lesson.lesson_no = (counts.get(restarts.length) ?? 0) + 1;
    counts.set(restarts.length, lesson.lesson_no);
  }
}

/** Whoever isn't in a lesson any more needs no other one instead. */
function endShifts(school: School, of: ClassRecord) {
  const ended = school.shifts.filter(
    ({ from, student }) =>
      from.class === of &&
      !(school.lessons.includes(from) && membersAt(school, from).some(isOf(student))),
  );
  pull(school.shifts, ended);
  for (const { to, student } of ended) uninvite(school, to, student);
}

const isOf = (student: StudentRecord) => (one: { student: StudentRecord }) =>
  one.student === student;

function callRoll(school: School, lesson: LessonRecord) {
  if (lesson.type !== 'normal') return;
  const isElsewhere = ({ student }: ClassMember) =>
    lesson.removed.some(({ entry }) => entry.student === student && !isGuest(entry)) ||
    school.shifts.some((one) => one.from === lesson && one.student === student);
  const due = membersAt(school, lesson).filter((member) => !isElsewhere(member));

  for (const entry of [...lesson.students]) {
    const isKept = isGuest(entry) || due.some(isOf(entry.student)) || isDone(lesson, entry);
    if (!isKept) drop(school, lesson, entry);
  }
  for (const { student, card } of due) {
    const entry = placeOf(lesson, student);
    if (!entry) lesson.students.push({ student, card });
    else if (!isGuest(entry) && !isPaid(lesson, entry)) entry.card = card;
  }
}

/** Whichever card has paid for a lesson goes on doing so. */
export const isPaid = (lesson: LessonRecord, entry: RollCallEntry) =>
  isDone(lesson, entry) || (!!entry.card && isFreeLeave(entry.card, lesson));

/** A guest needn't come any more, but may have a place there as a member. */
export function uninvite(school: School, lesson: LessonRecord, student: StudentRecord) {
  const entry = placeOf(lesson, student);
  if (!entry || isDone(lesson, entry)) return;
  drop(school, lesson, entry);
  callRoll(school, lesson);
}

/** Whoever has nothing left to make up for in a lesson needn't come there for it. */
export function endMakeup(school: School, { lesson, student }: MakeupRecord) {
  if (!originsOf(school, lesson, student).length) uninvite(school, lesson, student);
}

/** Takes a student off a roll call. What a sign took off the card goes back first. */
export function drop(school: School, lesson: LessonRecord, entry: RollCallEntry, act?: Act) {
  clear(school, lesson, entry, act);
  pull(lesson.students, [entry]);
}
