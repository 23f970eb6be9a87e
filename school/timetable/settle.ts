import { pull, remove } from 'es-toolkit';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { isFreeLeave } from '../books/leaves';
import { enrolled } from '../common/enrolled';
import type {
  ClassRecord,
  LeaveRecord,
  LessonRecord,
  MakeupRecord,
  PlaceAside,
  RollCallEntry,
  School,
  ShiftRecord,
  StudentRecord,
} from '../School';
import { makeupOf, originsOf, placeOf } from './lessons';
import { hasLeft, isGuest, membersAt } from './roll';
import { clear, markAgain, marksOf, usedCount } from './signsBooks';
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

const byStart = (one: LessonRecord, other: LessonRecord) => one.start_time - other.start_time;

/**
 * Puts classes in line with their records, whatever has changed: the order and numbers of their
 * lessons, and who is on each roll call. Every change of a timetable ends with it.
 */
export function settle(school: School, ...classes: ClassRecord[]) {
  school.lessons.sort(byStart);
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
}

/** From 1 on, and again from each day on which the class starts anew. */
function number(lessons: LessonRecord[], { lesson_reset_times = [] }: ClassRecord) {
  const counts = new Map<number, number>();
  for (const lesson of lessons) {
    const restarts = lesson_reset_times.filter(({ reset_time }) => reset_time <= lesson.start_time);
    lesson.lesson_no = (counts.get(restarts.length) ?? 0) + 1;
    counts.set(restarts.length, lesson.lesson_no);
  }
}

/** Whoever isn't in a lesson any more needs no other one instead, unless they have been there. */
function endShifts(school: School, of: ClassRecord) {
  const isNeeded = ({ from, to, student }: ShiftRecord) => {
    const guest = placeOf(to, student);
    const isDue = membersAt(school, from).some(isOf(student)) || (guest && isDone(to, guest));
    return school.lessons.includes(from) && isDue;
  };
  const ended = school.shifts.filter((one) => one.from.class === of && !isNeeded(one));
  for (const { from, to, student } of ended) uninvite(school, to, student, from);
  pull(school.shifts, ended);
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
    if (!isKept) setAside(school, lesson, entry);
  }
  for (const { student, card } of due) {
    const entry = placeOf(lesson, student);
    if (!entry) expect(school, lesson, { student, card });
    else if (!isGuest(entry) && !isPaid(lesson, entry)) entry.card = card;
  }
}

/** A member is to come. What stood there before they were off the roll call stands there again. */
function expect(school: School, lesson: LessonRecord, { student, card }: RollCallEntry) {
  const place = remove(lesson.aside ?? [], ({ entry }) => entry.student === student).at(-1);
  if (!place) {
    lesson.students.push({ student, card });
    return;
  }
  const { elsewhere = [], ...here } = place;
  here.entry.card = card;
  for (const one of elsewhere) putBack(school, one);
  const isElsewhere = school.shifts.some((one) => one.from === lesson && one.student === student);
  if (isElsewhere) lesson.aside?.push(here);
  else putBack(school, here);
}

/** Whichever card has paid for a lesson goes on doing so. */
export const isPaid = (lesson: LessonRecord, entry: RollCallEntry) =>
  isDone(lesson, entry) || (!!entry.card && isFreeLeave(entry.card, lesson));

/**
 * A guest needn't come any more, but may have a place there as a member. They come again with their place
 * in the lesson that this was `instead` of.
 */
export function uninvite(
  school: School,
  lesson: LessonRecord,
  student: StudentRecord,
  instead?: LessonRecord,
) {
  const entry = placeOf(lesson, student);
  if (!entry || isDone(lesson, entry)) return;
  const guest = drop(school, lesson, entry);
  const home = instead?.aside?.findLast((one) => one.entry.student === student);
  if (home) home.elsewhere = [...(home.elsewhere ?? []), guest];
  callRoll(school, lesson);
}

/** Whoever has nothing left to make up for in a lesson needn't come there for it. */
export function endMakeup(school: School, { lesson, student }: MakeupRecord) {
  if (!originsOf(school, lesson, student).length) uninvite(school, lesson, student);
}

/** Takes a student off a roll call, with all that hangs on it. What a sign took off the card goes back. */
export function drop(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  act?: Act,
): PlaceAside {
  const { student } = entry;
  const marks = marksOf(lesson, entry);
  clear(school, lesson, entry, act);
  pull(lesson.students, [entry]);
  const isOwn = (one: MakeupRecord | LeaveRecord) =>
    one.lesson === lesson && one.student === student;
  // An answer stays on record for as long as there is the lesson.
  const goes = ({ result }: LeaveRecord) =>
    result === 'waiting' || !school.lessons.includes(lesson);
  return {
    lesson,
    entry,
    marks,
    requests: remove(school.leaveRequests, (one) => isOwn(one) && goes(one)),
    makeups: remove(school.makeups, isOwn),
    shifts: remove(school.shifts, (one) => one.to === lesson && one.student === student),
  };
}

/** Takes somebody off a roll call who comes back as soon as they are expected there. */
export function setAside(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  lesson.aside = [...(lesson.aside ?? []), drop(school, lesson, entry)];
}

/** Puts a place back, unless the student has one there or was seen to elsewhere since. */
export function putBack(school: School, place: PlaceAside) {
  const { lesson, entry, marks, requests, shifts } = place;
  const { student } = entry;
  const isThere = (one: LessonRecord) => school.lessons.includes(one);
  const makeups = place.makeups.filter(
    ({ missed }) => isThere(missed) && !makeupOf(school, missed, student),
  );
  const isMadeUp = place.makeups.length > 0 && !makeups.length;
  const isAtHome = shifts.some(({ from }) => {
    const home = placeOf(from, student);
    return !isThere(from) || (home && isDone(from, home));
  });
  const isGone = !isThere(lesson) && !lesson.lacks_guests;
  if (isGone || placeOf(lesson, student) || isMadeUp || isAtHome) return;
  if (lesson.lacks_guests) {
    lesson.lacks_guests = undefined;
    school.lessons.push(lesson);
    school.lessons.sort(byStart);
  }
  lesson.students.push(entry);
  markAgain(school, lesson, entry, marks, actOf());
  school.leaveRequests.push(...requests);
  school.leaveRequests.sort((one, other) => one.id - other.id);
  school.makeups.push(...makeups);
  school.makeups.sort((one, other) => one.time - other.time);
  school.shifts.push(...shifts);
  for (const { from } of shifts) callRoll(school, from);
}
