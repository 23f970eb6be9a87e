import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useJoining } from '../../lessons/conflicts/useJoining';
import type { Lesson } from '../../lessons/Lesson';
import {
  getLessonRecurrences,
  type LessonRecurrence,
  requestLessonCheckConflict,
} from '../../lessons/LessonApi/scheduling';
import { idsOf } from '../../lessons/pickers/TeachingRows';
import { repeatOf } from '../add_lessons/RepeatRule';

type Check = Parameters<typeof requestLessonCheckConflict>[0];

export const daysLater = (time: number, days: number) => dayjs.unix(time).add(days, 'day').unix();

/** "HH:mm" on the day of a moment. */
export const timeOn = (moment: number, clock: string) =>
  dayjs(`${formatTime(moment, 'YYYY-MM-DD')}T${clock}`).unix();

/** Asks what a rule would clash with some days later. */
function checkOf(class_id: number, rule: LessonRecurrence, days: number): Check {
  const { id, dtstart, lesson_et, teachers = [], classroom, until, byweekday } = rule;
  return {
    class_id,
    lesson_recurrence_id: id,
    support_card_categories: {},
    teacher_ids: idsOf(teachers),
    classroom_id: classroom?.id,
    start_ts: daysLater(dtstart, days),
    end_ts: daysLater(timeOn(dtstart, formatTime(lesson_et, 'HH:mm')), days),
    ...repeatOf({
      ...rule,
      until: until && daysLater(until, days),
      byweekday: byweekday?.map((day) => (day + days) % 7),
    }),
  };
}

/**
 * Whether lessons may go to other times: nothing is in their way there, or the user has seen what
 * is. Those that go along are in nobody's way.
 */
export function useMoving() {
  const { accepts } = useJoining();

  async function accept(checks: Check[], goesAlong: (lesson: Lesson) => boolean) {
    const replies = await Promise.all(checks.map(requestLessonCheckConflict));
    const conflicts = replies.flatMap((reply) => reply.conflicts ?? []);
    return accepts({
      conflicts: conflicts.filter(
        (one) => !('lesson' in one && one.lesson && goesAlong(one.lesson)),
      ),
    });
  }

  return {
    acceptSome(
      lessons: Lesson[],
      timeOf: (lesson: Lesson) => { start_ts: number; end_ts: number },
    ) {
      const checks = lessons.map((one) => ({ lesson_id: one.id, ...timeOf(one) }));
      return accept(checks, ({ id }) => lessons.some((one) => one.id === id));
    },
    /** All lessons of a class, some days later: as far as they repeat, their rules tell where. */
    async acceptAll(class_id: number, days: number) {
      const { lesson_recurrence: rules = [] } = await getLessonRecurrences({ class_id });
      const checks = rules.map((rule) => checkOf(class_id, rule, days));
      return accept(checks, (lesson) => lesson.class?.id === class_id);
    },
  };
}
