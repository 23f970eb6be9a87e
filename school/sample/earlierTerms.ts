/*
 * Gives today's group classes a past of three terms, each a closed class of its own with orders,
 * lessons, sign-ins, refunds and expiry. The timetable of this term must exist already, because
 * every earlier term is its first lesson moved back by whole terms. One function picks the classes
 * and students and the other plays a single term from payment to closing. The school's lessons are
 * swapped for an empty list meanwhile and put together again at the end.
 */
import { DAY } from '../../src/common/time/Day';
import { expire, leftOf, takeFrom, worth } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { terminate } from '../books/handling';
import { refund } from '../books/refund';
import { nextId } from '../common/lists';
import type {
  CardTypeRecord,
  ClassRecord,
  LessonRecord,
  Org,
  School,
  StudentRecord,
} from '../School';
import { closeClass } from '../timetable/closing';
import { dayOf } from '../timetable/lessons';
import { join, leave } from '../timetable/members';
import { planLessons } from '../timetable/plan';
import { lessonsOf } from '../timetable/settle';
import { delayed } from '../timetable/times';
import { during } from './lessons';
import { type Random, randomFrom } from './random';

/**
 * This is the number of weekly slots, not of lessons held: a slot on a holiday is dropped without
 * a substitute.
 */
const LESSONS = 14;
/** In days: the week after the last lesson has none. */
const TERM = 7 * (LESSONS + 1);
/** How many there were before this one. */
const TERMS = 3;
/** What a lesson costs, in fen. */
const PRICE = 15_000;

const REASONS = ['时间冲突', '搬家', '功课太忙', '想换一门课'];

const SEASONS = ['冬', '春', '夏', '秋'];
/** "2027春" */
function seasonOf(time: number) {
  const date = new Date(time * 1000);
  // The month is shifted by one so that December, January and February share the first season:
  // March has getMonth() 2, and 3 / 3 = 1 gives "春".
  return `${date.getFullYear()}${SEASONS[Math.floor(((date.getMonth() + 1) % 12) / 3)]}`;
}

/**
 * What today's classes were in the year before this term. Their students paid term by term, with a card
 * that isn't sold any more.
 */
export function sampleEarlierTerms(school: School, { id: org_id }: Org) {
  const card_type: CardTypeRecord = {
    id: nextId(school, 'cardTypes'),
    org_id,
    name: '学期课卡',
    category: 'class_hour',
    ignore_renew_notify: true,
    deleted: true,
  };
  school.cardTypes.push(card_type);
  const random = randomFrom(org_id);
  // First lessons are looked up now, while the timetable is still whole. The list is also fixed
  // before past classes are added, so these don't get a past themselves.
  const groups = school.classes
    .filter((one) => one.org_id === org_id && one.type === 'group' && !one.closed)
    .filter((one) => !one.appointment_enable)
    .map((like) => ({ like, first: lessonsOf(school, like)[0] }));

  // Every change puts the whole timetable in order, so each class begins with an empty one.
  const { lessons } = school;
  for (let term = -TERMS; term < 0; term++) {
    for (const { like, first } of groups) {
      if (!first) continue;
      // The terms begin 315, 210 and 105 days before this one. Only students who came more than a
      // week before a term are in it, since everybody joins a week ahead; without a known arrival
      // they count as there all along.
      const begins = delayed(first, term * TERM);
      const students = like.members
        .map(({ student }) => student)
        .filter(({ since = 0 }) => since < begins.start_time - 7 * DAY);
      if (!students.length) continue;
      school.lessons = [];
      holdTerm(school, like, begins, students, card_type, random);
      lessons.push(...school.lessons);
    }
  }
  // Cards are ended only after the last term, because a later term may still buy for the same
  // student. Each ends at the time of its last entry, so it needs at least one.
  for (const card of school.cards) {
    if (card.card_type === card_type) terminate(card, { time: card.entries.at(-1)!.time });
  }
  school.lessons = lessons.sort((one, other) => one.start_time - other.start_time);
}

