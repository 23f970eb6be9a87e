import { nextId } from '../common/lists';
import type { ClassRecord, Org, School } from '../School';
import { closeClass } from '../timetable/closing';
import { join } from '../timetable/members';
import { timeOf } from './dates';
import { sampleLessons } from './lessons';
import { randomFrom } from './random';

/** How many days ago each was closed. Its lessons ended a week before. */
const CLOSED = [
  { name: '图形化周日班', course: '少儿编程', days: 25, students: 4 },
  { name: '硬笔书法二年级班', course: '书法', days: 31, students: 5 },
  { name: '书法考级冲刺一对一', course: '书法', days: 33 },
  { name: '国庆水彩营', course: '创意美术', days: 64, students: 6 },
  { name: '暑期篮球营', course: '篮球', days: 70, students: 6 },
];

/** Classes that are over. Whoever was in them has left the school since. */
export function sampleClosedClasses(school: School, { id: org_id }: Org) {
  const former = school.students.filter(
    (one) => one.org_id === org_id && one.new_status === 'history',
  );
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('教务'));
  for (const { name, course, days, students } of CLOSED) {
    const like = school.classes.find(
      (one) => one.org_id === org_id && one.course?.name === course,
    )!;
    const record: ClassRecord = {
      id: nextId(school, 'classes'),
      org_id,
      name,
      type: students ? 'group' : '1v1',
      course: like.course,
      classroom: like.classroom,
      teachers: like.teachers,
      assistants: [],
      support_card_categories: like.support_card_categories,
      members: [],
    };
    school.classes.push(record);
    const first = timeOf(-days - 120);
    const members = former.slice(0, students ?? 1).map((student) => ({ student }));
    join(school, record, members, first, { time: first, by });
    const plan = { name, course, teacher: '', room: '', day: -days - 35 };
    sampleLessons(school, record, { ...plan, start: '09:00', end: '10:00' }, randomFrom(days));
    closeClass(school, record, { time: timeOf(-days, '18:05'), by });
  }
}
