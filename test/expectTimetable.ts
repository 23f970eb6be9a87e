/*
 * Checks the timetable of a school on its records. For normal lessons it works out from
 * memberships, pauses, shifts and removals who should be there, and compares that with the roll in
 * both directions: nobody due is missing, and nobody else is there without a reason. Then it
 * checks the numbering within classes and the links that moves, leaves, make-ups and shifts keep
 * to lessons. Lessons must be in order of time, which the numbering relies on.
 */
import { uniq } from 'es-toolkit';
import { expect } from 'vitest';
import type { ClassRecord, LessonRecord, School, StudentRecord } from '../school/School';
import { covers, isGuest } from '../school/timetable/roll';
import { isPaid } from '../school/timetable/settle';

/** Who is in a class for at least a part of a lesson, and neither pauses nor was sent elsewhere. */
function expected(school: School, lesson: LessonRecord) {
  const { start_time, end_time, class: of, removed } = lesson;
  // A removal counts only if the entry wasn't arranged by hand. A pause must cover the whole
  // lesson, and an actual return goes before the planned end: for a lesson from 9 to 10, a student
  // back at 9:30 is still due.
  const isAway = (student: StudentRecord) =>
    school.shifts.some((one) => one.from === lesson && one.student === student) ||
    removed.some(({ entry }) => entry.student === student && !entry.arrange_time) ||
    school.pauses.some(({ student: one, time, until = Infinity, resumed }) => {
      return one === student && time <= start_time && end_time <= (resumed?.time ?? until);
    });
  // The first filter keeps memberships that overlap the lesson. The second drops those that end
  // during it unless they had begun, and been entered, by its start: joining at 9:10 and leaving
  // at 9:20 doesn't count for a lesson at 9.
  return (
    of.members
      .filter(({ joined, left }) => joined.from < end_time && !(left && left.from <= start_time))
      // Who came and went during the lesson was there by mistake.
      .filter(
        ({ joined, left }) =>
          !left || left.from >= end_time || Math.max(joined.from, joined.time) <= start_time,
      )
      .map(({ student }) => student)
      .filter((student) => !isAway(student))
  );
}

function expectNumbers(lessons: LessonRecord[], { lesson_reset_times = [] }: ClassRecord) {
  let no = 0;
  for (const [place, { start_time, lesson_no }] of lessons.entries()) {
    const before = lessons[place - 1]?.start_time ?? 0;
    // A reset takes effect at the first lesson that starts at or after it. For lessons at 100, 200
    // and 300 and a reset at 200, the numbers are 1, 1, 2.
    const isNew = lesson_reset_times.some(
      ({ reset_time }) => reset_time > before && reset_time <= start_time,
    );
    no = isNew ? 1 : no + 1;
    expect(lesson_no, 'number').toBe(no);
  }
}

/** Whatever happens, this holds. */
export function expectTimetable(school: School) {
  const { lessons, classes, rules, moves } = school;
  const times = lessons.map(({ start_time }) => start_time);
  expect(times, 'order').toEqual(times.toSorted((one, other) => one - other));
  // A lesson that was set aside must not stay in the timetable as well, so ids are compared across
  // both.
  const aside = classes.flatMap(({ set_aside = [] }) => set_aside);
  const ids = [...lessons, ...aside].map(({ id }) => id);
  expect(uniq(ids), 'lessons are in one place').toEqual(ids);

  for (const lesson of lessons) {
    const { students, type, rule } = lesson;
    const present = students.map(({ student }) => student);
    expect(uniq(present).length, 'nobody twice').toBe(present.length);
    if (type !== 'normal') continue;
    const due = expected(school, lesson);
    for (const { name } of due) {
      expect(
        present.some((one) => one.name === name),
        `${name} is missing`,
      ).toBe(true);
    }
    for (const { student, arrange_time, signed, opsign_user } of students) {
      // Someone not due may be there if arranged, signed or marked by a user, as such entries
      // outlast a change of membership.
      const isKnown = due.includes(student) || arrange_time || signed || opsign_user;
      expect(!!isKnown, `${student.name} shouldn't be there`).toBe(true);
    }
    for (const entry of students) {
      const member = lesson.class.members.find(
        (one) => one.student === entry.student && covers(one, lesson),
      );
      // An unpaid entry follows the member's current card. A paid one is exempt, since the member
      // may have changed cards since.
      if (!member || isGuest(entry) || isPaid(lesson, entry)) continue;
      expect(entry.card?.id, `the card of ${entry.student.name}`).toBe(member.card?.id);
    }
    if (rule) expect(rules.includes(rule), 'the rule of a lesson').toBe(true);
  }
  for (const of of classes) {
    const own = lessons.filter((one) => one.class === of && one.type === 'normal');
    expectNumbers(own, of);
    for (const { joined, left, class: one } of of.members) {
      expect(one).toBe(of);
      expect(moves.includes(joined) && (!left || moves.includes(left)), 'recorded').toBe(true);
      if (left) expect(left.from).toBeGreaterThan(joined.from);
      // A move between classes has two sides, and the student must join the other class at the
      // moment of leaving this one.
      if (left?.other) expect(left.other.joined.from, 'both sides').toBe(left.from);
    }
  }
  for (const { lesson, student, result } of school.leaveRequests) {
    const isThere = lesson.students.some((one) => one.student === student);
    // While a request waits, the student must still be on the roll; once it is settled, only the
    // lesson has to exist.
    expect(lessons.includes(lesson) && (isThere || result !== 'waiting'), 'a leave').toBe(true);
  }
  for (const { missed, lesson } of school.makeups) {
    expect(lessons.includes(missed) && lessons.includes(lesson), 'a make-up').toBe(true);
  }
  for (const { from, to, student } of school.shifts) {
    expect(lessons.includes(from) && lessons.includes(to), 'a shift').toBe(true);
    expect(
      to.students.some((one) => one.student === student),
      'a shifted student',
    ).toBe(true);
  }
}
