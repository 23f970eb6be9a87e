import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { dateFormattingMethod, formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { type Day, daysFrom, todayIs, weekOf } from '../../common/time/Day';
import type { LessonRecurrence, Repeat } from '../../lessons/LessonApi/scheduling';
import { oftenOf, weekdaysOf } from '../../lessons/repeatTexts';

/** How the lessons of a form repeat. Without an interval there is one. */
export interface RepeatRule
  extends Partial<
    Pick<LessonRecurrence, 'freq' | 'byweekday' | 'repeat_count' | 'until' | 'avoid_holidays'>
  > {
  interval?: 0 | 1 | 2;
}

/** The same in days: 0 is once, 7 every week. */
export const daysOf = ({ interval = 0, freq }: RepeatRule) =>
  ((freq === 'WEEKLY' ? 7 : 1) * interval) as NonNullable<Repeat['interval']>;

/** The first day of a rule that isn't over: its first one, or else the next that it names. */
export function nextDayOf(rule: RepeatRule, first: Day): Day {
  const today = todayIs();
  const every = daysOf(rule);
  if (first >= today || !every) return first;
  const isDue = (day: Day) => {
    if (every < 7) return dayjs(day).diff(first, 'day') % every === 0;
    const weeks = dayjs(weekOf(day)[0]).diff(weekOf(first)[0], 'week');
    return (weeks * 7) % every === 0 && !!rule.byweekday?.includes(weekOf(day).indexOf(day));
  };
  return daysFrom(today, 14).find(isDue) ?? first;
}

/** How a rule is sent. */
export function repeatOf(rule: RepeatRule): Repeat {
  const { freq, byweekday = [], repeat_count, until, avoid_holidays = false } = rule;
  const interval = daysOf(rule);
  if (!interval) return { interval };
  return {
    interval,
    byweekday: freq === 'WEEKLY' ? byweekday : undefined,
    repeat_count: repeat_count || undefined,
    until: !repeat_count && until ? dateFormattingMethod(until) : undefined,
    avoid_holidays,
  };
}

const englishDays = ({ byweekday = [] }: RepeatRule) =>
  byweekday.map((day) => LocalizedString(`week_${day + 1}`)).join(',');

function often(rule: RepeatRule) {
  const kind = LocalizedString(oftenOf(rule));
  if (!rule.byweekday?.length) return kind;
  return LANGUAGE_IS_EN ? `${kind}\n[${englishDays(rule)}]` : `${kind}的${weekdaysOf(rule)}`;
}

function endOf({ until, repeat_count }: RepeatRule) {
  if (until) {
    const day = formatTime(until, LocalizedString('YYYY年MM月DD日'));
    return LANGUAGE_IS_EN ? `To ${day}` : `至${day}`;
  }
  if (!repeat_count) return LocalizedString('永不结束');
  return LANGUAGE_IS_EN ? `Total of ${repeat_count} times` : `共${repeat_count}次结束`;
}

/** "每2周的周一、周三", and on a second line "共10次结束" */
export const repeatSummary = (rule: RepeatRule) =>
  rule.interval ? `${often(rule)}\n${endOf(rule)}` : LocalizedString('不重复');
