/*
 * Keeps lessons in pages of three days, the one in view together with its neighbours on either
 * side. All pages share one record keyed by teachers and first day, so a late reply is filed under
 * the choice it was asked for. Turning a page or choosing teachers first changes the state, then
 * asks the server, and the view picks its three pages back out of the record.
 */
import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { ApiError } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useShownAgain } from '../../common/load/useShownAgain';
import { type Day, moveDay, todayIs } from '../../common/time/Day';
import type { StaffMember } from '../../org/StaffMember';
import { getLessonByPeriod, type LessonBlock } from '../LessonApi/timetable';

/** What is known of a page: its lessons, or why they didn't come. */
type Known = LessonBlock[] | ApiError;

const idsOf = (teachers: StaffMember[]) => teachers.map(({ id }) => id).join();
const around = (start: Day) => [moveDay(start, -3), start, moveDay(start, 3)];

/** The lessons of three days, and of those before and after them. */
export function useThreeDays() {
  const [start, setStart] = useState(todayIs);
  const [teachers, setTeachers] = useState<StaffMember[]>([]);
  const [canFilter, setCanFilter] = useState(false);
  /** By teachers and first day. */
  const [pages, setPages] = useState<Record<string, Known | undefined>>({});

  async function load(start_date: Day, teacher_ids = idsOf(teachers)) {
    const key = teacher_ids + start_date;
    const put = (known: (old?: Known) => Known | undefined) =>
      setPages((old) => ({ ...old, [key]: known(old[key]) }));

    // An earlier error makes way while the page loads again; earlier lessons stay in view.
    put((old) => (old instanceof ApiError ? undefined : old));
    const period = { start_date, end_date: moveDay(start_date, 2) };
    try {
      // With no teachers chosen the parameter is left out altogether.
      const reply = await getLessonByPeriod({ ...period, ...(teacher_ids && { teacher_ids }) });
      const { lessons = [], view_configs } = reply;
      put((old) => (isEqual(old, lessons) ? old : lessons)); // what is the same isn't drawn again
      setCanFilter(!!view_configs?.teacher_filter_enable);
    } catch (error) {
      // Lessons from an earlier load outlast a failure, so an error stands only where there are
      // none.
      put((old) => old ?? (error as ApiError));
    }
  }
  const loadAll = useStable((teacher_ids?: string) => {
    for (const day of around(start)) load(day, teacher_ids);
  });
  useEffect(() => loadAll(), [loadAll]);
  useShownAgain(loadAll);

  return {
    start,
    pages: around(start).map((day) => ({ day, known: pages[idsOf(teachers) + day] })),
    teachers,
    canFilter,
    retry: useStable((day: Day) => void load(day)),
    turn(way: -1 | 1) {
      setStart(moveDay(start, 3 * way));
      // Turning on from day 0 makes day 3 the start; its neighbours are 0 and 6, and just 6 is
      // new.
      load(moveDay(start, 6 * way));
    },
    choose(chosen: StaffMember[]) {
      setTeachers(chosen);
      // The state still holds the former teachers in this render, so the new ids are handed over.
      loadAll(idsOf(chosen));
    },
  };
}
