/*
 * Gives one class of the sample school a known timetable, so that tests can tell exactly which
 * lessons a request touched. The class loses its old lessons and rules before the new daily rule
 * is added, as the places in `lessons` would otherwise not be those of the new rule. `changed`
 * then turns rows into a string to compare: 2, 5 and 8 tested for being above 4 give "011".
 */
import { actOf } from '../school/books/act';
import { inDays } from '../school/common/clock';
import type { School } from '../school/School';
import { deleteLessons } from '../school/timetable/plan';
import { addRule } from '../school/timetable/rules';
import { isHeld, lessonsOf } from '../school/timetable/settle';
import { signIn } from '../school/timetable/signsBooks';
import { spanOn } from '../school/timetable/times';

/** A class with ten lessons to come, day by day. The fourth and the eighth are signed already. */
export function tenLessons(school: School, { endless = false } = {}) {
  // The `!` relies on the sample having such a class: more than two members and no lesson held
  // yet.
  const of = school.classes.find(
    (one) => one.org_id === 3 && one.members.length > 2 && !lessonsOf(school, one).some(isHeld),
  )!;
  deleteLessons(school, lessonsOf(school, of));
  school.rules = school.rules.filter((rule) => rule.class !== of);
  const first = spanOn(inDays(1), '06:00', '06:30');
  const times = { ...first, freq: 'DAILY', interval: 1 } as const;
  addRule(school, of, { ...times, repeat_count: endless ? undefined : 10 });
  const lessons = lessonsOf(school, of);
  // Places count from 0, so 3 and 7 are the fourth and the eighth lesson.
  for (const place of [3, 7])
    signIn(school, lessons[place], lessons[place].students[0], 1, actOf());

  const [teacher] = school.staff.filter((one) => one.org_id === 3 && one !== of.teachers[0]);
  // `lesson_id` is the third lesson, the one just before a signed one. `teacher` is anyone but the
  // first teacher of the class.
  return { of, lessons, lesson_id: lessons[2].id, teacher };
}

/** A digit for each lesson: 1 has changed. */
export const changed = <Row>(rows: Row[], isNew: (row: Row) => boolean) =>
  rows.map((row) => Number(isNew(row))).join('');
