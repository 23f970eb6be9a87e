/*
 * Loads the dates that have lessons around a given day and keeps those of the latest request.
 */
import { useRef, useState } from 'react';
import { type Day, moveDay } from '../../common/time/Day';
import type { requestLessonTimetable } from '../LessonApi/timetable';

export type GetTimetable<Filter> = (
  period: { start_date: Day; end_date: Day },
  filter: Filter,
) => ReturnType<typeof requestLessonTimetable>;

/** The days that have lessons, for a month to either side of the day that was asked for last. */
export function useTimetable<Filter>(get: GetTimetable<Filter>) {
  const [timetable, setTimetable] = useState<Day[]>([]);
  const newest = useRef(0);

  async function loadTimetable(date: Day, filter: Filter) {
    const turn = ++newest.current;
    const start_date = moveDay(date, -1, 'month');
    // For 2026-09-16 the period runs from 2026-08-16 to 2026-10-15.
    const end_date = moveDay(moveDay(date, 1, 'month'), -1);
    const reply = await get({ start_date, end_date }, filter).catch(() => undefined);
    // A failed reply, or one overtaken by a later request, leaves the dates as they are.
    if (!reply || turn !== newest.current) return;
    const taken = reply.timetable?.filter(({ have_lesson }) => have_lesson) ?? [];
    setTimetable(taken.map(({ date = '' }) => date));
  }
  return { timetable, loadTimetable };
}
