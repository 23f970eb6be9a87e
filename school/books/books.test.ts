/*
 * Plays orders, refunds, moves and expiry through on a school with empty books, calling the
 * functions of the books directly, and compares what they work out with sums done by hand.
 * `campus` gives each of those tests a student, an account and lessons of one campus. Amounts go
 * in as fen, while `position` gives yuan and checks the balance on the way. Dates are relative to
 * today; to let days pass, a test sets `closed_until` back and runs closeDays, which catches up
 * from there.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance, positionOf } from '../../test/expectBalance';
import type { LessonRecord } from '../School';
import { dayOf, timeOf } from '../sample/dates';
import { sampleSchool } from '../sample/sampleSchool';
import { signIn } from '../timetable/signsBooks';
import { actOf } from './act';
import { cancelOrder, paybacksOf } from './cancel';
import { endOf, lastDay, left, leftOf, take, tuitionOf, undo } from './card';
import { remainOf } from './cards';
import { changeOrder } from './change';
import { closeDays, deadlineOf } from './closeDays';
import { changeEnd, changeStart } from './days';
import { pay, placeOrder } from './enrol';
import { earnedOf, flowOf } from './figures';
import { handOut, stockOf } from './goods';
import { adjust, extend, give } from './handling';
import { freeLeaves, takeLeave } from './leaves';
import { balanceOf, payOut, waysBack } from './money';
import { moveCampus, moveInto } from './move';
import { dueOf, inArrear, waitingOf } from './order';
import { momentsOf } from './periods';
import { cancelRefund, refund } from './refund';

// One test fakes the date. Undoing it here also works when that test fails halfway.
afterEach(() => {
  vi.useRealTimers();
});

/** A student of the sample campus, who may buy class hours for 150 yuan each. */
function campus() {
  const school = emptyBooks();
  const student = school.students.find(({ org_id }) => org_id === 3)!;
  const [account] = school.accounts.filter(({ org_id }) => org_id === 3);
  const typeNamed = (name: string) =>
    school.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;
  // The gift adds hours but no price: `hours(10, 2)` is 12 hours for 150,000 fen.
  const hours = (count: number, free_count = 0, name = '口才课卡') => ({
    card_type: typeNamed(name),
    count,
    free_count,
    origin_amount: count * 15_000,
  });
  const act = actOf(school.staff[0]);
  const lessons = school.lessons.filter(({ org_id }) => org_id === 3);
  /** In yuan, without what is zero. */
  const position = () => {
    expectBalance(school);
    // As zeros are dropped, a `toEqual` on the result also says that the places it doesn't name
    // are at zero. `toMatchObject` says nothing about them.
    const yuan = Object.entries(positionOf(school)).map(([name, fen]) => [name, fen / 100]);
    return Object.fromEntries(yuan.filter(([, amount]) => amount));
  };
  return { school, student, account, hours, act, lessons, position };
}

