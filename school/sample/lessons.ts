import type { Act } from '../books/Books';
import { now } from '../common/clock';
import type { ClassRecord, LessonRecord, RollCallEntry, School } from '../School';
import { deleteLessons } from '../timetable/plan';
import { addRule } from '../timetable/rules';
import { lessonsOf } from '../timetable/settle';
import { costOf, signIn } from '../timetable/signsBooks';
import { weekdayOf } from '../timetable/times';
import { dayOf, spanOf, timeOf } from './dates';
import { randomFrom } from './random';
import type { Plan } from './timetable';

/** Around today there are lessons on any day, and so much happens in them that none can be missing. */
const NEAR = 7;

/** A class's weekly lessons, but for holidays. The one of this week is its twelfth. */
export function sampleLessons(school: School, of: ClassRecord, plan: Plan) {
  const isOff = (day: number) => Math.abs(day) > NEAR && school.holidays.includes(dayOf(day));
  let begins = plan.day;
  for (let before = 11; before; before -= isOff(begins) ? 0 : 1) begins -= 7;
  const first = spanOf(begins, plan.start, plan.end);
  const byweekday = [weekdayOf(first.start_time)];
  const repeat_count = (plan.day - begins) / 7 + 5;
  addRule(school, of, { ...first, freq: 'WEEKLY', interval: 1, byweekday, repeat_count });

  const off: LessonRecord[] = [];
  for (const [week, lesson] of lessonsOf(school, of).entries()) {
    const day = begins + 7 * week;
    if (isOff(day)) {
      off.push(lesson);
      continue;
    }
    // The same at every start, whatever holidays there were before.
    const { chance, pick } = randomFrom(of.id * 100 + (plan.day - day) / 7);
    const arrange_time = Math.min(timeOf(day - 3, '18:00'), timeOf(-1, '18:00'));
    for (const entry of lesson.students) {
      if (of.appointment_enable) entry.appointment_student = { arrange_time };
      if (day >= 0) continue;
      if (chance(0.06)) entry.tag = pick(['请假', '请假', '旷课']);
      else signed(school, lesson, entry);
    }
  }
  if (off.length) deleteLessons(school, off);
}

/** Nothing lies later than now, at whatever hour the school is made up. */
export const soFar = (time: number) => Math.min(time, now());

/** What the teacher does during a lesson, or before it if it is still to come. */
export const during = ({ start_time, teachers: [by] }: LessonRecord): Act => ({
  time: soFar(start_time),
  by,
});

export function signed(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  signIn(school, lesson, entry, costOf(school, lesson, entry), during(lesson));
  return entry;
}
