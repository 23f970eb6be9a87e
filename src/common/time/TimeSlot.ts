import { type DateRangeKey, getDateMmethodTs } from '../CommonUtils/dateRanges';
import { dateFormattingMethod } from '../CommonUtils/dateTexts';

/** Unix seconds, up to the first second after it. */
export interface TimeSlot {
  start_time: number;
  end_time: number;
  /** Of a named range. */
  name?: string;
}

const DAYS: DateRangeKey[] = ['today', 'yesterday'];
const RANGES: DateRangeKey[] = [...DAYS, 'thisWeek', 'lastWeek', 'thisMonth', 'lastMonth'];

/** The ranges that have a name, as they are today. */
export const namedSlots = (is_single: boolean) =>
  (is_single ? DAYS : RANGES).map((id) => ({ id, ...getDateMmethodTs(id) }));

export function datesOf({ start_time, end_time }: TimeSlot, is_single: boolean) {
  const first = dateFormattingMethod(start_time, 1);
  return is_single ? first : `${first} ~ ${dateFormattingMethod(end_time - 1, 1)}`;
}