test('an order from its first part payment to its cancellation', () => {
  const { school, student, account, hours, act, lessons, position } = campus();
  const [dress] = school.sundries;
  const sundries = { items: [{ instance: dress, count: 2 }], origin_amount: 10_000 };
  const order = placeOrder(school, 3, student, { cards: [hours(10, 2)], sundries }, act);
  // 150,000 fen for the hours and 10,000 for the goods. Before the first payment there is no card,
  // and the order doesn't count as in arrears.
  expect([dueOf(order), inArrear(order), school.cards]).toEqual([160_000, false, []]);

  pay(school, order, { amount: 60_000, account }, act);
  // A part payment is enough to hand over the whole card: the 600 paid and the 1000 owed stand
  // against 1500 of tuition and 100 of goods.
  expect(position()).toEqual({ cash: 600, arrears: 1000, tuition: 1500, goods: 100 });
  const [{ card, purchase }] = order.cards;
  expect(remainOf(card!)).toBe('剩余12课时');

  for (const cause of lessons.slice(0, 3)) take(card!, 1, { type: 'sign', cause }, act);
  undo(card!, lessons[0], act);
  // Two of three lessons remain, at 150 each. The paid hours are used before the gift, so a lesson
  // is worth 1500 / 10 and not 1500 / 12.
  expect(position()).toMatchObject({ tuition: 1200, earned: 300 });

  const part = { purchase: purchase!, count: 4, amount: 50_000 };
  const way = { way: 'wallet' as const };
  // Nothing is refunded while the order still owes money, so the rest has to be paid first.
  expect(() => refund(school, part, way, act)).toThrow('欠费');
  pay(school, order, { amount: 100_000, account }, act);
  const given = refund(school, part, way, act);
  // The 4 hours are worth 600. Of that 500 goes to the wallet and the other 100 is kept as a
  // charge, which is earned: 300 + 100.
  expect(position()).toEqual({ cash: 1600, wallets: 500, tuition: 600, earned: 400, goods: 100 });
  cancelRefund(school, given, act);
  expect(position()).toEqual({ cash: 1600, tuition: 1200, earned: 300, goods: 100 });
  refund(school, part, way, act);

  handOut(school, order, [{ instance: dress, count: 1 }], act);
  // One of the two goods is still waiting. The stock started at nothing, and handing out may take
  // it below zero.
  expect([stockOf(school, dress), waitingOf(order)]).toEqual([-1, [{ instance: dress, count: 1 }]]);

  // What was used or refunded stays paid: 1600 less 300, 500 and a charge of 100.
  const paybacks = paybacksOf(order);
  // The 700 that can go back are spread over the payments from the first one on: all 600 of it,
  // then 100 of the second.
  expect(paybacks.map(({ amount }) => amount)).toEqual([60_000, 10_000]);
  // Only the first payment is given a way back. The second has none, so its part is struck from
  // the payment itself.
  const ways = new Map([[paybacks[0].payment, { way: 'self' as const, account }]]);
  cancelOrder(school, order, { ways, returned: [{ instance: dress, count: 1 }] }, act);
  // 600 were paid out and 100 struck, which leaves 900 of 1600. The 500 from the refund stay on
  // the wallet, and 400 stay earned.
  expect(position()).toEqual({ cash: 900, wallets: 500, earned: 400 });
  expect([left(card!), stockOf(school, dress), waitingOf(order)]).toEqual([0, 0, []]);
  // A part of the second payment was struck instead of paid back: it never came in.
  expect(flowOf(school.payments)).toEqual({ income: 150_000, expense: -60_000 });

  payOut(school, student, 50_000, account, act);
  expect(position()).toEqual({ cash: 400, earned: 400 });
});

test('lessons that the card owed are paid by the next purchase, each at its price', () => {
  const { school, student, account, hours, act, lessons, position } = campus();
  const buy = (count: number) => {
    const order = placeOrder(school, 3, student, { cards: [hours(count)] }, act);
    pay(school, order, { amount: dueOf(order), account }, act);
    return order.cards[0];
  };
  const { card, purchase } = buy(2);
  for (const cause of lessons.slice(0, 4)) take(card!, 1, { type: 'sign', cause }, act);
  // Four lessons on two hours: only the two that were paid are earned, and the other two are owed
  // at no value yet.
  expect([remainOf(card!), position()]).toEqual(['欠2课时', { cash: 300, earned: 300 }]);
  const second = buy(10);
  expect(second.card).toBe(card);
  // The debt is settled first, so 8 of 10 hours remain, and the two owed lessons are now earned at
  // the price of the new purchase.
  expect([left(card!), position()]).toEqual([8, { cash: 1800, tuition: 1200, earned: 600 }]);
  undo(card!, lessons[0], act);
  // The hour goes back to the purchase that paid for that lesson, with its 15,000 fen, and not to
  // the newer one.
  expect([leftOf(purchase!), tuitionOf(purchase!), leftOf(second.purchase!)]).toEqual([
    1, 15_000, 8,
  ]);
});

