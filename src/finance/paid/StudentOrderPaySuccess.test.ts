/*
 * Follows the page shown after a payment from opening to closing. The order is changed and paid in
 * the sample school first, then the page is opened, so what it loads already holds the goods and
 * the payment.
 */
import { expect, test } from 'vitest';
import { pay } from '../../../school/books/enrol';
import { dueOf } from '../../../school/books/order';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { listen } from '../../app/events';

test('what is left to do after an order: classes, goods, notice and face', async () => {
  logIn();
  const order = school.orders.find((one) => dueOf(one) === 224_685)!;
  const { id: student_order_id } = order;
  const student = order.student!;
  const instance = { id: 1, org_id: 3, title: '画材包', specs: '大', unit: '套', unit_amount: 0 };
  // None of the two has been handed out, which is why the page is expected to say 2套待领取.
  order.sundries = { origin_amount: 0, items: [{ instance, count: 2 }] };
  student.bind_wechat = true;
  student.face_photo = '';
  pay(school, order, { amount: dueOf(order) }, { time: Date.now() / 1000 });
  let recharged = 0;
  // The page emits this event as it mounts, so the listener must be in place before openPage, or
  // the count would stay at 0.
  const { remove } = listen('student_wallet_recharge_success', () => recharged++);

  await openPage('student_order_pay_success', { student_order_id });
  await app.sees('打印小票');
  const waiting = await app.sees('2套待领取');
  expect(waiting.parentElement?.textContent).toBe('画材包(大)：2套  2套待领取');
  await app.sees('去分班'); // a new card
  await app.sees('继续分班'); // one that was renewed
  await app.tap('发送');
  await app.sees('已发送');
  expect(school.messages.at(-1)?.to).toBe(`${student.name}的家长`);
  expect(recharged).toBe(1);
  remove();
  await app.sees('暂未采集此学员人脸，点击前往采集');
  await app.tap('完成');
  await app.windowClosed();
});
