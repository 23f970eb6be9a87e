import { maxBy } from 'es-toolkit';
import type { DayRange, Range } from '../../src/analysis/frame/range';
import { momentsOf } from '../books/periods';
import { dayAt, now } from '../common/clock';
import { familyOf } from '../common/family';
import { isSeen } from '../common/parts';
import type { Org, School, Staff } from '../School';

/** An org with all that is or was under it. */
export const everIn = (school: School, org: Org) =>
  familyOf(school, org).flatMap((one) => [one, ...(one.dissolved ?? [])]);

/** What belongs to an org, or to the campuses that are or were under a headquarters or a region. */
export function within(school: School, org: Org) {
  const ids = new Set(everIn(school, org).map(({ id }) => id));
  return (record: { org_id: number }) => ids.has(record.org_id) && isSeen(org, record);
}

export type Span = [from: number, to: number];

/** From which moment up to which one a range lasts. Its last day counts. */
export const spanOf = (range: Range | DayRange): Span =>
  'start_ts' in range
    ? momentsOf(dayAt(range.start_ts), dayAt(range.end_ts))
    : momentsOf(range.start_date, range.end_date);

/** A trend ends with today, unless there is something later already. */
export function soFar([from, to]: Span, rows: { time: number }[]): Span {
  const latest = maxBy(rows, ({ time }) => time)?.time ?? 0;
  return [from, Math.min(to, Math.max(now(), latest) + 1)];
}

export const isIn =
  ([from, to]: Span) =>
  ({ time }: { time: number }) =>
    time >= from && time < to;

/** "33.33%"; of nothing there is no part. */
export const rateOf = (part: number, whole: number) =>
  whole ? `${(Math.round((part * 10_000) / whole) / 100).toFixed(2)}%` : undefined;

export const staffRow = ({ user_id, name, avatar_uri }: Staff) => ({
  id: user_id,
  name,
  avatar_uri,
});