test('what has expired is gone, but not for a lesson that took place before', () => {
  const { school, student, account, hours, act, lessons, position } = campus();
  const ended = { ...hours(5), expire_date: dayOf(-2) };
  const order = placeOrder(school, 3, student, { cards: [ended] }, act);
  pay(school, order, { amount: 75_000, account }, act);
  const [{ card, purchase }] = order.cards;
  // Puts the books back to the midnight at which the last valid day begins, so that closeDays
  // still has to see to its end.
  school.closed_until = timeOf(-2);
  closeDays(school);
  expect([remainOf(card!), position()]).toEqual([
    `剩余0课时，已于${dayOf(-2)}到期`,
    { cash: 750, earned: 750 },
  ]);
  const sign = (lesson: LessonRecord) => signIn(school, lesson, { student, card }, 1, act);
  sign(lessons.findLast(({ end_time }) => end_time < timeOf(-1))!);
  // The lesson took place by the last valid day but is signed only now. It takes one of the
  // expired hours back: 150 move from expired to signed, and the card still has nothing left.
  expect([left(card!), earnedOf([card!])]).toMatchObject([0, { sign: 15_000, expire: 60_000 }]);
  // This lesson is after the end, so the expired hours can't pay for it and the card owes it.
  sign(lessons.find(({ start_time }) => start_time > timeOf(0))!);
  expect(remainOf(card!)).toContain('欠1课时');
  sign(lessons.find(({ end_time }) => end_time < timeOf(-2))!);
  expect(remainOf(card!)).toContain('欠1课时'); // what has expired pays no later lesson
  changeEnd(purchase!, undefined, act);
  // Without an end the purchase pays for all three lessons, the owed one included: 5 - 3 = 2 hours
  // are left, worth 300.
  expect([remainOf(card!), position()]).toEqual([
    '剩余2课时',
    { cash: 750, tuition: 300, earned: 450 },
  ]);
});

test('cards last longer by the days of a pause, with what has expired since', () => {
  const { school, student, account, hours, act } = campus();
  // Three purchases of 5 hours with ends of their own, and one of 8 days, which from day -9 on
  // last until day -2.
  const ends = { 口才课卡: [-12, -2, 5], 舞蹈季卡: [-2] };
  const cards = Object.entries(ends).map(([name, days]) => {
    const bought = days.map((day) => ({
      ...hours(name === '舞蹈季卡' ? 8 : 5, 0, name),
      start_date: dayOf(-9),
      expire_date: dayOf(day),
    }));
    const order = placeOrder(school, 3, student, { cards: bought }, act);
    pay(school, order, { amount: dueOf(order), account }, act);
    return school.cards.find((one) => one.card_type.name === name)!;
  });
  school.closed_until = timeOf(-12);
  closeDays(school);
  expect(cards.map(lastDay)).toEqual([dayOf(5), dayOf(-2)]);
  // A pause of -1 days must change nothing. Only the 7 show in the result: the end on day 5
  // becomes day 12, not day 11.
  for (const days of [-1, 7]) {
    for (const card of school.cards) extend(card, days, dayOf(-10), act);
  }
  // Of the hours, those that ended before the pause stay gone; the days go on from today.
  expect(cards.map((card) => [left(card), lastDay(card)])).toEqual([
    [10, dayOf(12)],
    [7, dayOf(6)],
  ]);
  expectBalance(school);
});

test.each(['口才课卡', '舞蹈季卡'])(
  '%s ends when it would have without what was given back',
  (name) => {
    const { school, student, account, hours, act } = campus();
    const buy = (from: number, until: number) => {
      const days = { start_date: dayOf(from), expire_date: dayOf(until) };
      const order = placeOrder(
        school,
        3,
        student,
        { cards: [{ ...hours(5, 0, name), ...days }] },
        act,
      );
      pay(school, order, { amount: dueOf(order), account }, act);
      return order;
    };
    const [{ card }] = buy(-9, -5).cards;
    // Two later purchases are given back in different ways, one cancelled and one refunded in
    // full. Neither may leave its end on day 5 behind, so day -5 of the first one still counts.
    cancelOrder(school, buy(1, 5), {}, act);
    const [{ purchase }] = buy(1, 5).cards;
    refund(school, { purchase: purchase!, count: 5, amount: 75_000 }, { way: 'wallet' }, act);
    school.closed_until = timeOf(-9);
    closeDays(school);
    expect([left(card!), lastDay(card!)]).toEqual([0, dayOf(-5)]);
  },
);

