/*
 * Walks through the stock pages as a user would and then compares what is on screen with the books
 * of the sample school. One test voids a record, the other hands out the last goods of an order.
 */
import { expect, test } from 'vitest';
import { stockOf } from '../../../school/books/goods';
import { waitingOf } from '../../../school/books/order';
import { expectBalance } from '../../../test/expectBalance';
import { app, openPage, school } from '../../../test/openPage';

test('a record that is voided takes back goods and money, and says so everywhere', async () => {
  const record = school.stock.find(({ type }) => type === 'manual_out')!;
  const [{ instance }] = record.items;
  // Read while the 12 are still booked out, so voiding has to bring it to exactly 12 more.
  const before = stockOf(school, instance);
  await openPage('stock_record', { sundry_instance_id: instance.id });
  await app.tap('-12个');
  await app.sees('帆布手提袋 x12个');
  // Once beside the goods, as `manual_out` is among those with prices, and once as the total.
  expect(app.count('¥300.00')).toBe(2);
  await app.tap('更多');
  await app.tap('确定作废');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请输入作废原因']);
  await app.type('输入作废原因', '重复录入');
  await app.tap('提交');
  await app.tap('确定');
  await app.sees('作废原因：重复录入');
  await app.misses('更多');
  await app.back();
  await app.misses('-12个');
  expect(stockOf(school, instance)).toBe(before + 12);
  expectBalance(school);
});

test('whoever waits for goods is named until all are handed out', async () => {
  const waiting = school.orders.filter((one) => one.org_id === 3 && waitingOf(one).length);
  // With a single entry waiting, handing out once is enough to take the order off the list.
  const order = waiting.find((one) => waitingOf(one).length === 1)!;
  await openPage('stock_in_out_record');
  await app.tap(`${waiting.length}名学员有待领取杂费`);
  await app.tap(`待领取人:${order.student!.name}`);
  await app.tap('去领取');
  await app.tap('提交');
  await app.back();
  await app.misses(`待领取人:${order.student!.name}`);
  await app.back();
  await app.sees(`${waiting.length - 1}名学员有待领取杂费`);
});
