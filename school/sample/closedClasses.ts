/*
 * Makes up classes that ended some weeks ago, with their cards, lessons, closing and a few
 * refunds. Each borrows its course, classroom and teachers from a class of the same course, so the
 * running classes must exist already. The steps follow the calendar: students buy a card, join and
 * have their lessons, then the class closes. After that their status as former students is put
 * back, and at most two of them are refunded.
 */
import type { Act } from '../books/Books';
import { inTurn, leftOf, worth } from '../books/card';
import { refund } from '../books/refund';
import { nextId } from '../common/lists';
import type { CardRecord, ClassRecord, Org, School } from '../School';
import { closeClass } from '../timetable/closing';
import { join } from '../timetable/members';
import { buy } from './cards';
import { timeOf } from './dates';
import { sampleLessons } from './lessons';
import { randomFrom } from './random';
import { courses } from './timetable';

/** How many days ago each was closed, the first one first. Its lessons ended a week before. */
const CLOSED = [
  { name: '篮球集训营', course: '篮球', days: 70, students: 6 },
  { name: '水彩写生营', course: '创意美术', days: 64, students: 6 },
  { name: '书法考级冲刺一对一', course: '书法', days: 33 },
  { name: '硬笔书法二年级班', course: '书法', days: 31, students: 5 },
  { name: '图形化入门班', course: '少儿编程', days: 25, students: 4 },
];

/** Classes that are over. Whoever was in them has left the school since. */
export function sampleClosedClasses(school: School, { id: org_id }: Org) {
  // The list is made once, before joining changes anybody's status. Each class takes its students
  // from the front, so the first one is in all of them.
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
    // For the class closed 70 days ago, the cards are bought on day -212, everybody joins on day
    // -210, and the end comes on day -70.
    const first = timeOf(-days - 140);
    const random = randomFrom(days);
    // These are copies because the student objects themselves change below. They are cut from the
    // same list in the same order as members, so one index fits both.
    const left = former.slice(0, students ?? 1).map((one) => ({ ...one }));
    const members = former.slice(0, students ?? 1).map((student) => {
      const card = buy(school, student, typeFor(school, record), random, {
        day: -days - 142,
        wanted: 24,
      });
      return { student, card };
    });
    join(school, record, members, first, { time: first, by });
    const plan = { name, course, teacher: '', room: '', day: -days - 35 };
    sampleLessons(school, record, { ...plan, start: '09:00', end: '10:00' });
    const end = { time: timeOf(-days, '18:05'), by };
    closeClass(school, record, end);
    for (const [place, { new_status, gone }] of left.entries()) {
      Object.assign(members[place].student, { new_status, gone }); // the class has brought them back
    }
    for (const { card } of members.slice(0, 2)) payBack(school, card, end);
  }
}

/** What is sold for a class's course. */
function typeFor({ cardTypes }: School, { org_id, course }: ClassRecord) {
  const { card } = courses.find(({ name }) => name === course?.name)!;
  return cardTypes.find((one) => one.org_id === org_id && one.name === card)!;
}

/** Some have asked for what was left. */
function payBack(school: School, card: CardRecord, act: Act) {
  // This needs purchases with an order that was paid, as buy makes them: the money goes back to
  // the account that took it in. What is left is read right before each refund.
  for (const purchase of inTurn(card)) {
    const { account } = purchase.order!.payments[0];
    const count = leftOf(purchase);
    refund(
      school,
      { purchase, count, amount: worth(purchase, count) },
      { way: 'self', account },
      act,
    );
  }
}