test('days pass one purchase after the other, and not between them', () => {
  const { school, student, account, hours, act, lessons, position } = campus();
  const card_type = school.cardTypes.find(
    ({ org_id, category }) => org_id === 3 && category === 'duration',
  )!;
  const buy = (count: number, from: number) => {
    const item = { ...hours(count), card_type, origin_amount: count * 1_000 };
    // The first day counts too: 10 days from day -3 end on day 6.
    const days = { start_date: dayOf(from), expire_date: dayOf(from + count - 1) };
    const order = placeOrder(school, 3, student, { cards: [{ ...item, ...days }] }, act);
    pay(school, order, { amount: dueOf(order), account }, act);
    return order.cards[0].purchase!;
  };
  school.closed_until = timeOf(-3);
  // The one that starts later is bought first, to show that the start decides and not the order of
  // buying.
  const [later, now] = [buy(30, 60), buy(10, -3)];
  closeDays(school);
  // Three days have passed since the books were put back, all taken from the running purchase: 10
  // - 3 = 7. The one that starts on day 60 is untouched.
  expect([now, later].map(leftOf)).toEqual([7, 30]);
  expect([now, later].map(endOf)).toEqual([dayOf(6), dayOf(89)]);
  expect(lastDay(now.card)).toBe(dayOf(89));

  // 5 more days make 15. Counted from day -12 they last until day 2, so with today 3 are left. The
  // lesson signed in between takes none, as the card is used up by days.
  adjust(now, 5, act);
  changeStart(school, now, dayOf(-12), act);
  const late = lessons.findLast(({ end_time }) => end_time < timeOf(-3))!;
  signIn(school, late, { student, card: now.card }, 1, act); // its first end is over, but not its days
  expect([leftOf(now), endOf(now)]).toEqual([3, dayOf(2)]);

  // 10 of 30 days go back for 50 of 300 yuan, at no charge: the others are worth the rest.
  const part = { purchase: later, count: 10, amount: 5_000, charge: 0 };
  refund(school, part, { way: 'wallet' }, act);
  // The 100 for the first purchase is earned in full, as its 10 paid days are over and the 3 left
  // are added ones without a price. The other keeps 250 for 20 days.
  expect(position()).toEqual({ cash: 400, wallets: 50, tuition: 250, earned: 100 });
});

test('a card for days that is recorded late ends when its order says, also once that is corrected', () => {
  const { school, student, account, hours, act } = campus();
  const from = (day: number) => ({
    cards: [{ ...hours(30, 0, '舞蹈季卡'), start_date: dayOf(day) }],
  });
  const order = placeOrder(school, 3, student, from(-40), act);
  pay(school, order, { amount: dueOf(order), account }, act);
  const [{ card }] = order.cards;
  const seen = () => [left(card!), lastDay(card!)];
  // Placing and paying is enough to count down the past: 30 days from day -40 were over on day
  // -11, and closeDays isn't called here.
  expect(seen()).toEqual([0, dayOf(-11)]);
  changeOrder(school, order, from(-5), act);
  expect(seen()).toEqual([25, dayOf(24)]);
  changeStart(school, order.cards[0].purchase!, dayOf(-8), act);
  // The corrected start has to survive a change of the order that brings the same items again.
  changeOrder(school, order, { cards: order.cards }, act); // nothing is new in it
  expect(seen()).toEqual([22, dayOf(21)]);

  moveCampus(school, student, school.orgs.find(({ id }) => id === 4)!, act);
  const moved = school.cards.find(({ org_id }) => org_id === 4)!;
  // The other campus gets the days that are left with the same last day, and doesn't begin to
  // count anew.
  expect([left(moved), lastDay(moved)]).toEqual([22, dayOf(21)]);
  expectBalance(school);
});

test('an order that nobody pays is cancelled, and gives back what was moved into it', () => {
  const { school, student, account, hours, act, position } = campus();
  const bought = placeOrder(school, 3, student, { cards: [hours(10)] }, act);
  pay(school, bought, { amount: 150_000, account }, act);
  const purchase = bought.cards[0].purchase!;
  const parts = [{ purchase, count: 4, amount: 60_000 }];
  const wish = { cards: [hours(8, 0, '书法课卡')] };
  const order = moveInto(school, { org_id: 3, student }, wish, parts, act);
  // 8 hours cost 1200, and the 4 that were moved in pay 600 of it. They are off the old card at
  // once, before the rest is paid.
  expect([leftOf(purchase), dueOf(order)]).toEqual([6, 60_000]);
  // Only `Date` is faked. The deadline itself is still in time; one second later the order is
  // cancelled.
  vi.useFakeTimers({ toFake: ['Date'], now: deadlineOf(order) * 1000 });
  closeDays(school);
  expect(order.cancelled).toBeUndefined();
  vi.setSystemTime(Date.now() + 1000);
  closeDays(school);
  // The cancellation is dated to the deadline and not to the moment at which closeDays came by.
  expect([leftOf(purchase), order.cancelled?.time]).toEqual([10, deadlineOf(order)]);
  expect(position()).toEqual({ cash: 1500, tuition: 1500 });
});

