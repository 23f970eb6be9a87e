/*
 * Drives the order page through the app against a simulated school and checks both what the page
 * shows and what the school's books then hold. Each test picks a record by its traits rather than
 * by a fixed id, opens its page and acts on it. Some steps bypass the app, through asOther or
 * direct calls on the books, to play a parent or another till.
 */
import { beforeEach, expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import type { OrderRecord } from '../../../school/books/Books';
import { cancelOrder, paybacksOf } from '../../../school/books/cancel';
import { pay } from '../../../school/books/enrol';
import { dueOf, paidOf } from '../../../school/books/order';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

/**
 * Shared by the tests and set anew by open, or by hand where a test must change the record before
 * its page opens.
 */
let order: OrderRecord;

/**
 * Takes the first order that fits. The record is the school's own object, so later expectations on
 * it see what the app has changed.
 */
const open = (is: (order: OrderRecord) => unknown) => {
  order = school.orders.find(is)!;
  return openPage('student_order_detail', { student_order_id: order.id });
};

// Vitest runs the returned function after each test, so whatever a test did to the money, the
// books must still balance.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

test('an order tells what it holds, and its discounts, types and accounts are put right', async () => {
  await open(({ versions }) => versions.length);
  for (const text of ['首款支付10000元，剩余', '2246.85', '2000积分抵扣20.00元', '1套待领取']) {
    await app.sees(text);
  }
  await app.tap('调整优惠');
  await app.tap('折扣');
  await app.type('100', '90');
  await app.tap('确定');
  await app.sees('¥8640.00');
  expect(order.cards[0].discount).toEqual({ type: 'percent', value: 90 });
  // Both figures are in fen: the 2246.85 yuan owed at first fall by 480 yuan to 1766.85.
  expect(dueOf(order)).toBe(224_685 - 48_000);

  await app.tap('续签');
  await app.tap('体验课');
  await expect.poll(() => order.cards[0].achievement_type).toBe('experience_course');
  await app.tap('招商银行');
  await app.tap('现金');
  await app.misses('招商银行');
  // Moving a payment to another account must leave the sum paid alone: still the 10000 yuan seen
  // at the start, in fen.
  expect(paidOf(order)).toBe(1_000_000);
  await app.tap('2次修改');
});

test('a contract is begun, signed by a parent, and shown', async () => {
  await open(({ versions }) => versions.length);
  const [{ card_type }] = order.cards;
  const sent = {
    student_order_item_id: `${order.id * 100 + 1}`,
    contract_title: `${order.student?.name}的${card_type.name}购课合同`,
  };
  await app.tap('发起合同');
  await app.sees('在浏览器中打开');
  // The latest request counts; its hybrid_params arrive as a JSON string and need parsing before
  // they can be compared.
  const asked = app.requests('GET /hybrid_page').at(-1);
  expect(JSON.parse(String(asked?.hybrid_params))).toMatchObject(sent);
  await app.asOther('发起签署', { 签署人手机号: '13800000001' });
  await app.back();
  await app.sees('待签署');
  await app.asOther('签署');
  await app.pull('待签署');
  await app.sees('合同：签署完成');
});

test('an unpaid order is cancelled; one with money goes to the refunds', async () => {
  await open((one) => !one.delivered && !one.sale && !one.recharge);
  await app.sees('待收款');
  await app.tap('更多');
  await app.tap('取消报名');
  await app.tap('确定');
  await app.sees('已取消');
  // Has to be checked before the next open points order at another record.
  expect(order.cancelled).toBeTruthy();

  await open((one) => one.delivered && !one.cancelled && paidOf(one) && one.cards.length);
  await app.tap('更多');
  await app.tap('取消报名');
  await app.sees('取消报名');
  // The one request is from the first order. The second has money to give back, so the same menu
  // entry opens the refund page and sends nothing.
  expect(app.requests('POST /student_orders/cancel_v2.json')).toHaveLength(1);
});

test('a cancelled order tells what went back and why, and joins no class', async () => {
  const isPaid = (one: OrderRecord) => one.org_id === 3 && one.cards.length === 1 && paidOf(one);
  order = school.orders.findLast((one) => isPaid(one) && !one.cancelled && one.delivered)!;
  const paybacks = paybacksOf(order);
  // Sends each payment back by the way and to the account it came from.
  const ways = new Map(
    paybacks.map(({ payment }) => [payment, { way: payment.way, account: payment.account }]),
  );
  cancelOrder(school, order, { ways }, actOf(undefined, '搬家'));
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.sees('退款成功');
  await app.misses('去分班');
  await app.tap(`${paybacks.length}笔退款`);
  await app.sees('搬家');
  // A cancelled order offers no menu entries, and without entries the button isn't drawn.
  await app.misses('更多');
  await openPage('view_log', { order_id: order.id });
  await app.sees('取消订单：搬家');
});

test('money that comes in elsewhere shows once the app is in front again', async () => {
  await open((one) => !one.delivered && !one.sale && !one.recharge);
  await app.sees('待收款');
  // Written straight into the books, so the app has made no request that could tell it of the
  // money; the event below stands for coming back to the front.
  pay(school, order, { amount: dueOf(order) }, { time: Date.now() / 1000 });
  document.dispatchEvent(new Event('visibilitychange'));
  await app.sees('购买成功');
});

test('what was ordered in the mini program is paid there, and then waits for its student', async () => {
  await open((one) => one.sale && !paidOf(one));
  await app.sees('等待家长/学员在小程序中支付');
  await app.asOther('完成支付');
  await app.pull('待支付');
  await app.sees('当前报名未关联机构学员，请手动关联');
});
