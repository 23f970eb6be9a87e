/*
 * Adds stories to a sample school by running its own book and timetable functions on cards,
 * classes and lessons that it already has. Everything is looked up in the school handed in and
 * changed in place, so students, card types, staff and timetable have to be there first. Days
 * count from today, negative ones lying in the past. Where a lookup is followed by "if", a missing
 * card or class just skips the story; those marked "!" must succeed.
 */
import type { CardItem } from '../books/Books';
import { left, leftOf, purchasesOf, worth } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { deduct, give } from '../books/handling';
import { takeLeave } from '../books/leaves';
import { moveInto } from '../books/move';
import { refund } from '../books/refund';
import type { School } from '../School';
import { invite } from '../timetable/guests';
import { placeOf } from '../timetable/lessons';
import { lessonsOf } from '../timetable/settle';
import { dayOf, timeOf } from './dates';
import { signed } from './lessons';
import { lessonOn } from './stories';

/**
 * A card on which everything has happened that can happen to one: a student of the sample campus
 * has bought twice, got a gift, took something over from a friend, and gave a part back.
 */
export function cardWithHistory(school: School) {
  const card_type = school.cardTypes.find(
    ({ org_id, name }) => org_id === 3 && name === '书法课卡',
  )!;
  const students = school.students.filter(
    ({ org_id, new_status }) => org_id === 3 && new_status === 'in_progress',
  );
  const same = school.cards.filter((one) => one.card_type === card_type);
  const holders = new Set(same.map(({ student }) => student));
  // Whoever has a card of this type is left out, so that nothing else gets mixed into the story.
  // Of the rest the last one becomes the student and the one before the friend.
  const [student, friend] = students.filter((one) => !holders.has(one)).toReversed();
  const by = school.staff.find((one) => one.org_id === 3 && one.roles.includes('课程顾问'));
  const account = school.accounts.find(({ org_id }) => org_id === 3);
  const on = (day: number, note?: string) => ({ time: timeOf(day, '16:20'), by, note });

  const buy = (day: number, who = student, item: Partial<CardItem> = {}) => {
    const wanted: CardItem = {
      card_type,
      count: 10,
      origin_amount: 160_000,
      achievement_type: 'renew',
      ...item,
    };
    const order = placeOrder(school, 3, who, { cards: [wanted] }, on(day));
    // The whole price is paid at the moment of the order, overrides included: 696,000 for the 48
    // lessons, 160,000 for a plain call.
    pay(school, order, { amount: wanted.origin_amount, account }, on(day));
    return order.cards[0].purchase!;
  };

  buy(-80, student, { used_count: 10 });
  const bought = buy(-60, student, {
    count: 48,
    used_count: 4,
    origin_amount: 696_000,
    expire_date: dayOf(305),
    free_leaves: 4,
  });
  // By the counts passed here, the second purchase starts with 48 - 4 = 44 lessons, and the card
  // ends with 44 - 14.5 + 3 - 2 + 10 = 40.5.
  const { card } = bought;
  deduct(school, card, 14.5, on(-40, '集训营'));
  give(school, card, { count: 3, expire_date: dayOf(120) }, on(-30, '转介绍赠课'));

  const part = (purchase = bought, count = 2) => ({
    purchase,
    count,
    amount: worth(purchase, count),
  });
  refund(school, part(), { way: 'self', account }, on(-20, '少上一期集训'));
  const given = buy(-50, friend);
  const moved = part(given, leftOf(given));
  // The 10 repeats the default count in buy, so the two have to change together. The worth of what
  // the friend gives up becomes the price on this side.
  const item = { card_type, card, count: 10, origin_amount: moved.amount };
  moveInto(school, { org_id: 3, student }, { cards: [item] }, [moved], on(-10, '搬家转让'));
}

/** What some students had besides their lessons: of which course, so many days ago. */
const EXTRA: [days: number, card: string, count: number, note: string][] = [
  [73, '钢琴课卡', 1, '考级加练'],
  [66, '创意美术课卡', 2, '画展布展课'],
  [52, '声乐课卡', 1, '演出排练'],
  [45, '篮球体能课卡', 2, '周末友谊赛'],
  [31, '少儿编程年卡', 1.5, '比赛集训'],
  [24, '书法课卡', 1, '考级加练'],
  [17, '声乐课卡', 1, '演出排练'],
  [8, '少儿编程年卡', 1.5, '比赛集训'],
];

export function extraLessons(school: School) {
  const by = school.staff.find((one) => one.org_id === 3 && one.roles.includes('教务'));
  for (const [days, name, count, note] of EXTRA) {
    // The bar rises towards today: 73 days ago more than 2.7 must be left, 8 days ago more than
    // 9.2. It is checked anew for each extra, and one without a fitting card is dropped.
    const card = school.cards.findLast(
      (one) => one.org_id === 3 && one.card_type.name === name && left(one) > 10 - days / 10,
    );
    if (card) deduct(school, card, count, { time: timeOf(-days, '19:10'), by, note });
  }
}

/** Somebody may miss some lessons at no cost, and has. */
export function leavesAtNoCost(school: School) {
  const of = school.classes.find((one) => one.org_id === 3 && one.name === '钢琴一对一(启蒙)');
  const [member] = of?.members ?? [];
  if (!of || !member?.card) return;
  const { card, student } = member;
  // The allowance has to be on the purchase before takeLeave runs for the lessons below.
  purchasesOf(card)[0].free_leaves = 4;
  for (const lesson of lessonsOf(school, of)) {
    if (placeOf(lesson, student)?.tag === '请假') takeLeave(card, lesson);
  }
}

/** Somebody plays badminton, and pays the courts with stored value. */
export function bookedCourts(school: School) {
  const card = school.cards.findLast(
    ({ org_id, card_type }) => org_id === 3 && card_type.category === 'fee',
  );
  if (!card) return;
  for (const [day, item_descs] of [
    [-12, ['1号场 19:00-20:00']],
    [-5, ['1号场 19:00-20:00', '2号场 19:00-20:00']],
  ] as const) {
    // Each court takes 30 off the card, so the first day costs 30 and the second 60.
    const booked = deduct(school, card, 30 * item_descs.length, { time: timeOf(day, '09:12') });
    booked.booking = { venue_name: '羽毛球馆', item_descs: [...item_descs] };
  }
}

/** Somebody has booked a match of a class that isn't theirs. */
export function bookedMatch(school: School) {
  const match = lessonOn(school, -6, '篮球对抗赛');
  const training = lessonOn(school, -6, '篮球体能基础班');
  // Only somebody who has no place in the match yet can be its guest.
  const { student, card } = training.students.find((one) => !placeOf(match, one.student))!;
  const arrange_time = timeOf(-8, '18:20');
  const guest = { student, card, appointment_student: { arrange_time } };
  const [entry] = invite(match, [guest], arrange_time);
  signed(school, match, entry);
}
