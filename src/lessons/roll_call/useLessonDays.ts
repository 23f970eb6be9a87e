import { useEffect, useRef, useState } from 'react';
import type { ApiError } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { type Day, todayIs } from '../../common/time/Day';
import type { LessonsOfDay } from '../LessonApi/timetable';
import { choose, type DayLists, keyOf, settle } from './dayLists';
import { type GetTimetable, useTimetable } from './useTimetable';

interface Query<Filter> {
  date: Day;
  filter: Filter;
}
interface Options<Filter> {
  /** The filter to begin with. */
  filter: Filter;
  getLessons: (query: Query<Filter>, loading: boolean) => Promise<LessonsOfDay>;
  getTimetable: GetTimetable<Filter>;
}

/** How the user sees that a load is under way. */
type Wait = 'overlay' | 'spinner';

/** The lessons of a chosen day. One that has been seen shows at once, and is then loaded anew. */
export function useLessonDays<Filter>({ filter, getLessons, getTimetable }: Options<Filter>) {
  const [days, setDays] = useState<DayLists<Query<Filter>, LessonsOfDay>>(() => ({
    chosen: { date: todayIs(), filter },
    known: {},
    shown: [],
  }));
  /** The key of the day whose load shows a spinner. */
  const [awaited, setAwaited] = useState<string>();
  const turns = useRef(0);
  const { timetable, loadTimetable } = useTimetable(getTimetable);

  const { chosen, known, shown } = days;
  const key = keyOf(chosen);
  const { list, error } = known[key] ?? {};

  async function load(query: Query<Filter>, wait?: Wait) {
    const turn = ++turns.current;
    if (wait === 'spinner') setAwaited(keyOf(query));
    const ended = await getLessons(query, wait === 'overlay').then(
      (list) => ({ list, turn }),
      (error: ApiError) => ({ error, turn }),
    );
    setDays((days) => settle(days, query, ended));
    setAwaited((awaited) => (awaited === keyOf(query) ? undefined : awaited));
  }
  const loadSoon = useDebounce(() => load(chosen, list ? undefined : 'spinner'), 500);

  /** Loads the lessons and the timetable, of another day or with another filter if told so. */
  const reload = useStable((wait: Wait, to: Partial<Query<Filter>> = {}) => {
    const query = { ...chosen, ...to };
    setDays((days) => choose(days, to));
    loadTimetable(query.date, query.filter);
    load(query, wait);
  });
  useEffect(() => reload('overlay'), [reload]);

  return {
    ...chosen,
    timetable,
    /** What was on screen lately. The last one is there now, until the chosen day has its own. */
    lists: shown.map((query) => {
      const key = keyOf(query);
      return { key, date: query.date, list: known[key]?.list };
    }),
    /** What there is of the chosen day. */
    list,
    error,
    refreshing: awaited === key,
    reload,
    refresh: () => load(chosen),
    choose(date: Day) {
      if (date === chosen.date) return;
      setDays((days) => choose(days, { date }));
      loadSoon();
    },
    loadTimetable: (date: Day) => loadTimetable(date, chosen.filter),
  };
}
