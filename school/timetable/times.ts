import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { checkDays } from '../books/periods';
import { inDays } from '../common/clock';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import { dayOf } from './lessons';
import type { Pattern, Span } from './Timetable';

export const overlap = (one: Span, other: Span) =>
  one.start_time < other.end_time && one.end_time > other.start_time;

/** From "18:00" to "19:30" on a day such as "2027-03-01". */
export const spanOn = (day: string, start: string, end: string): Span => ({
  start_time: dayjs(`${day}T${start}`).unix(),
  end_time: dayjs(`${day}T${end}`).unix(),
});

/** The same times of day on the day of another span. A lesson may go on after midnight. */
export function onDayOf(day: Span, span: Span): Span {
  const time = dayjs.unix(span.start_time).format('HH:mm');
  const start_time = dayjs(`${dayOf(day)}T${time}`).unix();
  return { start_time, end_time: start_time + span.end_time - span.start_time };
}

export const delayed = ({ start_time, end_time }: Span, days: number): Span => ({
  start_time: dayjs.unix(start_time).add(days, 'day').unix(),
  end_time: dayjs.unix(end_time).add(days, 'day').unix(),
});

export function checkSpan({ start_time, end_time }: Span) {
  if (!(end_time > start_time)) throw new Refusal('下课时间要晚于上课时间');
}

/** 0 is Monday. */
export const weekdayOf = (time: number) => (dayjs.unix(time).day() + 6) % 7;

export const isEndless = ({ repeat_count, until }: Pattern) => !repeat_count && !until;

/** How far ahead endless rules are planned, unless their lessons were put off. */
export const horizon = () => inDays(180);

/** Days compare as their texts do. */
export const latest = (day: string, other = '') => (day > other ? day : other);

type Planned = Pattern & { planned_until?: string; left_out?: string[] };

/** When the lessons of a rule take place. After a day, its count begins anew. */
export function timesOf({ holidays }: School, pattern: Planned, after = '') {
  const { start_time, freq, interval, byweekday = [], repeat_count = Infinity, until } = pattern;
  const free = [...(pattern.left_out ?? []), ...(pattern.avoid_holidays ? holidays : [])];
  checkSpan(pattern);
  if (freq === 'WEEKLY' && !byweekday.length) throw new Refusal('请选择每周重复时间');
  const ahead = latest(horizon(), pattern.planned_until);
  const last = until ? dayOf({ start_time: until }) : isEndless(pattern) ? ahead : '9999';

  const weekday = weekdayOf(start_time);
  const isDue = (days: number) => {
    if (freq === 'DAILY') return days % interval === 0;
    const week = Math.floor((weekday + days) / 7);
    return week % interval === 0 && byweekday.includes((weekday + days) % 7);
  };
  const times: Span[] = [];
  const first = after ? Math.max(0, dayjs(after).diff(dayOf(pattern), 'day')) : 0;
  for (let days = first; times.length < repeat_count; days++) {
    checkDays(days - first);
    if (!isDue(days)) continue;
    const span = delayed(pattern, days);
    const day = dayOf(span);
    if (day > last) break;
    if (day > after && !free.includes(day)) times.push(span);
  }
  return times;
}
