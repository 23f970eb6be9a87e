import type { Period } from '../../src/analysis/GroupCount';
import type { Paging } from '../../src/app/api';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { byMonth } from '../books/periods';
import type { Staff } from '../School';

interface Timed {
  time: number;
}

export const within = <Row extends Timed>(rows: Row[], { start_ts, end_ts }: Period) =>
  rows.filter(({ time }) => time >= start_ts && time < end_ts);

/** The month that a spreadsheet is asked for by its first moment. */
export const monthFrom = (start_ts: number): Period => ({
  start_ts,
  end_ts: dayjs.unix(start_ts).add(1, 'month').unix(),
});

/** A page of movements by month, the newest first, with what each whole month comes to. */
export const months = <Row extends Timed, Shown, Totals extends object>(
  rows: Row[],
  paging: Paging,
  rowOf: (row: Row) => Shown,
  totalsOf: (month: Row[]) => Totals,
) =>
  byMonth(rows, paging).map(({ month, span: [start_ts, end_ts], list }) => ({
    period_str: month,
    month,
    ...totalsOf(within(rows, { start_ts, end_ts })),
    list: list.map(rowOf),
  }));

export const staffOf = ({ name, avatar_uri }: Staff) => ({ staff: { name, avatar_uri } });