function holdTerm(
  school: School,
  like: ClassRecord,
  first: Pick<LessonRecord, 'start_time' | 'end_time'>,
  students: StudentRecord[],
  card_type: CardTypeRecord,
  { between, chance, pick }: Random,
) {
  const { org_id } = like;
  const staff = school.staff.filter((one) => one.org_id === org_id);
  const by = staff.find(({ roles }) => roles.includes('教务'));
  const advisers = staff.filter(({ roles }) => roles.includes('课程顾问')).slice(0, 3);
  const accounts = school.accounts.filter((one) => one.org_id === org_id);
  // The id, name, price in lessons and members are its own; the rest, such as the list of
  // teachers, is shared with today's class.
  const of: ClassRecord = {
    ...like,
    id: nextId(school, 'classes'),
    name: `${like.name}（${seasonOf(first.start_time)}）`,
    support_card_categories: { class_hour: { count: 1 } },
    members: [],
  };
  school.classes.push(of);

  const spans = Array.from({ length: LESSONS }, (_, week) => delayed(first, 7 * week));
  // Count and price follow the lessons really held: 14 cost 210,000 fen, 13 after one holiday cost
  // 195,000.
  const held = spans.filter((span) => !school.holidays.includes(dayOf(span)));
  const lastTerm = delayed(first, -TERM).start_time;
  const entries = students.map((student) => {
    const { since = 0 } = student;
    const isNew = since > lastTerm; // they pay on the day on which they come
    const time = isNew ? since : delayed(first, -between(1, TERM)).start_time;
    const act = { time, by: pick(advisers) };
    const amount = held.length * PRICE;
    const item = {
      card_type,
      count: held.length,
      origin_amount: amount,
      achievement_type: 'renew' as const,
    };
    const order = placeOrder(school, org_id, student, { cards: [item] }, act);
    pay(school, order, { amount, account: pick(accounts) }, act);
    return { student, card: order.cards[0].card, purchase: order.cards[0].purchase! };
  });
  const joined = delayed(first, -7).start_time;
  const members = join(school, of, entries, joined, { time: joined, by });
  // About one in 25 quits, on the day after a weekly slot, between day 22 and day 57 of the term.
  const quits = members.filter(() => chance(0.04));
  for (const member of quits) {
    const time = delayed(first, 7 * between(3, 8) + 1).start_time;
    leave(school, [member], time, { time, by, note: pick(REASONS) });
  }

  for (const lesson of planLessons(school, of, held)) {
    const act = during(lesson);
    for (const entry of lesson.students) {
      const { purchase } = entries.find(({ student }) => student === entry.student)!;
      entry.signed = !chance(0.07);
      if (!entry.signed) entry.tag = pick(['请假', '旷课']);
      // A leave costs nothing, while missing a lesson without one takes it off the card like
      // attending.
      if (entry.tag === '请假') continue;
      takeFrom(purchase, 1, { type: 'sign', cause: lesson }, act, PRICE);
      entry.opsign_user = act.by;
    }
  }
  // Refunds wait until all lessons are taken off, or too much would be left: with 14 paid and 4
  // taken, 10 go back. They carry the time and the person of the leaving.
  for (const { student, left } of quits) {
    const { purchase } = entries.find((one) => one.student === student)!;
    const count = leftOf(purchase);
    const part = { purchase, count, amount: worth(purchase, count) };
    refund(school, part, { way: 'self', account: pick(accounts) }, left!);
  }
  // The last slot is on day 91 and the next term begins on day 105, so closing on day 103 lies
  // between them. Refunds have to be done before the rest expires.
  const end = { time: delayed(first, TERM - 2).start_time, by };
  for (const { purchase } of entries) {
    purchase.expire_date = dayOf({ start_time: end.time });
    expire(purchase);
  }
  closeClass(school, of, end);
}
