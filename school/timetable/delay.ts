import { difference, isEqual, partition, uniq } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { moveDay } from '../../src/common/time/Day';
import { now } from '../common/clock';
import type { LessonRecord, School } from '../School';
import { moveLessons } from './change';
import { dayOf } from './lessons';
import { ownLessons, release } from './rules';
import { isHeld } from './settle';
import type { RuleRecord, Span } from './Timetable';
import { delayed, timesOf, weekdayOf } from './times';

/** Puts lessons off by some days. A rule goes along with the last of its lessons to come. */
export function delayLessons(school: School, lessons: LessonRecord[], days: number) {
  moveLessons(school, lessons, (one) => delayed(one, days));
  for (const rule of new Set(lessons.map((one) => one.rule))) {
    if (rule) delayRule(school, rule, lessons, days);
  }
}

/**
 * The rule then begins with the first lesson that was put off, and lets go of the others. While one before it is
 * still to come, the rule leaves out the days between instead. It stays as it is while a later one stays, and where it
 * couldn't name the new days, such as on holidays.
 */
function delayRule(school: School, rule: RuleRecord, lessons: LessonRecord[], days: number) {
  const [moved, others] = partition(ownLessons(school, rule), (one) => lessons.includes(one));
  const [first] = moved.map(({ rule_day = '' }) => rule_day).sort();
  const coming = others.filter((one) => one.start_time > now() && !isHeld(one));
  if (coming.some(({ rule_day = '' }) => rule_day >= first)) return;

  const isDue = (span: Span) => dayOf(span) >= first;
  const due = timesOf(school, rule).filter(isDue);
  const times = due.map((span) => delayed(span, days));
  const { byweekday, repeat_count, until, planned_until, left_out = [], deleted = [] } = rule;
  const begin = {
    ...times[0],
    byweekday: byweekday && uniq(times.map((span) => weekdayOf(span.start_time))).sort(),
    repeat_count: repeat_count && times.length,
  };
  const between = difference(due.map(dayOf), times.map(dayOf));
  const delayDay = (day: string) => (day >= first ? moveDay(day, days) : day);
  const later = {
    ...rule,
    ...(!coming.length && begin),
    until: until && dayjs.unix(until).add(days, 'day').unix(),
    planned_until: moveDay(planned_until, days),
    left_out: [...left_out.map(delayDay), ...(coming.length ? between : [])],
    deleted: deleted.map(delayDay),
  };
  if (!times.length || !isEqual(timesOf(school, later).filter(isDue), times)) return;

  if (!coming.length) release(others);
  for (const one of moved) one.rule_day = one.rule_day && moveDay(one.rule_day, days);
  Object.assign(rule, later);
}
