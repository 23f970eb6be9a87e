import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { DAY } from '../../common/time/Day';
import type { TimeSlot } from '../../common/time/TimeSlot';

/** Some days, as endpoints take them: the first second of the first one and of the last one. */
export interface Range {
  start_ts: number;
  end_ts: number;
}

/** The same as pages hand them on: up to the first second of the day after. */
export type Span = Partial<Range>;

/** What a page was opened for, or else this month. */
export function slotOf({ start_ts, end_ts }: Span): TimeSlot {
  const { start_time, end_time } = getDateMmethodTs('thisMonth');
  return { start_time: start_ts || start_time, end_time: end_ts || end_time };
}

export const spanOf = ({ start_time, end_time }: TimeSlot) => ({
  start_ts: start_time,
  end_ts: end_time,
});

export const rangeOf = ({ start_time, end_time }: TimeSlot): Range => ({
  start_ts: start_time,
  end_ts: end_time - DAY,
});

/** Only up to and with today: nothing has happened after that. */
export function rangeToToday(slot: TimeSlot): Range {
  const range = rangeOf(slot);
  const today = dayjs().startOf('day').unix();
  return { ...range, end_ts: Math.max(range.start_ts, Math.min(range.end_ts, today)) };
}

/** The same as texts: "YYYY-MM-DD". */
export interface DayRange {
  start_date: string;
  end_date: string;
}

export const daysOf = ({ start_ts, end_ts }: Range): DayRange => ({
  start_date: formatTime(start_ts, 'YYYY-MM-DD'),
  end_date: formatTime(end_ts, 'YYYY-MM-DD'),
});

/** For endpoints that take the first second of the first day, and of the day after the last. */
export const sentDays = <Params extends DayRange>({ start_date, end_date, ...params }: Params) => ({
  ...params,
  start_date: dayjs(start_date).unix(),
  end_date: dayjs(end_date).add(1, 'day').unix(),
});

export const isThisMonth = ({ start_time, end_time }: TimeSlot) => {
  const month = getDateMmethodTs('thisMonth');
  return start_time === month.start_time && end_time === month.end_time;
};
