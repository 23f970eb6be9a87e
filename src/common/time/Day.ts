import { dayjs } from '../CommonUtils/dayjs';

/** A day as endpoints take it, "2026-09-19". Such texts compare as their days do. */
export type Day = string;

/** In seconds. */
export const DAY = 86_400;

const PATTERN = 'YYYY-MM-DD';

export const todayIs = (): Day => dayjs().format(PATTERN);

/** Some days, weeks or months on, or back. A month without that day ends the count on its last. */
export const moveDay = (day: Day, count: number, unit: 'day' | 'week' | 'month' = 'day'): Day =>
  dayjs(day).add(count, unit).format(PATTERN);

export const daysFrom = (first: Day, count: number) =>
  Array.from({ length: count }, (_, place) => moveDay(first, place));

/** Monday to Sunday. */
export const weekOf = (day: Day) => daysFrom(dayjs(day).startOf('week').format(PATTERN), 7);

export const monthOf = (day: Day) =>
  daysFrom(dayjs(day).startOf('month').format(PATTERN), dayjs(day).daysInMonth());

/** By the calendar of ISO 8601: the year's first week is that of its first Thursday. */
export function weekNumber(day: Day) {
  const thursday = dayjs(weekOf(day)[3]);
  return 1 + Math.floor(thursday.diff(thursday.startOf('year'), 'day') / 7);
}
