import type { Act } from '../books/Books';
import type { ClassRecord, LessonRecord, RollCallEntry, School } from '../School';
import { addRule } from '../timetable/rules';
import { lessonsOf } from '../timetable/settle';
import { costOf, signIn } from '../timetable/signsBooks';
import { weekdayOf } from '../timetable/times';
import { spanOf, timeOf } from './dates';
import type { Random } from './random';
import type { Plan } from './timetable';

/** A class's weekly lessons. The one of this week is its twelfth. */
export function sampleLessons(school: School, of: ClassRecord, plan: Plan, random: Random) {
  const first = spanOf(plan.day - 11 * 7, plan.start, plan.end);
  const byweekday = [weekdayOf(first.start_time)];
  addRule(school, of, { ...first, freq: 'WEEKLY', interval: 1, byweekday, repeat_count: 16 });
  for (const [week, lesson] of lessonsOf(school, of).entries()) {
    const day = plan.day + 7 * (week - 11);
    const arrange_time = Math.min(timeOf(day - 3, '18:00'), timeOf(-1, '18:00'));
    for (const entry of lesson.students) {
      if (of.appointment_enable) entry.appointment_student = { arrange_time };
      if (day >= 0) continue;
      if (random.chance(0.06)) entry.tag = random.pick(['请假', '请假', '旷课']);
      else signed(school, lesson, entry);
    }
  }
}

/** What the teacher does during a lesson. */
export const during = ({ start_time, teachers: [by] }: LessonRecord): Act => ({
  time: start_time,
  by,
});

export function signed(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  signIn(school, lesson, entry, costOf(school, lesson, entry), during(lesson));
  return entry;
}
