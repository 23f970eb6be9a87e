import { groupBy, memoize, orderBy, sumBy } from 'es-toolkit';
import type { Paging } from '../../src/app/api';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { DAY } from '../../src/common/time/Day';
import { page } from '../common/lists';
import { Refusal } from '../common/routes';
import { DAY_PATTERN } from './card';

/** No request gets more days than these: ten years. */
const MOST_DAYS = 3660;

export function checkDays(count: number) {
  if (!(count <= MOST_DAYS)) throw new Refusal('时间范围太长，请缩短后重试');
}

/** Refuses what is no "YYYY-MM-DD". */
export function checkDay(day: string) {
  if (!/^\d{4}-(0[1-9]|1[0-2])-([0-2]\d|3[01])$/.test(day)) throw new Refusal('请选择正确的日期');
}

function startOf(day: string) {
  checkDay(day);
  return dayjs(day);
}

/** From which moment up to which one some days last. Both are "YYYY-MM-DD", and both count. */
export const momentsOf = (first: string, last = first): [from: number, to: number] => [
  startOf(first).unix(),
  startOf(last).add(1, 'day').unix(),
];

/** The days from one moment up to another, each with its last second. */
export function daysBetween(from: number, to: number) {
  checkDays((to - from) / DAY);
  const days: Day[] = [];
  for (let day = dayjs.unix(from); day.unix() < to; day = day.add(1, 'day')) {
    days.push({ date: day.format(DAY_PATTERN), end: day.endOf('day').unix() });
  }
  return days;
}
export interface Day {
  date: string;
  end: number;
}

/** What some rows come to on each day of a span. */
export function byDay<Row extends { time: number }>(
  rows: Row[],
  [from, to]: readonly [number, number],
  amountOf: (row: Row) => number,
) {
  const dayOf = memoize((time: number) => formatTime(time, DAY_PATTERN));
  const rowsOn = groupBy(rows, ({ time }) => dayOf(time));
  const days = daysBetween(from, to).map(({ date }) => date);
  return { days, values: days.map((day) => sumBy(rowsOn[day] ?? [], amountOf)) };
}

const MONTH = 'YYYY-MM';

/**
 * A page of rows by month, the newest first. It begins with the month that was asked for, if it has rows or
 * not. A month without any stands there, too, if one of the `others` is in it.
 */
export function byMonth<Row extends { time: number }>(
  rows: Row[],
  { month, ...paging }: Paging & { month?: string },
  others: { time: number }[] = [],
) {
  const end = month ? monthOf(month)[1] : Infinity;
  const wanted = rows.filter(({ time }) => time < end);
  const newest = orderBy(wanted, [({ time }) => time], ['desc']);
  const shown = page(newest, paging);
  const groups = groupBy(shown, nameOf);
  if (month && !paging.pn) groups[month] ??= [];

  const until = newest[paging.pn * paging.cpp - 1]?.time ?? end; // the page before has told of the rest
  const since = shown.at(-1)?.time ?? Infinity;
  for (const one of others) if (one.time > since && one.time < until) groups[nameOf(one)] ??= [];
  return orderBy(Object.entries(groups), [([of]) => of], ['desc']).map(([of, list]) => ({
    month: of,
    span: monthOf(of),
    list,
  }));
}

const nameOf = ({ time }: { time: number }) => formatTime(time, MONTH);

const monthOf = (month: string): [from: number, to: number] => [
  dayjs(month).unix(),
  dayjs(month).add(1, 'month').unix(),
];
