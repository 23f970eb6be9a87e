import { nextId } from '../lists';
import type { CardRecord, ClassRecord, Org, School } from '../School';
import { sampleCard } from './cards';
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
  let placed = 0;
  let id = school.classes.flatMap(({ members }) => members).length;

  const member = (name: string) => {
    const student = pupils[placed++ % pupils.length];
    const key = `${student.id} ${name}`;
    const card =
      cards.get(key) ?? sampleCard(school, student, named(school.cardTypes, name), random);
    cards.set(key, card);
    return { id: ++id, student, card, join_time: timeOf(-80) };
  };

  for (let round = 1; placed < pupils.length; round++) {
    for (const plan of plans) {
      const { card, category = 'class_hour' } = courses.find(({ name }) => name === plan.course)!;
      const teacher = (name = '') => staff.filter((_, i) => i === teachers.indexOf(name));
      const record: ClassRecord = {
        id: nextId(school.classes),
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
        members: Array.from({ length: Math.min(plan.students ?? 1, pupils.length) }, () =>
          member(card),
        ),
      };
      school.classes.push(record);
      sampleLessons(school, record, plan, random);
    }
  }
}
