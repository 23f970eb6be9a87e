import { Refusal } from '../common/routes';
import type { ClassRecord, LessonRecord, School, Teaching } from '../School';
import { teachingOf } from './plan';
import { isHeld, openLessons, settle } from './settle';
import type { Span } from './Timetable';
import { checkSpan } from './times';

/** What is new, or what it is for each lesson. */
type Change = Partial<Teaching> | ((lesson: Teaching) => Partial<Teaching>);

/** Changes the room, the teachers or what a lesson takes off a card. */
export function changeTeaching(lessons: Teaching[], change: Change) {
  for (const lesson of lessons) {
    const own = typeof change === 'function' ? change(lesson) : change;
    Object.assign(lesson, teachingOf(lesson, own));
  }
}

/**
 * The same from a moment on, also for lessons that are still to be planned, or wait in a closed class. Signed
 * ones stay.
 */
export function changeTeachingFrom(school: School, of: ClassRecord, time: number, change: Change) {
  const later = [...openLessons(school, of, time), ...(of.set_aside ?? [])];
  const rules = school.rules.filter((rule) => later.some((one) => one.rule === rule));
  changeTeaching([...later, ...rules], change);
}

/** A suspended lesson stays in the timetable. Without a reason it takes place again. */
export function suspend(lessons: LessonRecord[], suspended_reason?: string) {
  const suspended = suspended_reason !== undefined;
  if (suspended && lessons.some(isHeld)) throw new Refusal('已有学员签到或课消，无法停课');
  for (const lesson of lessons) Object.assign(lesson, { suspended, suspended_reason });
}

function checkMove(lesson: LessonRecord, span: Span) {
  if (isHeld(lesson)) throw new Refusal('已有学员签到或课消，无法修改时间');
  checkSpan(span);
}

/** Gives each lesson another time: `onDayOf` and `delayed` tell which. */
export function moveLessons(
  school: School,
  lessons: LessonRecord[],
  timeOf: (lesson: LessonRecord) => Span,
) {
  const moves = lessons.map((lesson) => ({ lesson, span: timeOf(lesson) }));
  for (const { lesson, span } of moves) checkMove(lesson, span);
  for (const { lesson, span } of moves) {
    lesson.start_time = span.start_time;
    lesson.end_time = span.end_time;
  }
  settle(school, ...lessons.map((one) => one.class));
}
