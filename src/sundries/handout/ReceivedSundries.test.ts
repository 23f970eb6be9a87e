/*
 * Plays the handing out on its page against the test school, from an order in which two goods
 * wait. Each test opens the page through `open`, taps and types by the labels on screen, then
 * checks what was sent, said or still waits. A lost answer and a refusal are staged apart, because
 * the page goes on differently after each.
 */
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { handOut } from '../../../school/books/goods';
import { waitingOf } from '../../../school/books/order';
import { app, openPage, school } from '../../../test/openPage';

const HAND_OUT = 'POST /student_orders/received_sundries.json';

async function open() {
  const order = school.orders.find((one) => waitingOf(one).length === 2)!;
  const [uniform, paints] = order.sundries!.items;
  // Set before the page opens, since the page shows what it loads then: 4 less the 1 gone leaves 3
  // uniforms, beside 1 paint set.
  uniform.count = 4; // one of them has been handed out
  await openPage('received_sundries', { student_order_id: order.id });
  await app.sees(`${uniform.instance.title}（${uniform.instance.specs}）`);
  // Worked out anew at each call, so it follows what the school has booked since.
  const left = () => waitingOf(order).map(({ count }) => count);
  return { order, left, ids: [uniform.instance.id, paints.instance.id] };
}

test('a part is handed out, with a note', async () => {
  const { order, left, ids } = await open();
  await app.tap('增加校服');
  await app.tap('减少画材礼包（含围裙）');
  await app.tap('减少画材礼包（含围裙）');
  expect(app.toasts).toEqual(['最多可领取3件校服', '最少可领取0套画材礼包（含围裙）']);
  await app.tap('3');
  await app.type('输入购买数量', '0');
  await app.tap('确认');
  await app.tap('提交');
  expect(app.toasts.at(-1)).toBe('请添加要领取的杂费');

  await app.tap('增加校服');
  await app.tap('增加校服');
  await app.type('输入备注', '外婆来拿');
  await app.tap('提交');
  await app.windowClosed();
  expect(app.requests(HAND_OUT)).toEqual([
    {
      student_order_id: order.id,
      note: '外婆来拿',
      sundry_items: [{ sundry_instance_id: ids[0], count: 2 }],
    },
  ]);
  // Of 3 uniforms 2 went, and the paint set was brought down to 0, so 1 of each still waits.
  expect([left(), order.stock.at(-1)?.note]).toEqual([[1, 1], '外婆来拿']);
});

test('whoever gets no answer hands nothing out twice', async () => {
  const { left } = await open();
  await app.tap('减少校服');
  app.lose(HAND_OUT);
  await app.tap('提交');
  // The school did book 2 uniforms and the paint set; just the answer was lost.
  await expect.poll(left).toEqual([1]);
  // With 3 uniforms the request differs from the lost one, so the page asks first. Back at 2 it is
  // the same again and goes out without a question.
  await app.tap('增加校服');
  await app.tap('提交');
  await app.sees('上次提交未收到回复，可能已领取，请先查看订单详情。确定再次提交？');
  await app.tap('取消');
  await app.tap('减少校服');
  await app.tap('提交');
  await app.windowClosed();
  expect(left()).toEqual([1]);
});

test('whoever comes too late hears that all is handed out', async () => {
  const { order } = await open();
  // Done behind the open page, which still shows the old counts and so has its first try refused.
  handOut(school, order, waitingOf(order), actOf());
  await app.tap('提交');
  await app.misses('画材礼包');
  await app.tap('提交');
  await app.windowClosed();
  expect(app.toasts.at(-1)).toBe('已全部领取');
});

test('what a colleague has handed out meanwhile is left out of the next try', async () => {
  const { order, left } = await open();
  const [uniform] = waitingOf(order);
  handOut(school, order, [uniform], actOf());
  await app.type('输入备注', '外婆来拿');
  await app.tap('提交');
  await app.misses('增加校服');
  await app.tap('提交');
  await app.windowClosed();
  expect([left(), order.stock.at(-1)?.note]).toEqual([[], '外婆来拿']);
});

test('after a refusal it is tried once more', async () => {
  const { left } = await open();
  app.fail(HAND_OUT);
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.tap('提交');
  await app.windowClosed();
  expect(left()).toEqual([]);
});
