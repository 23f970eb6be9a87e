/*
 * Drives the scanning page through the test app against a simulated school, with codes typed in
 * place of a camera. The tests share one order, chosen afresh before each of them, and check both
 * what the user sees and how many charges were sent. The count matters most: a charge whose answer
 * got lost must not lead to a second one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { OrderRecord } from '../../../school/books/Books';
import { dueOf } from '../../../school/books/order';
import { paymentCodes } from '../../../school/orders/collections';
import { app, logIn, openPage, school } from '../../../test/openPage';
import '../../../shell/modules/dialogs/actOnPhone';

const SCAN_PAY = 'POST /student_orders/scan_pay.json';
let order: OrderRecord;

beforeEach(async () => {
  order = school.orders.find((one) => !one.delivered && !one.recharge)!;
  logIn();
  // With the camera refused, the page offers to enter a code by hand, which holdUp relies on.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('none'));
});
const open = (pay_amount = dueOf(order)) =>
  openPage('scan_qr_code_to_collect_money', {
    student_order_id: order.id,
    pay_amount,
    due: dueOf(order),
  });

async function holdUp(code: string) {
  await app.tap('没有相机，点此出示一个码');
  await app.type('内容', code);
  await app.tap('出示');
}
const [{ value: CODE }] = paymentCodes();

test("a payer's code is charged once they agree", async () => {
  await open();
  await holdUp('12345');
  await app.tap('重新扫描');
  await holdUp(CODE);
  await app.sees('顾客支付中，请勿关闭该页面');
  await app.asOther('付款');
  await app.sees('报名成功');
  // Two requests: the one for 12345, which failed, and the one for the real code.
  expect([dueOf(order), app.requests(SCAN_PAY).length]).toEqual([0, 2]);
});

test('after a charge without an answer the order is looked at before another one', async () => {
  await open();
  app.lose(SCAN_PAY);
  await holdUp(CODE);
  await app.sees('收款未成功，是否重新扫描?');
  await app.asOther('付款'); // it had arrived
  await app.tap('重新扫描');
  await app.sees('报名成功');
  expect([app.requests(SCAN_PAY).length, order.payments.length]).toEqual([1, 1]);
});

test('a part that was charged without an answer is not charged again', async () => {
  const due = dueOf(order);
  await open(100);
  app.lose(SCAN_PAY);
  await holdUp(CODE);
  await app.tap('重新扫描');
  await app.sees('没有相机，点此出示一个码');
  await app.asOther('付款'); // only now
  await holdUp(CODE);
  await app.windowClosed();
  // The second reading sends nothing. The order now owes 100 fen less than the due the page was
  // opened with, so the page closes instead of charging.
  expect([app.requests(SCAN_PAY).length, due - dueOf(order)]).toEqual([1, 100]);
});
