import type { Act } from '../books/Books';
import { nextId } from '../common/lists';
import type { CardRecord, ClassRecord, Org, School } from '../School';
import { join } from '../timetable/members';
import { settle } from '../timetable/settle';
import { renewCard, sampleCard } from './cards';
import { timeOf } from './dates';
import { sampleLessons } from './lessons';
import { teachers } from './names';
import type { Random } from './random';
import { courses, type Plan } from './timetable';

const COUNTS = { class_hour: 1, fee: 80, duration: undefined };

/** The classes of the timetable with their lessons; over again until every student has a place. */
export function sampleClasses(school: School, { id: org_id }: Org, plans: Plan[], random: Random) {
  const own = <Row extends { org_id: number }>(rows: Row[]) =>
    rows.filter((row) => row.org_id === org_id);
  const named = <Row extends { org_id: number; name: string }>(rows: Row[], name: string) =>
    own(rows).find((row) => row.name === name)!;
  const staff = own(school.staff);
  const pupils = own(school.students).filter(({ new_status }) => new_status === 'in_progress');
  const cards = new Map<string, CardRecord>();
  const enrolled: Act = {
    time: timeOf(-80),
    by: staff.find(({ roles }) => roles.includes('教务')),
  };
  let placed = 0;

  const pupil = (name: string) => {
    const student = pupils[placed++ % pupils.length];
    const key = `${student.id} ${name}`;
    const known = cards.get(key);
    const card = known
      ? renewCard(school, known)
      : sampleCard(school, student, named(school.cardTypes, name), random);
    cards.set(key, card);
    return { student, card };
  };

  // Every change puts the whole timetable in order, so each class begins with an empty one.
  const { lessons } = school;
  for (let round = 1; placed < pupils.length; round++) {
    for (const plan of plans) {
      const { card, category = 'class_hour' } = courses.find(({ name }) => name === plan.course)!;
      const teacher = (name = '') => staff.filter((_, i) => i === teachers.indexOf(name));
      const record: ClassRecord = {
        id: nextId(school, 'classes'),
        org_id,
        name: round > 1 ? `${plan.name}(${round})` : plan.name,
        type: plan.students === undefined ? '1v1' : 'group',
        course: named(school.courses, plan.course),
        classroom: named(school.classrooms, plan.room),
        teachers: teacher(plan.teacher),
        assistants: teacher(plan.assistant),
        max_student_count: plan.max ?? 0,
        appointment_enable: plan.bookable,
        support_card_categories: { [category]: { count: COUNTS[category] } },
        members: [],
      };
      school.classes.push(record);
      school.lessons = [];
      const count = Math.min(plan.students ?? 1, pupils.length);
      const entries = Array.from({ length: count }, () => pupil(card));
      join(school, record, entries, enrolled.time, enrolled);
      sampleLessons(school, record, plan, random);
      lessons.push(...school.lessons);
    }
  }
  school.lessons = lessons;
  settle(school);
}
