import type { ApiError } from '../../app/api';

/** How the load of a day ended. */
interface Ended<List> {
  list?: List;
  /** Why there is no list. */
  error?: ApiError;
  /** Which load it was: one that was sent earlier can still end after it. */
  turn: number;
}

/** The lists of days, as far as they were asked for. A query names a day and its filter. */
export interface DayLists<Query, List> {
  chosen: Query;
  /** By their query, so that another filter has lists of its own. */
  known: Record<string, Ended<List> | undefined>;
  /** Whose lists were on screen lately. The last one is there now. */
  shown: Query[];
}

/** How many lists stay drawn, ready to be looked at again. */
const KEPT = 7;

export const keyOf = (query: unknown) => JSON.stringify(query);

/** Changes the day, the filter or both. */
export const choose = <Query, List>(days: DayLists<Query, List>, to: Partial<Query>) =>
  show({ ...days, chosen: { ...days.chosen, ...to } });

/** Once a day has a list, only a newer list takes its place. */
export function settle<Query, List>(days: DayLists<Query, List>, query: Query, ended: Ended<List>) {
  const key = keyOf(query);
  const known = days.known[key];
  const isNews = !known?.list || (ended.list && ended.turn > known.turn);
  return isNews ? show({ ...days, known: { ...days.known, [key]: ended } }) : days;
}

/** The chosen day comes on screen when it has a list. Until then the last one stays. */
function show<Query, List>(days: DayLists<Query, List>): DayLists<Query, List> {
  const key = keyOf(days.chosen);
  if (!days.known[key]?.list) return days;
  const others = days.shown.filter((query) => keyOf(query) !== key);
  return { ...days, shown: [...others, days.chosen].slice(-KEPT) };
}
