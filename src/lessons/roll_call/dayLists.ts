import type { ApiError } from '../../app/api';

/** What is known of a day. */
export interface DayList<List> {
  list?: List;
  /** Why there is no list. */
  error?: ApiError;
  /** The load that brought it. One that was sent earlier can still answer after it. */
  turn: number;
}

/** By what each was asked with: another filter has lists of its own. */
export type DayLists<List> = Record<string, DayList<List> | undefined>;

/** Takes in how a load has ended. Once a day has a list, only a newer list takes its place. */
export function keep<List>(days: DayLists<List>, asked: string, ended: DayList<List>) {
  const known = days[asked];
  const isNews = !known?.list || (ended.list && ended.turn > known.turn);
  return isNews ? { ...days, [asked]: ended } : days;
}
