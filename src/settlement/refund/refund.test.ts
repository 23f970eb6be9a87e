/*
 * Plays refunds and cancellations through the app's pages against the school's books, which the
 * tests also change directly to stand for a colleague. Each test looks for a fitting order, or
 * builds one with the book functions, then opens a page, types and taps. What it expects is read
 * from toasts and texts, and mostly from the books or the sent requests too. The books are checked
 * for balance after every test.
 */
import { beforeEach, expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { leftOf, purchasesOf } from '../../../school/books/card';
import { changeOrder } from '../../../school/books/change';
import { pay, placeOrder } from '../../../school/books/enrol';
import { handOut } from '../../../school/books/goods';
import { moveInto } from '../../../school/books/move';
import { inArrear, receivedOf } from '../../../school/books/order';
import { refund } from '../../../school/books/refund';
import { instancesOf } from '../../../school/sundries/Goods';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

// Vitest runs the function that beforeEach returns once the test is over, so each test must leave
// the books balanced, even one that expects a refusal.
beforeEach(() => {
  logIn();
  return () => expectBalance(school);
});

/** Class hours that are paid, of which some are left. */
const paidHours = () =>
  school.orders.find(
    ({ org_id, cards: [item, other], payments, cancelled, moved_in, sundries }) =>
      org_id === 3 &&
      !cancelled &&
      !other &&
      !sundries &&
      !moved_in.length &&
      payments.length === 1 &&
      item?.card_type.category === 'class_hour' &&
      leftOf(item.purchase!) > 10,
  )!;

test('a part of a purchase goes back from the order’s page, less what the school keeps', async () => {
  const order = paidHours();
  const [{ purchase }] = order.cards;
  // The number is taken before the page opens because the purchase is a live object of the books:
  // leftOf gives a lower figure as soon as a refund is booked.
  const before = leftOf(purchase!);
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.tap('更多');
  await app.tap('部分退费');
  await app.tap('购买');
  await app.type('退课时数', '2');
  await app.type('退款金额', '1');
  await app.sees('手续费');
  // No account is chosen yet, so this tap only brings the first of the two toasts expected below.
  await app.tap('确定');
  await app.tap('选择账户');
  await app.tap('退回学员电子钱包');
  await app.tap('确定');
  await app.type('输入原因(必填)', '搬家');
  // Makes the submission fail once. The next tap on the same form goes through, and the hours fall
  // by 2, not 4, which shows that the failed attempt booked nothing.
  app.fail('POST /order_rights/v2/refund.json', '网络繁忙');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请选择退款账户', '网络繁忙']);
  await app.tap('确定');
  await app.sees('1笔退款（共退1.00元）');
  expect(leftOf(purchase!)).toBe(before - 2);
});

test('a refund that may have been paid is not paid in another way without a question', async () => {
  const [{ purchase }] = paidHours().cards;
  const before = leftOf(purchase!);
  await openPage('student_order_refund_card_list', { student_card_id: purchase!.card.id });
  await app.tap('购买');
  await app.type('退课时数', '2');
  await app.tap('选择账户');
  await app.tap('退回学员电子钱包');
  await app.tap('确定');
  await app.type('输入原因(必填)', '搬家');
  // Here the refund is booked but its reply never arrives: the page can only show a toast, while
  // the purchase has already lost its 2 hours.
  app.lose('POST /order_rights/v2/refund.json');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toHaveLength(1);
  // A changed reason makes the second submission differ from the first, so it can't pass as a
  // plain repeat, and the page has to ask before it sends anything.
  await app.type('输入原因(必填)', '搬家了');
  await app.tap('确定');
  await app.sees('上次提交未收到回复，可能已退费，请先查看订单详情。确定再次提交？');
  await app.tap('取消');
  expect(leftOf(purchase!)).toBe(before - 2);
  // Declining the question leaves the first request as the only one.
  expect(app.requests('POST /order_rights/v2/refund.json')).toHaveLength(1);
});

test('what a colleague has just given back does not go back twice', async () => {
  const [{ purchase }] = paidHours().cards;
  const before = leftOf(purchase!);
  // Runs twice from the list of purchases: first with figures that have become stale, then with
  // fresh ones.
  const send = async () => {
    await app.tap('购买');
    await app.type('退课时数', '4');
    await app.tap('选择账户');
    await app.tap('退回学员电子钱包');
    await app.tap('确定');
    await app.type('输入原因(必填)', '搬家');
    await app.tap('确定');
  };
  await openPage('student_card_detail', { student_card_id: purchase!.card.id });
  await app.tap('更多');
  await app.tap('办理退费');
  await app.sees('选择从哪里退费');
  // Booked behind the page's back after the list was loaded, so the list still counts 4 hours that
  // are gone.
  refund(school, { purchase: purchase!, count: 4, amount: 100 }, { way: 'wallet' }, actOf());
  await send();
  await expect.poll(() => app.toasts).toEqual(['可退金额已变化，请返回后重试']);
  // Only the colleague's 4 hours are off. The second run takes 4 more, which makes 8 at the end.
  expect(leftOf(purchase!)).toBe(before - 4);
  await app.back();
  await app.tap('确定'); // what was typed is lost
  await send();
  await app.sees('课卡详情');
  expect(leftOf(purchase!)).toBe(before - 8);
});

test('a card on which all is owed offers no refund', async () => {
  // The card must have this purchase alone, as another one that is paid could be refunded and
  // would bring the menu entry back.
  const { card } = school.purchases.find(
    ({ order, card }) =>
      card.org_id === 3 && order && inArrear(order) && purchasesOf(card).length === 1,
  )!;
  await openPage('student_card_detail', { student_card_id: card.id });
  await app.tap('更多');
  // Waits until the menu is open; before that the count of 0 would hold without proving anything.
  await app.sees('修改课卡类型');
  expect(app.count('办理退费')).toBe(0);
});

test('a cancelled transfer owes nobody its surplus, and gives back what was paid since', async () => {
  // Leaves the purchase out of the copied item, so that the new order describes a card still to be
  // made and not the one already bought.
  const { purchase, ...item } = paidHours().cards[0];
  const { org_id, student } = purchase!.card;
  const cards = [{ ...item, card: undefined, count: 1, used_count: 0, origin_amount: 100 }];
  // Hours worth 200 pay for a card priced 100, a surplus of 100 that goes to the wallet. The price
  // then rises to 150, which leaves 50 to be paid by scan.
  const part = { purchase: purchase!, count: 2, amount: 200 };
  const way = { way: 'wallet' as const };
  const order = moveInto(school, { org_id, student, way }, { cards }, [part], actOf());
  const dearer = { cards: [{ ...cards[0], origin_amount: 150 }] };
  changeOrder(school, order, dearer, actOf());
  pay(school, order, { way: 'scan', amount: 50 }, actOf());
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.sees('应退：');
  await app.tap('更多');
  await app.tap('取消转课');
  await app.sees('退至电子钱包的金额需转出');
  await app.sees('退款账户');
  await app.type('输入原因(必填)', '不转了');
  await app.tap('确定');
  await app.sees('退款成功');
  await app.misses('应退：');
  // The 50 paid later goes back the way it came, as a negative payment.
  expect(order.payments.at(-1)).toMatchObject({ way: 'scan', type: 'cancel_order', amount: -50 });
});

test('days and their money are typed apart, and no charge follows', async () => {
  const order = school.orders.find(
    (one) =>
      one.org_id === 3 &&
      one.cards.length === 1 &&
      one.cards[0].card_type.category === 'duration' &&
      one.cards[0].purchase &&
      leftOf(one.cards[0].purchase) > 20,
  )!;
  await openPage('student_order_refund_card_list', { student_order_id: order.id });
  await app.tap('购买');
  await app.type('退款金额', '1');
  await app.type('退天数', '1.5');
  // Seeing the account field first proves that the form has taken in both entries, so the missing
  // charge is not just a late one. Clearing the amount hides the field again.
  await app.sees('退款账户');
  expect(app.count('手续费')).toBe(0);
  await app.type('退款金额', '');
  await app.misses('退款账户');
});

test('an order is cancelled with its payments and the goods that come back', async () => {
  const order = school.orders.find(
    (one) =>
      one.org_id === 3 &&
      !one.cancelled &&
      one.sundries?.items.some(({ instance }) => receivedOf(one, instance) > 1) &&
      one.payments.some(({ way }) => way === 'scan'),
  )!;
  // More than one piece must have been received, so that one can stay with the student while the
  // rest comes back.
  const goods = order.sundries!.items.find(({ instance }) => receivedOf(order, instance) > 1)!;
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.tap('更多');
  await app.tap('取消报名');
  await app.sees('有2笔收款待处理');
  await app.sees('退回扫码收款');
  await app.tap('保留当前流水');
  await app.tap(`减少${goods.instance.title}`);
  // The reason is still empty, so this tap only earns the toast checked below.
  await app.tap('确定');
  await app.type('输入原因(必填)', '不学了');
  await app.tap('确定');
  await app.sees('退款成功');
  expect(app.toasts).toEqual(['请输入退款原因']);
  // With 2 received, lowering the returned count from 2 to 1 leaves 2 - 1 = 1.
  expect(receivedOf(order, goods.instance)).toBe(1);
  const [sent] = app.requests('POST /student_orders/cancel_v2.json');
  // toMatchObject compares arrays by length and order: exactly two entries, the scan payment
  // first, then the one whose record is kept.
  expect(sent).toMatchObject({
    refunds: [{ origin_way: 'scan' }, { way: 'self', save_payment: true }],
  });
});

test('an order is not cancelled whose goods a colleague has handed out meanwhile', async () => {
  const [instance] = school.goods.filter(({ org_id }) => org_id === 3).flatMap(instancesOf);
  const sundries = { items: [{ instance, count: 1 }], origin_amount: 1000 };
  const { student } = paidHours();
  const order = placeOrder(school, 3, student, { cards: [], sundries }, actOf());
  const account = school.accounts.find(({ org_id }) => org_id === 3);
  pay(school, order, { amount: 1000, account }, actOf());
  await openPage('student_order_handle_refund', { student_order_id: order.id, title: '取消报名' });
  await app.type('输入原因(必填)', '不要了');
  // Happens after the page has loaded the order, so what it submits no longer fits the books and
  // is refused.
  handOut(school, order, [{ instance, count: 1 }], actOf());
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['订单已变化，请返回后重试']);
  expect(order.cancelled).toBeUndefined();
});

test('an order of which nothing can go back still takes a reason', async () => {
  const order = paidHours();
  // An empty answer leaves out even the list of payments; typing works only if the form still
  // renders its reason field.
  app.answer('GET /student_orders/payments', () => ({}));
  await openPage('student_order_handle_refund', { student_order_id: order.id, title: '取消报名' });
  await app.type('输入原因(必填)', '不学了');
});