test('a changed order keeps what was paid and used', () => {
  const { school, student, account, hours, act, lessons, position } = campus();
  const order = placeOrder(school, 3, student, { cards: [hours(10)] }, act);
  pay(school, order, { amount: 150_000, account }, act);
  const [{ card, purchase }] = order.cards;
  for (const cause of lessons.slice(0, 3)) take(card!, 1, { type: 'sign', cause }, act);
  // 5 hours would cost 750, less than the 1500 that came in.
  expect(() => changeOrder(school, order, { cards: [hours(5)] }, act)).toThrow('已收金额');
  const other = { cards: [hours(12, 0, '书法课卡')] };
  // Another type of card would be left with three lessons that were signed on the first one.
  expect(() => changeOrder(school, order, other, act)).toThrow('已使用');
  changeOrder(school, order, { cards: [hours(12)] }, act);
  // The purchase must stay the same object, since the entries of the lessons refer to it. The two
  // refused changes left no version behind.
  expect(order.cards[0].purchase).toBe(purchase);
  expect([left(card!), order.versions.length]).toEqual([9, 1]);
  // 12 hours cost 1800, so 300 are owed now. 9 of them are left at 150 each, and 3 are earned.
  expect(position()).toEqual({ cash: 1500, arrears: 300, tuition: 1350, earned: 450 });
});

test('value moves to another card with a surplus, to another campus, and comes back', () => {
  const { school, student, account, hours, act, position } = campus();
  const bought = placeOrder(school, 3, student, { cards: [hours(10, 1)] }, act);
  pay(school, bought, { amount: 150_000, account }, act);
  const [{ card, purchase }] = bought.cards;
  const parts = [{ purchase: purchase!, count: 11, amount: 140_000 }];
  const target = { org_id: 3, student, way: { way: 'wallet' as const } };
  const order = moveInto(school, target, { cards: [hours(8, 0, '书法课卡')] }, parts, act);
  // The 11 hours go for 1400 of their 1500, so 100 is kept and earned. The new card takes 1200,
  // and the surplus of 200 goes to the wallet.
  expect(position()).toEqual({ cash: 1500, wallets: 200, tuition: 1200, earned: 100 });
  cancelOrder(school, order, {}, act);
  // Cancelling undoes the whole move: the gift is back on the card, and both the surplus and the
  // charge are gone.
  expect([left(card!), balanceOf(school, student)]).toEqual([11, 0]);
  expect(position()).toEqual({ cash: 1500, tuition: 1500 });

  const jingan = school.orgs.find(({ id }) => id === 4)!;
  moveCampus(school, student, jingan, act);
  const moved = school.cards.find(({ org_id }) => org_id === jingan.id)!;
  // The campus has a card of its own afterwards, under the same type name, and the old one is
  // empty. The money doesn't change.
  expect([left(card!), left(moved), moved.card_type.name]).toEqual([0, 11, '口才课卡']);
  expect(position()).toEqual({ cash: 1500, tuition: 1500 });
});

