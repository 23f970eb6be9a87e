/*
 * Drives the app as a user would: somebody from outside pays through a collection code once a tap
 * has made the school a required answer, and a school without a cashier is shown the way to the
 * service.
 */
import { expect, test } from 'vitest';
import { paidOf } from '../../../school/books/order';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

test('whoever scans the code at the front desk tells what they are asked, and pays', async () => {
  await openPage('unified_collection_code');
  await app.tap('学校');
  await expect.poll(() => school.orgs.find(({ id }) => id === 3)?.payer_fields?.school).toBe(true);
  const written = { 学员姓名: '夏小满', 手机号: '13800000088', 购买描述: '围棋定金', 金额: '200' };
  await expect(app.asOther('付款', written)).rejects.toThrow('请填写学校');
  const pay = (change: object) => app.asOther('付款', { ...written, 学校: '向阳小学', ...change });
  await expect(pay({ 手机号: '139' })).rejects.toThrow('请输入正确的手机号');
  // An amount has to be written in plain digits: 0x10 is refused though JavaScript reads it as 16,
  // while the space after 200 below does no harm and 200 yuan are booked as 20,000.
  await expect(pay({ 金额: '0x10' })).rejects.toThrow('请填写金额');
  await pay({ 金额: '200 ' });
  const order = school.orders.at(-1)!;
  expect([paidOf(order), order.sale?.about.school, order.other?.name]).toEqual([
    20_000,
    '向阳小学',
    '围棋定金',
  ]);
  expectBalance(school);
});

test('a school without a cashier is led to the service', async () => {
  logIn(1, 5);
  await openPage('tovrel_account');
  await app.sees('使用Tovrel收银，收款更快捷');
});
