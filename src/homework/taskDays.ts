import { dayjs } from '../common/CommonUtils/dayjs';
import { weekdaysOf } from '../lessons/repeatTexts';

/** 0 is Monday. */
export const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];

interface Period {
  /** The first and the last day, in Unix seconds. Both count. */
  start_date: number;
  end_date?: number;
  /** Without any, every day does. */
  byweekday?: number[];
  /** How many days there are, where no last day ends them. */
  count?: number;
}

/** On which days of a period there is something to do. */
export function taskDays({ start_date, end_date, byweekday = [], count }: Period) {
  const chosen = EVERY_DAY.filter((day) => byweekday.includes(day));
  const weekdays = chosen.length ? chosen : EVERY_DAY;
  const last = end_date ?? (count === undefined ? start_date : Infinity);
  const days: number[] = [];
  for (let day = dayjs.unix(start_date); day.unix() <= last; day = day.add(1, 'day')) {
    if (days.length === count) break;
    if (weekdays.includes((day.day() + 6) % 7)) days.push(day.unix());
  }
  return days;
}

/** "每天", "工作日" or "周一、周三" */
export function weekdaysText(byweekday: number[] = []) {
  if (byweekday.length === 7) return '每天';
  const isWorkweek = byweekday.length === 5 && byweekday[0] === 0 && byweekday[4] === 4;
  return isWorkweek ? '工作日' : weekdaysOf({ byweekday });
}
