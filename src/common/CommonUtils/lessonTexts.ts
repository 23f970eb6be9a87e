import { formatTime } from './dateTexts';

interface LessonLike {
  start_time?: number;
  end_time?: number;
  class?: { name?: string } | null;
}

/** "2024-05-06 09:00 - 10:30", or nothing while a time is missing. */
export function getLessonTimeInfo(lesson?: LessonLike | null, pattern = 'YYYY-MM-DD') {
  if (!lesson?.start_time || !lesson.end_time) return '';
  const start = formatTime(lesson.start_time, `${pattern} HH:mm`);
  return `${start} - ${formatTime(lesson.end_time, 'HH:mm')}`;
}

export const getLessonClassName = (lesson?: LessonLike | null) => lesson?.class?.name || '';

/** The class on a line of its own, then the time. */
export function getLessonAndClassInfo(lesson?: LessonLike | null) {
  const name = getLessonClassName(lesson);
  return (name && `${name}\n`) + getLessonTimeInfo(lesson);
}
