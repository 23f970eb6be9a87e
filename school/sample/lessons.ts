import { nextId } from '../lists';
import type { ClassRecord, LessonRecord, RollCallEntry, School } from '../School';
import { costOf } from '../signsBooks';
import { timeOf } from './dates';
import type { Random } from './random';
import type { Plan } from './timetable';

/** A class's weekly lessons. The one of this week is its twelfth. */
export function sampleLessons(school: School, of: ClassRecord, plan: Plan, random: Random) {
  for (let week = -11; week <= 4; week++) {
    const day = plan.day + 7 * week;
    const lesson: LessonRecord = {
      id: nextId(school.lessons),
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
      removed: [],
    };
    lesson.students = of.members.map(({ student, card }): RollCallEntry => {
      const entry = { student, card, ...(of.appointment_enable && { appointment_student: {} }) };
      if (day >= 0) return entry;
      if (random.chance(0.06)) return { ...entry, tag: random.pick(['请假', '请假', '旷课']) };
      return signed(school, lesson, entry);
    });
    school.lessons.push(lesson);
  }
}

const booking = (day: number) => (day < 0 ? 'finished' : day < 8 ? 'in_progress' : 'not_started');

/** As it is after a sign that is long over: the card's balance is what was left. */
export const signed = (school: School, lesson: LessonRecord, entry: RollCallEntry) => ({
  ...entry,
  signed: true,
  opsign_user: lesson.teachers[0],
  used_count: costOf(school, lesson, entry),
});
