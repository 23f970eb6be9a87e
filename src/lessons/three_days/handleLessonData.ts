import { groupBy, sortBy } from 'es-toolkit';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { Day } from '../../common/time/Day';
import type { LessonBlock } from '../LessonApi/timetable';

/** A lesson on its day: from which minute to which, and in which of so many columns side by side. */
export interface PlacedLesson {
  lesson: LessonBlock;
  start_minute: number;
  end_minute: number;
  column: number;
  columns: number;
}

const MIDNIGHT = 24 * 60;

/** Lays lessons out by day. Those that overlap share the width of the day. */
export function handleLessonData(lessons: LessonBlock[]): Record<Day, PlacedLesson[]> {
  const placed = sortBy(lessons, [({ start_time }) => start_time]).map(spanOf);
  const days = groupBy(placed, ({ lesson }) => dayOf(lesson));
  for (const day of Object.values(days)) for (const cluster of clustersOf(day)) arrange(cluster);
  return days;
}

const dayOf = ({ start_time_str = '' }: LessonBlock) => start_time_str.slice(0, 10);

const minuteOf = (time = '') => {
  const at = dayjs(time);
  return at.hour() * 60 + at.minute();
};

/** A lesson that goes on after midnight is drawn until then. */
function spanOf(lesson: LessonBlock): PlacedLesson {
  const start_minute = minuteOf(lesson.start_time_str);
  const end = minuteOf(lesson.end_time_str);
  const end_minute = end > start_minute ? end : MIDNIGHT;
  return { lesson, start_minute, end_minute, column: 0, columns: 1 };
}

/** Lessons that overlap, directly or through others. */
function clustersOf(day: PlacedLesson[]) {
  const clusters: PlacedLesson[][] = [];
  let end = 0;
  for (const one of day) {
    if (one.start_minute >= end) clusters.push([]);
    clusters.at(-1)?.push(one);
    end = Math.max(end, one.end_minute);
  }
  return clusters;
}

/** Each goes into the first column that is free by then. */
function arrange(cluster: PlacedLesson[]) {
  const ends: number[] = [];
  for (const one of cluster) {
    const free = ends.findIndex((end) => end <= one.start_minute);
    one.column = free < 0 ? ends.length : free;
    ends[one.column] = one.end_minute;
  }
  for (const one of cluster) one.columns = ends.length;
}
