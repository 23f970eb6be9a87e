import { nextId } from '../lists';
import type { ClassRecord, LessonRecord, RollCallEntry, School } from '../School';
import { timeOf } from './dates';
import type { Random } from './random';
import type { Plan } from './timetable';

/** A class's weekly lessons. The one of this week is its twelfth. */
export function sampleLessons({ lessons }: School, of: ClassRecord, plan: Plan, random: Random) {
  for (let week = -11; week <= 4; week++) {
    const day = plan.day + 7 * week;
    const lesson: LessonRecord = {
      id: nextId(lessons),
      org_id: of.org_id,
      type: 'normal',
      class: of,
      lesson_no: week + 12,
      start_time: timeOf(day, plan.start),
      end_time: timeOf(day, plan.end),
      classroom: of.classroom,
      teachers: [...of.teachers],
      assistants: [...of.assistants],
      support_card_categories: structuredClone(of.support_card_categories),
      appointment_status: of.appointment_enable ? booking(day) : '',
      students: [],
    };
    const signed = signedIn(lesson);
    lesson.students = of.members.map(({ student, card }): RollCallEntry => {
      const entry = { student, card, ...(of.appointment_enable && { appointment_student: {} }) };
      if (day >= 0) return entry;
      if (random.chance(0.06)) return { ...entry, tag: random.pick(['请假', '请假', '旷课']) };
      return { ...entry, ...signed };
    });
    lessons.push(lesson);
  }
}

const booking = (day: number) => (day < 0 ? 'finished' : day < 8 ? 'in_progress' : 'not_started');

/** What a sign leaves on the roll call of a lesson. */
export function signedIn({ teachers, support_card_categories = {} }: LessonRecord) {
  const [{ count = 1 } = {}] = Object.values(support_card_categories);
  return { signed: true, opsign_user: teachers[0], used_count: count };
}