test('after a change of campus gifts still go last, and used free leaves are used', () => {
  const { school, student, account, hours, act, lessons } = campus();
  const order = placeOrder(school, 3, student, { cards: [{ ...hours(2), free_leaves: 3 }] }, act);
  pay(school, order, { amount: 30_000, account }, act);
  const [{ card }] = order.cards;
  // Given between the two purchases on purpose: were hours used in the order in which they came,
  // the gift would go before the last 4.
  give(school, card!, { count: 5 }, act);
  const second = placeOrder(school, 3, student, { cards: [hours(4)] }, act);
  pay(school, second, { amount: 60_000, account }, act);
  takeLeave(card!, lessons.at(-1)!); // to come

  moveCampus(school, student, school.orgs.find(({ id }) => id === 4)!, act);
  const moved = school.cards.find(({ org_id }) => org_id === 4)!;
  // 2 + 5 + 4 hours go along, and of 3 free leaves the one taken stays used.
  expect([left(moved), freeLeaves(moved)]).toEqual([11, 2]);
  take(moved, 6, { type: 'sign', cause: lessons[1] }, act);
  // The 6 lessons use up the 2 and the 4 paid hours, 900 together. The 5 that are left are the
  // gift.
  expect([left(moved), earnedOf([moved]).sign]).toEqual([5, 90_000]);
});

test('no money goes through an account that is out of use', () => {
  const { school, student, account, hours, act } = campus();
  const buy = () => placeOrder(school, 3, student, { cards: [hours(10)] }, act);
  // One is paid while the account is in use, so that it can be refunded and cancelled later. The
  // other stays unpaid, for a payment to be tried on.
  const [order, other] = [buy(), buy()];
  pay(school, order, { amount: 150_000, account }, act);
  account.blocked = true;
  const way = { way: 'self' as const, account };
  const part = { purchase: order.cards[0].purchase!, count: 4, amount: 60_000 };
  const ways = new Map([[order.payments[0], way]]);
  // It isn't offered as a way back, and whoever names it all the same is refused by each of the
  // four below.
  expect(waysBack(school, 3)).not.toContainEqual(way);
  for (const change of [
    () => pay(school, other, { amount: 150_000, account }, act),
    () => refund(school, part, way, act),
    () => cancelOrder(school, order, { ways }, act),
    () => payOut(school, student, 1, account, act),
  ]) {
    expect(change).toThrow('已停用');
  }
  // With no way back given, the payment is struck instead of paid back, so no money has to go
  // through the account.
  cancelOrder(school, order, {}, act); // as if it had never been paid there
  expect(flowOf(school.payments)).toEqual({ income: 0, expense: 0 });
});

test('a payment at midnight counts on the day that begins', () => {
  const { school, student, account, hours, act } = campus();
  const order = placeOrder(school, 3, student, { cards: [hours(1)] }, act);
  pay(school, order, { amount: 15_000, account }, { ...act, time: timeOf(0) });
  // The span of a day includes its first moment but not the midnight that ends it, or the payment
  // would show up on two days.
  const incomeOf = (day: number) => flowOf(school.payments, ...momentsOf(dayOf(day))).income;
  expect([-1, 0, 1].map(incomeOf)).toEqual([0, 15_000, 0]);
});

test('the books of the sample school balance', () => {
  expectBalance(sampleSchool());
});

test('a card tells what ends next, not what ends last', () => {
  const { school, student, account, hours, act } = campus();
  const buy = (count: number, day: number) => {
    const cards = [{ ...hours(count), expire_date: dayOf(day) }];
    const order = placeOrder(school, 3, student, { cards }, act);
    pay(school, order, { amount: dueOf(order), account }, act);
    return order.cards[0].card!;
  };
  buy(2, 30);
  // The next end comes first: 4 of 6 hours end tomorrow, and the 2 that last for 30 days are only
  // part of the total.
  expect(remainOf(buy(4, 1))).toBe(`剩余6课时，其中4课时有效期至${dayOf(1)}`);
  // Purchases with the same end are added up: 4 + 2 of the 8 hours.
  expect(remainOf(buy(2, 1))).toBe(`剩余8课时，其中6课时有效期至${dayOf(1)}`);
});

test('hours that have expired are there again once their order ends later', () => {
  const { school, student, account, hours, act } = campus();
  const wish = (expire_date: string) => ({ cards: [{ ...hours(24), expire_date }] });
  const order = placeOrder(school, 3, student, wish(dayOf(-300)), act);
  pay(school, order, { amount: 360_000, account }, act);
  const card = order.cards[0].card!;
  // An end in the past takes effect as soon as the order is handed over, without closeDays.
  expect(left(card)).toBe(0);
  // Nothing was used before the end, so the 24 hours come back in full.
  changeOrder(school, order, wish(dayOf(65)), act);
  expect(left(card)).toBe(24);
});
