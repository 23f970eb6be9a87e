/*
 * Checks both kinds of sales statistics against an order made for the purpose. The helper places
 * and half pays that order, then credits it to one member of staff, and the tests follow the
 * figures from the ranking to the orders behind it.
 */
import { expect, test } from 'vitest';
import { pay, placeOrder } from '../../../school/books/enrol';
import type { Staff } from '../../../school/School';
import { timeOf } from '../../../school/sample/dates';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { dayjs } from '../../common/CommonUtils/dayjs';

/** An order of today for 1000 yuan, 400 of them new business, of which 500 came in today. */
function sell(staff: Staff) {
  const [student] = school.students.filter(({ org_id }) => org_id === 3);
  const types = school.cardTypes.filter((one) => one.org_id === 3 && one.category === 'class_hour');
  const cards = [
    { card_type: types[0], count: 4, origin_amount: 40_000, achievement_type: 'reg' as const },
    { card_type: types[1], count: 6, origin_amount: 60_000, achievement_type: 'renew' as const },
  ];
  // The same moment serves for the order and its payment, so both fall in the month the page
  // starts with.
  const act = { time: timeOf(0, '00:01') };
  const order = placeOrder(school, 3, student, { cards }, act);
  const [account] = school.accounts.filter((one) => one.org_id === 3);
  pay(school, order, { account, amount: 50_000 }, act);
  // A third of what was paid, not of the price: 33.33% of 50_000 fen is 16_665, shown as 166.65.
  // New business is 40% of the order, so its part is 33.33% of 20_000, or 66.66.
  order.achievement = [{ staff, percent: 33.33 }];
  order.commissions = [{ staff, amount: 8_000 }];
  return student;
}

test('performance of this month, by what was sold, with the orders behind it', async () => {
  // Clears the credit on the sample orders, so that the one sold below is alone in the totals.
  for (const order of school.orders) order.achievement = undefined;
  const seller = school.staff.find(({ name }) => name === '许安然')!;
  const { name } = sell(seller);
  await openPage('payment_statics', { payment_type: 'sales_achievement' });
  await app.sees('166.65');
  await app.tap('全部');
  await app.tap('新签');
  await app.sees('66.66');
  await app.tap(seller.name);
  await app.sees('归属销售的报名记录');
  // The same figure on the next page shows that the chosen type travelled along with the tap.
  await app.sees('66.66');
  await app.tap(name);
  await app.sees('500.00');

  const [first] = app.requests('GET /finance/achievement_statics');
  const month = dayjs().startOf('month');
  // The end is the first second of the next month, not the last of this one.
  expect(first).toEqual({ start_date: month.unix(), end_date: month.add(1, 'month').unix() });
});

test('commissions count with their order, and who has none leads nowhere', async () => {
  logIn();
  // The commission is a fixed 8_000 fen, so the page shows 80 although half the order is unpaid.
  sell(school.staff[2]);
  await openPage('payment_statics', { payment_type: 'sales_commission' });
  await app.sees('80');
  expect(app.count('业绩类型：')).toBe(0);
  const [idle] = school.staff.filter((one) => one.org_id === 3 && one.roles.includes('课程顾问'));
  await app.tap(idle.name);
  await expect.poll(() => app.toasts).toEqual(['暂无数据']);
});
