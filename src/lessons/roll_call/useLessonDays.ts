import { useRef, useState } from 'react';
import type { ApiError, Loading } from '../../app/api';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import { type Day, moveDay, todayIs } from '../../common/time/Day';
import type { LessonsOfDay, requestLessonTimetable } from '../LessonApi/timetable';
import { type DayLists, keep } from './dayLists';

interface Chosen<Filter> {
  date: Day;
  filter: Filter;
}
interface Options<Filter> {
  /** The first one. */
  filter: Filter;
  getLessons: (date: Day, filter: Filter, loading: Loading) => Promise<LessonsOfDay>;
  getTimetable: (
    period: { start_date: Day; end_date: Day },
    filter: Filter,
  ) => ReturnType<typeof requestLessonTimetable>;
}

/** The lessons of a chosen day, and the days around it that have any. */
export function useLessonDays<Filter>({ filter, getLessons, getTimetable }: Options<Filter>) {
  const [chosen, setChosen] = useState<Chosen<Filter>>(() => ({ date: todayIs(), filter }));
  const [days, setDays] = useState<DayLists<LessonsOfDay>>({});
  /** The last list on screen: it stays until the chosen day has its own. */
  const [before, setBefore] = useState<LessonsOfDay>();
  const [awaited, setAwaited] = useState('');
  const [timetable, setTimetable] = useState<Day[]>([]);
  const turns = useRef(0);
  const timetableTurn = useRef(0);

  const asked = JSON.stringify(chosen);
  const day = days[asked];
  const newest = day?.list ?? before;

  function change(to: Partial<Chosen<Filter>>) {
    const next = { ...chosen, ...to };
    setChosen(next);
    setBefore(newest);
    return next;
  }

  async function loadTimetable({ date, filter } = chosen) {
    const turn = ++timetableTurn.current;
    const start_date = moveDay(date, -1, 'month');
    const end_date = moveDay(moveDay(date, 1, 'month'), -1);
    const reply = await getTimetable({ start_date, end_date }, filter).catch(() => undefined);
    if (!reply || turn !== timetableTurn.current) return;
    const taken = reply.timetable?.filter(({ have_lesson }) => have_lesson) ?? [];
    setTimetable(taken.map(({ date = '' }) => date));
  }

  async function loadLessons(of = chosen, { loading = false, isAwaited = false } = {}) {
    const asked = JSON.stringify(of);
    const turn = ++turns.current;
    if (isAwaited) setAwaited(asked);
    const ended = await getLessons(of.date, of.filter, loading).then(
      (list) => ({ list, turn }),
      (error: ApiError) => ({ error, turn }),
    );
    setDays((days) => keep(days, asked, ended));
    setAwaited((awaited) => (awaited === asked ? '' : awaited));
  }
  ...
}
