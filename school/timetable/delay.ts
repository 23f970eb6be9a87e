import { isEqual, partition, uniq } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { moveDay } from '../../src/common/time/Day';
import { now } from '../common/clock';
import type { LessonRecord, School } from '../School';
import { moveLessons } from './change';
import { dayOf } from './lessons';
import { ownLessons, release } from './rules';
import { isHeld } from './settle';
import type { RuleRecord } from './Timetable';
import { delayed, timesOf, weekdayOf } from './times';

/** Puts lessons off by some days. A rule goes along with the last of its lessons to come. */
export function delayLessons(school: School, lessons: LessonRecord[], days: number) {
  moveLessons(school, lessons, (one) => delayed(one, days));
  for (const rule of new Set(lessons.map((one) => one.rule))) {
    if (rule) delayRule(school, rule, lessons, days);
  }
}

/**
 * The rule then begins with the first lesson that was put off, and lets go of the others. It stays
 * as it is while one to come stays, and where it couldn't name the new days, such as on holidays.
 */
function delayRule(school: School, rule: RuleRecord, lessons: LessonRecord[], days: number) {
  const [moved, others] = partition(ownLessons(school, rule), (one) => lessons.includes(one));
  if (others.some((one) => one.start_time > now() && !isHeld(one))) return;

  const [first] = moved.map(({ rule_day = '' }) => rule_day).sort();
  const due = timesOf(school, rule).filter((span) => dayOf(span) >= first);
  const times = due.map((span) => delayed(span, days));
  const { byweekday, repeat_count, until, planned_until } = rule;
  const later = {
    ...rule,
    ...times[0],
    byweekday: byweekday && uniq(times.map((span) => weekdayOf(span.start_time))).sort(),
    repeat_count: repeat_count && times.length,
    until: until && dayjs.unix(until).add(days, 'day').unix(),
    planned_until: moveDay(planned_until, days),
  };
  if (!times.length || !isEqual(timesOf(school, later), times)) return;

  release(others);
  for (const one of moved) one.rule_day = one.rule_day && moveDay(one.rule_day, days);
  Object.assign(rule, later);
}
