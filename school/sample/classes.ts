import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { nextId } from '../common/lists';
import type { CardRecord, ClassRecord, Org, School } from '../School';
import { join } from '../timetable/members';
import { settle } from '../timetable/settle';
import { FIRST_DAY, renewCard, sampleCard } from './cards';
import { timeOf } from './dates';
import { sampleLessons } from './lessons';
import { teachers } from './names';
import type { Random } from './random';
import { courses, type Plan } from './timetable';

/** Whose places newcomers have. */
const NEW = [6, 7];

interface Seat {
  card: string;
  renews: boolean;
  isNew: boolean;
}

/** When a student came to the school, if it had books by then. They come all the year round. */
function arrival(place: number, isNew: boolean, renews: boolean) {
  const day = isNew ? -14 - ((place * 52) % 85) : FIRST_DAY - 1 - ((place * 93) % 301);
  if (isNew || (renews && place % 2)) return timeOf(day, '15:20');
}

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
  const by = staff.find(({ roles }) => roles.includes('教务'));
  let placed = 0;

  /** The next student joins a class. Larger ones have taken in somebody in the middle of this term. */
  const enter = (of: ClassRecord, { card: name, renews, isNew }: Seat) => {
    const student = pupils[placed++ % pupils.length];
    if (placed <= pupils.length) student.since = arrival(placed, isNew, renews);
    const key = `${student.id} ${name}`;
    const known = cards.get(key);
    const card = known
      ? renewCard(school, known, random)
      : sampleCard(school, student, named(school.cardTypes, name), random, renews);
    cards.set(key, card);
    const { since = 0 } = student;
    const from = Math.max(dayjs.unix(since).endOf('day').unix() + 1, timeOf(FIRST_DAY + 1));
    const time = Math.max(since, timeOf(random.between(-130, FIRST_DAY), '14:30'));
    join(school, of, [{ student, card }], from, { time, by });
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
      for (let place = 0; place < count; place++) {
        enter(record, {
          card,
          renews: plan.day > 0 || org_id !== 3, // stories tell what today's students have left
          isNew: count > 11 && NEW.includes(place),
        });
      }
      sampleLessons(school, record, plan);
      lessons.push(...school.lessons);
    }
  }
  school.lessons = lessons;
  settle(school);
}
