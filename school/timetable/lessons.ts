import { sortBy } from 'es-toolkit';
import type { Range } from '../../src/lessons/LessonApi/changing';
import { dayAt } from '../common/clock';
import { checkTheirs, find, wholeOf } from '../common/find';
import { Refusal } from '../common/routes';
import type { LessonRecord, Org, School, StudentRecord } from '../School';

export const dayOf = ({ start_time }: { start_time: number }) => dayAt(start_time);

export const lessonOf = (school: School, org: Org, id: number) => find(school, org, 'lessons', id);

/** A lesson that is to change. Whoever looks after it alone can't change the later ones of its class with it. */
export function lessonToChange(school: School, org: Org, id: number, range?: Range) {
  const lesson = lessonOf(school, org, id);
  if (range === 'after') checkTheirs(org, lesson.class);
  return lesson;
}

export function entryOf({ students }: LessonRecord, student_id: number) {
  const entry = students.find(({ student }) => student.id === student_id);
  if (!entry) throw new Refusal('学员不在此课节中', 404);
  return entry;
}

/** A student's place in any lesson of the org, for whoever looks after the student or the lesson. */
export function placeIn(school: School, org: Org, lesson_id: number, student_id: number) {
  const lesson = lessonOf(school, wholeOf(org), lesson_id);
  const entry = entryOf(lesson, student_id);
  checkTheirs(org, { lesson, student: entry.student });
  return { lesson, entry };
}

/** A lesson's students by name, as every list of them goes. */
export const rollOf = ({ students }: LessonRecord) =>
  sortBy(students, [({ student }) => student.pinyin_name]);

export const placeOf = ({ students }: LessonRecord, student: StudentRecord) =>
  students.find((one) => one.student === student);

/** Where a student makes up a missed lesson, if that is arranged. */
export const makeupOf = ({ makeups }: School, missed: LessonRecord, student: StudentRecord) =>
  makeups.find(
    (one) => one.missed === missed && one.student === student && placeOf(one.lesson, student),
  );

/** The missed lessons that a student makes up in this one. */
export const originsOf = ({ makeups }: School, lesson: LessonRecord, student: StudentRecord) =>
  makeups.filter((one) => one.lesson === lesson && one.student === student);

/** Where a student is for once instead of in this lesson. */
export const shiftOf = ({ shifts }: School, lesson: LessonRecord, student_id: number) =>
  shifts.find(
    ({ from, student }) =>
      from === lesson && student.id === student_id && !placeOf(lesson, student),
  );

/** Who joins the class after this lesson, and could be in it. */
export const joinLater = ({ type, class: of, end_time }: LessonRecord) =>
  of.members.filter(({ joined }) => type === 'normal' && joined.from >= end_time);
