/*
 * Turns the clashes of a reply into rows of plain text for a sheet. Each clash first gets a
 * reason: `false` drops it, while an empty text keeps its row. The rows that remain take their
 * title from a class, and their time either from the lesson's own start and end or from a repeat
 * rule.
 */
import { formatTime, getWeekStr } from '../../common/CommonUtils/dateTexts';
import type { Lesson } from '../Lesson';
import type { ClashingRule, LessonConflict } from '../LessonConflict';
import { oftenOf, weekdaysOf } from '../repeatTexts';

const busy = (what: string, names?: { name?: string }[]) =>
  !!names?.length && `${what}时间冲突(${names.map(({ name = '' }) => name).join('、')})`;

/** What clashes, in a line: empty when the lesson says it all, false when the entry says nothing. */
function reasonOf(clash: LessonConflict) {
  // Comes before the check for a lesson, since a clash of this kind is told by its rule and needs
  // no lesson.
  if (clash.type === 'lesson_recurrence') return !!clash.lesson_recurrence && '班级时间冲突';
  if (!clash.lesson) return false;
  if (clash.type === 'student') return busy('学员', clash.students);
  if (clash.type === 'teacher') return busy('老师', clash.teachers);
  if (clash.type === 'classroom') return busy('教室', clash.classrooms);
  return clash.type === 'lesson' && '';
}

const clock = (seconds?: number) => (seconds ? formatTime(seconds, 'HH:mm') : '');
/**
 * A missing end leaves the start alone, as in "09:00", without a dash.
 */
const span = (start?: number, end?: number) => [clock(start), clock(end)].filter(Boolean).join('-');

/** "2026年09月19日（周六）09:00-10:30" */
export function momentText({ start_time, end_time }: Partial<Lesson>) {
  if (!start_time) return span(start_time, end_time);
  const day = getWeekStr(Number(formatTime(start_time, 'd')));
  return `${formatTime(start_time, 'YYYY年MM月DD日')}（周${day}）${span(start_time, end_time)}`;
}

/** "每周的 周一、周三 09:00-10:30" */
function repeatOf(rule: ClashingRule) {
  const days = weekdaysOf(rule);
  return `${oftenOf(rule)}的 ${days && `${days} `}${span(rule.dtstart, rule.lesson_et)}`;
}

export interface ConflictTexts {
  title: string;
  time: string;
  reason: string;
  lesson: Partial<Lesson>;
}

/** The clashes that can be told, as a sheet shows them. */
export const conflictTexts = (conflicts: LessonConflict[] = []) =>
  conflicts.flatMap((clash): ConflictTexts[] => {
    const reason = reasonOf(clash);
    // Compared with `false` itself: `!reason` would also drop the clashes whose reason is empty.
    if (reason === false) return [];
    if (clash.type === 'lesson_recurrence') {
      const rule = clash.lesson_recurrence ?? {};
      return [{ title: rule.class?.name ?? '', time: repeatOf(rule), reason, lesson: {} }];
    }
    const { lesson = {} as Partial<Lesson> } = clash;
    return [{ title: lesson.class?.name ?? '', time: momentText(lesson), reason, lesson }];
  });
