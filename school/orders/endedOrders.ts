/*
 * Fills a school with two orders that have been cancelled, one before and one after it was paid.
 * It goes through the same functions as real orders, so the books hold the steps in between as
 * well. Student, account and card type have to be in the records already.
 */
import { cancelOrder } from '../books/cancel';
import { pay, placeOrder } from '../books/enrol';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';

/** Orders that came to nothing: one was never paid, the other one was paid back. */
export function endedOrders(school: School, { id: org_id }: Org) {
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('课程顾问'));
  // Each step has its own day at the same hour. The day grows from step to step, such as -16 for
  // placing an order and -15 for cancelling it.
  const on = (day: number, note?: string) => ({ time: timeOf(day, '17:05'), by, note });
  const account = school.accounts.find((one) => one.org_id === org_id);
  const card_type = school.cardTypes.find(
    (one) => one.org_id === org_id && one.name === '舞蹈季卡',
  )!;
  // Takes the first two of the last six who are in progress: out of 20 these are the 15th and
  // 16th.
  const [first, second] = school.students
    .filter((one) => one.org_id === org_id && one.new_status === 'in_progress')
    .slice(-6);

  const cards = [
    { card_type, count: 90, origin_amount: 108_000, achievement_type: 'cross' as const },
  ];
  const unpaid = placeOrder(school, org_id, first, { cards }, on(-16));
  // No ways to pay back are given, as no money came in.
  cancelOrder(school, unpaid, {}, on(-15, '改报下学期'));

  const recharge = placeOrder(school, org_id, second, { cards: [], recharge: 100_000 }, on(-25));
  const payment = pay(school, recharge, { amount: 100_000, account }, on(-25))!;
  // Says for the one payment how it goes back: from the same account that had received it.
  const ways = new Map([[payment, { way: 'self' as const, account }]]);
  cancelOrder(school, recharge, { ways }, on(-24, '充错学员'));
}
