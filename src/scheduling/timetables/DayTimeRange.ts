/** A time of day from "09:00" to "10:00". */
export interface DayTimeRange {
  id: number;
  start_time: string;
  end_time: string;
  /** What it is for. Only common lesson times have one. */
  desc?: string;
}
export type NewDayTimeRange = Pick<DayTimeRange, 'start_time' | 'end_time'>;

/** Each part of the day, with the hour before which it ends. */
const PARTS: [title: string, end: number][] = [
  ['上午', 12],
  ['下午', 18],
  ['晚上', Infinity],
];

const partOf = ({ start_time = '' }: DayTimeRange) =>
  PARTS.find(([, end]) => Number.parseInt(start_time, 10) < end)?.[0];

/** Times of day by morning, afternoon and evening; parts without any are left out. */
export const groupByDayPart = (ranges: DayTimeRange[]) =>
  PARTS.map(([title]) => ({
    title,
    value: ranges.filter((range) => partOf(range) === title),
  })).filter(({ value }) => value.length);
