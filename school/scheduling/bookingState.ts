/*
 * Works out how far a lesson's booking is from its rules and the clock at each call; the checks
 * follow the order of time, and the first that fits decides.
 */
import type { Lesson } from '../../src/lessons/Lesson';
import { now } from '../common/clock';
import type { LessonRecord, School } from '../School';
import { momentBefore, rulesFor } from './bookingRules';

/** How far the booking of a lesson is, by the rules of its class. */
export function bookingStateOf(
  school: School,
  lesson: LessonRecord,
): NonNullable<Lesson['appointment_status']> {
  const { bookable, class: of, students, suspended } = lesson;
  if (!bookable || suspended) return '';
  // Without a min_count no lesson has too few students, as no length is below 0.
  const { auto_cancel, min_count = 0, ...rules } = rulesFor(school, lesson);
  const isPast = (ahead?: string) => momentBefore(lesson, ahead) <= now();

  if (!isPast(rules.start_before)) return 'not_started';
  if (of.type === '1v1') return isPast(rules.end_before) ? 'finished' : 'in_progress';
  if (!isPast(rules.lock_before)) return 'in_progress';
  // One signed student keeps a lesson from being cancelled, even with 2 students where 3 are
  // needed.
  const isTaught = students.some(({ signed, opsign_user }) => signed || opsign_user);
  if (auto_cancel && students.length < min_count && !isTaught) return 'cancelled';
  return isPast() ? 'finished' : 'locking';
}
