/*
 * Walks through the record pages as a user would, on the shared fake school from the test helpers.
 * Each test looks up fitting data in the school, opens a page by its route name and then checks
 * what is on the screen. The lookups use conditions instead of fixed ids, so the school must hold
 * at least one match for each.
 */
import { beforeEach, expect, test } from 'vitest';
import { openTo } from '../../../school/classes/memberships';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

// Vitest runs the function returned here after each test, so every test also has to leave the
// school in balance.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

test('a refund is shown, and taken back', async () => {
  // Found by its note, which is checked on the screen further down as the reason of the refund.
  const refund = school.refunds.find(({ note }) => note === '少上一期集训')!;
  const { order } = refund.purchase;
  await openPage('student_order_detail', { student_order_id: order!.id });
  await app.tap('1笔退款（共退290.00元）');
  for (const text of ['退课时', '2课时', '290.00元', '少上一期集训']) await app.sees(text);
  await app.tap('更多');
  await app.tap('取消退款');
  await app.tap('确定');
  await app.sees('购买成功'); // the order again
  await app.misses('1笔退款（共退290.00元）');
  // Polled, as the school's own record is checked here and not the screen.
  await expect.poll(() => refund.cancelled).toBeTruthy();
});

test('what was moved to another order leads there, and from there back to its source', async () => {
  const target = school.orders.find((one) => one.moved_in.length && one.org_id === 3)!;
  // The page is opened by the id of the source purchase, so the target order has to turn up as a
  // row in its list.
  const source = target.moved_in[0].purchase!;
  await openPage('student_order_move_out_card_record', { rights_id: source.id });
  await app.tap('转课成功');
  await app.tap('转出信息');
  await app.sees(source.card.student.name);
  await app.sees('来源：');
});

test('each version of an order can be looked at', async () => {
  const order = school.orders.find(({ versions }) => versions.length)!;
  await openPage('student_order_history_order', { student_order_id: order.id });
  await app.sees('¥9100.00');
  await app.tap('1次修改前');
  await app.sees('已取消(历史订单)');
  // The page of an old version offers neither the menu nor a change of the discount.
  expect(app.count('更多')).toBe(0);
  expect(app.count('调整优惠')).toBe(0);
});

test('a card that is in a class can go into another one', async () => {
  // The card must have at least one class still open to it, or the row 继续分班 would lead to nothing
  // to join.
  const card = school.cards.find(
    (one) =>
      one.org_id === 3 &&
      openTo(school, school.orgs[2], [{ student: one.student, card: one }]).length,
  )!;
  await openPage('already_allocation_class_list', { student_card_id: card.id });
  await app.tap('继续分班');
  await app.sees('加入已有班');
});
