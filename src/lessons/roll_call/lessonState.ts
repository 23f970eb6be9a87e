import { LocalizedString } from '../../app/LocalizationUtils';
import { color } from '../../app/look';
import type { Lesson } from '../Lesson';
import { hasMakeup } from '../LessonStudent';

const BOOKING_INKS: Record<string, string> = { in_progress: color.amber, locking: color.booked };

/** Before the day of the lesson, its booking is told in these words. Later the server has its own. */
const BOOKING_TO_COME: Record<string, string> = {
  not_started: '约课未开始',
  in_progress: '约课中',
};

const state = (text: string, ink = color.mute) => ({ text: LocalizedString(text), ink });

/** How a lesson stands, in a word. The roll call of a group has a ring instead. */
export function lessonState(lesson: Lesson, isToCome: boolean) {
  const { suspended, appointment_status: booking, makeup, tag } = lesson;
  if (suspended) return state('已停课');
  if (booking && booking !== 'finished') {
    const text = (isToCome && BOOKING_TO_COME[booking]) || lesson.appointment_status_desc;
    return { text, ink: BOOKING_INKS[booking] ?? color.mute };
  }
  if (lesson.class.type !== '1v1') return;
  if (makeup?.signed) return state('已补课', color.orange);
  if (lesson.signed_count) return state('已签到', color.blue);
  if (hasMakeup(lesson)) return state('补课中', color.orange);
  return tag ? { text: tag, ink: color.red } : state('未签到');
}
