import { dayjs } from './dayjs';

/** Writes Unix seconds by a pattern such as "YYYY年MM月DD日". */
export const formatTime = (seconds: number, pattern: string) => dayjs.unix(seconds).format(pattern);

/** The same for what may hold from a day on, which has no time: "2026-08-01" and not "2026-08-01 00:00". */
export const formatStart = (seconds: number, pattern: string) =>
  formatTime(seconds, pattern).replace(/ 00:00(:00)?$/, '');

/** "2026-08" as "2026年08月"; a period that has a name, such as "本月", keeps it. */
export const monthTitle = (period: string) => period.replace(/^(\d+)-(\d+)$/, '$1年$2月');

const MODES = ['YYYY-MM-DD HH:mm:ss', 'YYYY-MM-DD', undefined, 'YYYY-MM-DD'];

/** The day with its time; in the modes 1 and 3 the day alone. */
export function dateFormattingMethod(seconds: number, mode = 0) {
  const pattern = MODES[mode];
  return pattern && formatTime(seconds, pattern);
}

/** The character of a weekday; Sunday is 0 or 7. */
export const getWeekStr = (day: number) => '日一二三四五六'[day % 7];

const NEAR = new Map([
  [0, ' 今天'],
  [1, ' 明天'],
  [-1, ' 昨天'],
]);

/** A deadline as "5.06 今天 周一" and "09:30". Other years are written out. */
export function assignmentDateStr(seconds: number) {
  const time = dayjs.unix(seconds);
  const day = time.format(time.isSame(dayjs(), 'year') ? 'M.DD' : 'YYYY.MM.DD');
  const near = NEAR.get(time.startOf('day').diff(dayjs().startOf('day'), 'day')) ?? '';
  return { date_str: `${day}${near} 周${getWeekStr(time.day())}`, hhmm: time.format('HH:mm') };
}

/** "2024-05-06" as "05-06", for the axis of a chart. */
export const handleXDateDataSlice = (day: string) => day.slice(5);
