import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type { Lesson } from '../../src/lessons/Lesson';
import { now } from '../common/clock';
import type { LessonRecord, School } from '../School';
import { rulesChanged, rulesOf } from './bookingRules';

/** "30m" or "2h" before a lesson, or "1d@20:00": at an hour of an earlier day. Else when it begins. */
function momentBefore({ start_time }: LessonRecord, ahead = '') {
  const [, count, unit, hour] = /^(\d+)([mhd])(?:@(\d+))?/.exec(ahead) ?? [];
  if (!count) return start_time;
  const moment = dayjs.unix(start_time).subtract(Number(count), unit as 'm' | 'h' | 'd');
  return (hour ? moment.startOf('day').hour(Number(hour)) : moment).unix();
}

/** Whether a lesson takes place is settled when it locks: later rules are for those that are still open. */
function rulesFor(school: School, lesson: LessonRecord) {
  const { class: of } = lesson;
  const hasLocked = (time: number) =>
    momentBefore(lesson, rulesOf(school, of, time).lock_before) <= time;
  return rulesOf(school, of, rulesChanged(school, of).find(hasLocked));
}

/** How far the booking of a lesson is, by the rules of its class. */
export function bookingStateOf(
  school: School,
  lesson: LessonRecord,
): NonNullable<Lesson['appointment_status']> {
  const { bookable, class: of, students, suspended } = lesson;
  if (!bookable || suspended) return '';
  const { auto_cancel, min_count = 0, ...rules } = rulesFor(school, lesson);
  const isPast = (ahead?: string) => momentBefore(lesson, ahead) <= now();

  if (!isPast(rules.start_before)) return 'not_started';
  if (of.type === '1v1') return isPast(rules.end_before) ? 'finished' : 'in_progress';
  if (!isPast(rules.lock_before)) return 'in_progress';
  const isTaught = students.some(({ signed, opsign_user }) => signed || opsign_user);
  if (auto_cancel && students.length < min_count && !isTaught) return 'cancelled';
  return isPast() ? 'finished' : 'locking';
}
