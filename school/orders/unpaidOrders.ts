/*
 * Gives two students in progress at org 3 their open orders. One has a paid recharge and an unpaid
 * order for two cards; the other has a card paid in part and an unpaid recharge.
 */
import type { CardItem } from '../books/Books';
import { pay, placeOrder } from '../books/enrol';
import { now } from '../common/clock';
import type { School } from '../School';
import { timeOf } from '../sample/dates';

/** Orders that wait for money at the sample campus: a new one, one with arrears, and a recharge. */
export function unpaidOrders(school: School) {
  const by = school.staff.find((one) => one.org_id === 3 && one.roles.includes('课程顾问'));
  const [account] = school.accounts.filter(({ org_id }) => org_id === 3);
  // At 10:00 this gives 08:00, and at 00:30 it gives 00:29. Just after midnight a minute ago was
  // yesterday, so act raises it to timeOf(0).
  const time = Math.min(timeOf(0, '08:00'), now() - 60); // today, also at night
  const act = { time: Math.max(time, timeOf(0)), by };
  const item = (name: string, count: number, origin_amount: number): CardItem => ({
    card_type: school.cardTypes.find((one) => one.org_id === 3 && one.name === name)!,
    count,
    origin_amount,
    achievement_type: 'renew',
  });
  const students = school.students.filter(
    ({ org_id, new_status }) => org_id === 3 && new_status === 'in_progress',
  );
  const [first, second] = students.slice(students.length / 2); // the others have stories of their own

  // This recharge is paid in full, unlike the cards that follow for 224,685.
  const saved = placeOrder(school, 3, first, { cards: [], recharge: 32_050 }, act);
  pay(school, saved, { amount: 32_050, account }, act);
  const cards = [item('少儿编程年卡', 12, 180_000), item('书法课卡', 3, 44_685)];
  placeOrder(school, 3, first, { cards }, act);

  const owed = placeOrder(school, 3, second, { cards: [item('书法课卡', 10, 160_000)] }, act);
  // Of 160,000 this pays 100,000, so 60,000 stays in arrears.
  pay(school, owed, { amount: 100_000, account }, act);
  placeOrder(school, 3, second, { cards: [], recharge: 50_000 }, act);
}
