/*
 * Tests orders that are paid before the school knows the student, or even what was bought:
 * binding, unbinding, refunds, renewals and receipts. Further tests cover price cuts, payer
 * fields, earlier versions of an order and moving a payment to another account. Every test starts
 * with a new school and works on it both through routes and by calling the books directly on the
 * same records. Orders are picked from the sample data by condition, so the tests rely on such
 * orders being there. expectBalance follows many of the steps that move money or lessons.
 */
import { beforeEach, expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import type { OrderRecord } from '../books/Books';
import { cancelOrder, paybacksOf } from '../books/cancel';
import { leftOf } from '../books/card';
import { isClosed } from '../books/cards';
import { categoryOf } from '../books/categories';
import { closeDays } from '../books/closeDays';
import { pay } from '../books/enrol';
import { deduct } from '../books/handling';
import { balanceOf } from '../books/money';
import { dueOf, paidOf } from '../books/order';
import { bindOrder } from '../books/payFirst';
import { dayOf } from '../sample/dates';
import { sell } from './onlineSale';

/**
 * Replaced before each test, so the helpers below read it when called instead of keeping a copy.
 */
let school: ReturnType<typeof askSchool>;
beforeEach(() => {
  school = askSchool();
  school.logIn(1, 3);
});
/**
 * Finds the first sold order that has no student yet and meets the condition. A bound order no
 * longer matches, so tests fetch it once and hold on to it.
 */
const orderWith = (is: (order: OrderRecord) => unknown) =>
  school.records.orders.find((one) => one.sale && !one.student && is(one))!;
const student = () => school.records.students.find(({ org_id }) => org_id === 3)!;
const detail = ({ id }: OrderRecord) =>
  school.get('/student_orders/v3/detail', { student_order_id: id });
const unbind = ({ id: student_order_id }: OrderRecord) =>
  school.post('/student_orders/bind_student_and_order_info/cancel.json', { student_order_id });

test('what a parent has bought waits for its student, and goes on their card', async () => {
  const order = orderWith(({ cards }) => cards.length);
  // The closing mark and the order both go back 30 days of 86,400 seconds, so that closeDays has a
  // month to work through while the order waits.
  school.records.closed_until -= 30 * 86_400;
  order.time -= 30 * 86_400;
  order.cards[0].expire_date = dayOf(-1); // it would have run out meanwhile
  closeDays(school.records);
  expect(order.cancelled).toBeUndefined(); // it has been paid
  expect(await detail(order)).toMatchObject({
    top_status: 'need_stu_info',
    buttons: ['need_stu_info'],
    group_buy: { status: 'in_progress', user_count: 8 },
  });
  const ids = { student_order_id: order.id, student_id: student().id };
  // The route dates the cards anew when binding, so the expiry set to yesterday above doesn't keep
  // the 10 lessons from arriving.
  expect((await school.post('/student_orders/bind_student.json', ids)).status).toBe(200);
  const { purchase } = order.cards[0];
  expect([purchase?.card.student, leftOf(purchase!), dueOf(order)]).toEqual([student(), 10, 0]);
  expectBalance(school.records);
  // The same request again is refused, as the order has its student by now.
  expect((await school.post('/student_orders/bind_student.json', ids)).status).toBe(422);

  const back = { amount: paidOf(order), channel: 'wallet' };
  // All 10 lessons and the whole sum paid go back, which is what turns the group buy to failed.
  // Cancelling the refund below must bring it back to in_progress.
  const all = { rights_id: purchase!.id, lesson_count: 10, ...back };
  expect((await school.post('/order_rights/v2/refund.json', all)).status).toBe(200);
  expect(await detail(order)).toMatchObject({ group_buy: { status: 'failed' } });
  // Takes the refund just made, which is the last one in the list.
  const [{ id }] = school.records.refunds.slice(-1);
  await school.post('/order_rights/refund/cancel.json', { rights_refund_id: id });
  expect(await detail(order)).toMatchObject({ group_buy: { status: 'in_progress' } });

  expect((await unbind(order)).status).toBe(200);
  // Unbinding takes the lessons off the purchase again, and the order goes back to asking for a
  // student.
  expect(leftOf(purchase!)).toBe(0);
  expect(await detail(order)).toMatchObject({ buttons: ['need_stu_info'] });
  expectBalance(school.records);
  await school.post('/student_orders/bind_student.json', ids);
  // The purchase is read from the order again, since the one held above was emptied by unbinding.
  // Once something has been deducted from the card, unbinding has to be refused, and the refusal
  // must leave the books balanced.
  deduct(school.records, order.cards[0].purchase!.card, 300, { time: Date.now() / 1000 });
  expect((await unbind(order)).msg).toBe('课卡或杂费已使用，不能取消关联');
  expectBalance(school.records);
});

test('what a parent gets for nothing waits for its student, not for money', async () => {
  const { records, post } = school;
  // Only the item is borrowed from a sample order; a new order is sold with a copy of it at a
  // price of 0.
  const [item] = orderWith(({ cards }) => cards.length).cards;
  const about = { name: '顾一宁' };
  const order = sell(records, 3, { cards: [{ ...item, origin_amount: 0 }] }, { about });
  records.closed_until -= 30 * 86_400;
  order.time -= 30 * 86_400;
  // There is no payment here that could keep the order alive. With nothing due, it must still get
  // through the closed days and go on waiting for its student.
  closeDays(records);
  expect(await detail(order)).toMatchObject({ buttons: ['need_stu_info'] });
  const ids = { student_order_id: order.id, student_id: student().id };
  expect(await post('/student_orders/bind_student.json', ids)).toMatchObject({ status: 200 });
  expect(leftOf(order.cards[0].purchase!)).toBe(10);
});

test('the first payment stays a deposit, and the receipt tells of all that came after', async () => {
  const { get, records } = school;
  const order = orderWith(({ other }) => other?.type === 'open');
  const card_type = records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  // The new item costs 10,000 fen more than was paid, so exactly that much is due after binding
  // and the second payment settles it.
  const paid = order.payments[0].amount;
  const item = { card_type, origin_amount: paid + 10_000, count: 10 };
  bindOrder(records, order, student(), { cards: [item] }, { time: Date.now() / 1000 });
  const second = pay(records, order, { amount: 10_000 }, { time: Date.now() / 1000 });
  const receipt = await get('/student_orders/v2/order_receipt', { student_order_id: order.id });
  expect(receipt.order.unified_collection_code_info_json).toBeUndefined();
  expect(receipt.payments.map(({ amount }: { amount: number }) => amount)).toEqual([paid, 10_000]);
  // The category depends on when the money came: what was paid before binding remains a deposit,
  // and what is paid after it counts as income from the enrolment.
  expect([order.payments[0], second!].map((one) => categoryOf(one).name)).toEqual([
    '预收定金',
    '报课收入',
  ]);
});

test('what goes on a card that the student has is a renewal, until it is unlinked', async () => {
  const order = orderWith(({ cards }) => cards.length);
  const [{ card_type }] = order.cards;
  // The student is chosen by way of the card: any open card of the type that was sold will do, and
  // its owner becomes the student to bind.
  const card = school.records.cards.find((one) => one.card_type === card_type && !isClosed(one))!;
  // Asks for the detail on every call, because the type is expected to change between calls.
  const type = async () => (await detail(order)).card_items[0].item.achievement_type;
  expect(await type()).toBe('reg');
  // Naming the card is what makes this a renewal; bind_student falls back to reg without one.
  const ids = { student_order_id: order.id, student_id: card.student.id, student_card_id: card.id };
  await school.post('/student_orders/bind_student.json', ids);
  expect(await type()).toBe('renew');
  await unbind(order);
  expect(await type()).toBe('reg');
});

test('who wants to pay less than was paid hears what helps', async () => {
  const { orders } = school.records;
  // With a single card, the item id built below is sure to point at the only item. With nothing
  // due, any cut would bring the price below what was paid.
  const isPaid = (one: OrderRecord) => one.org_id === 3 && one.cards.length === 1 && !dueOf(one);
  const refusalFor = async (way: string) => {
    const { id } = orders.find(
      (one) => isPaid(one) && !one.cancelled && one.payments.some((paid) => paid.way === way),
    )!;
    // An item id is the order id times 100 plus the place of the item, so the first item of order
    // 42 is 4201.
    const cut = { student_order_item_id: id * 100 + 1, discount_type: 'cut', discount_value: 100 };
    return (await school.post('/student_orders/v2/change_price.json', cut)).msg;
  };
  // The advice depends on how the money came: for a payment made by way of self it is to change
  // the order, for a remote one a partial refund.
  expect(await refusalFor('self')).toContain('修改订单');
  expect(await refusalFor('remote')).toContain('部分退费');
});

test('money that came for nothing yet becomes an order of at least as much', async () => {
  const { records } = school;
  const order = orderWith(({ other }) => other?.type === 'open');
  expect(await detail(order)).toMatchObject({ buttons: ['need_stu_and_order_info'] });
  const card_type = records.cardTypes.find(({ org_id }) => org_id === 3)!;
  const bind = (origin_amount: number) => {
    const cards = [{ card_type, count: 10, origin_amount }];
    bindOrder(records, order, student(), { cards }, { time: 1 });
  };
  // 50,000 fen have been paid, so 49,999 is just too little. The refused attempt must leave the
  // order unbound, or the next one could not succeed.
  expect(() => bind(49_999)).toThrow('报名金额不能低于已收金额');
  bind(60_000);
  // 60,000 less the 50,000 paid leaves 10,000 due, hence in_arrear below.
  expect([dueOf(order), paidOf(order)]).toEqual([10_000, 50_000]);
  expect(await detail(order)).toMatchObject({ top_status: 'in_arrear' });
  expectBalance(records);
  await unbind(order);
  // Unbinding also drops the items, so the amount falls from 60,000 back to the 50,000 that came
  // in, and the description of the collection shows again.
  expect(await detail(order)).toMatchObject({
    order: {
      amount: 50_000,
      unified_collection_code_info_json: { description: '声乐小组课定金' },
    },
    buttons: ['need_stu_and_order_info'],
  });
  expectBalance(records);
});

test('what payers are asked for stays as it is where nobody can pay', async () => {
  const org = school.records.orgs.find(({ id }) => id === 3)!;
  // Sends the same request each time and reads the result from the org itself, so the two answers
  // differ only through the ways to pay.
  const ask = async () => {
    await school.post('/org/unified_collection_code_setting/edit.json', { cells: { age: true } });
    return org.payer_fields?.age;
  };
  const { pay_ways } = org;
  org.pay_ways = [];
  expect(await ask()).toBeUndefined();
  org.pay_ways = pay_ways;
  expect(await ask()).toBe(true);
});

test('who paid before the student was known gets it back on the wallet of that student', () => {
  const { records } = school;
  const order = orderWith(({ cards }) => cards.length);
  bindOrder(records, order, student(), { cards: order.cards }, { time: 1 });
  // Read before cancelling, because the payback supplies both the payment that the ways are keyed
  // by and the amount the wallet should gain.
  const [{ payment, amount }] = paybacksOf(order);
  const before = balanceOf(records, student());
  cancelOrder(records, order, { ways: new Map([[payment, { way: 'wallet' }]]) }, { time: 1 });
  expect(balanceOf(records, student())).toBe(before + amount);
  expectBalance(records);
});

test('what an order was before a change can be looked at, not changed', async () => {
  const order = school.records.orders.find(({ versions }) => versions.length)!;
  const { history_orders } = await school.get('/student_orders/history/list', {
    student_order_id: order.id,
  });
  const [{ order: old }] = history_orders;
  // An earlier version has an id of its own, which the detail route accepts. Its menu and payments
  // are empty, and cancelling by that id finds no order.
  expect(await school.get('/student_orders/v3/detail', { student_order_id: old.id })).toMatchObject(
    {
      order: { amount: 910_000, is_history_order: true },
      top_menu: [],
      order_payments: { payments: [] },
    },
  );
  const cancel = await school.post('/student_orders/cancel_v2.json', { student_order_id: old.id });
  expect(cancel.status).toBe(404);
});

test('a payment moves to another account, and counts once', async () => {
  const { orders, accounts, payments } = school.records;
  const order = orders.find(({ versions }) => versions.length)!;
  const payment = order.payments.find(({ way }) => way === 'self')!;
  // It has to differ from the account the payment is on, or nothing would move.
  const account = accounts.find((one) => one.org_id === 3 && one !== payment.account)!;
  const asked = { payment_id: payment.id, account_name: account.name };
  const before = payments.length;
  // Marked as reconciled beforehand, so that the last check can show that the mark isn't carried
  // over to the new account.
  payment.reconciled = { time: 1, status: 'confirmed' };
  expect((await school.post('/finance/payment/change_account.json', asked)).status).toBe(200);
  const { order_payments } = await detail(order);
  expect(order_payments.payments.map((one: { account_desc?: string }) => one.account_desc)).toEqual(
    ['Tovrel收银账户', account.name],
  );
  // Two payments are added while the order's total stays at 1,000,000 fen, so together they add
  // nothing to what was paid.
  expect([paidOf(order), payments.length]).toEqual([1_000_000, before + 2]);
  expect(payments.at(-1)!.reconciled).toBeUndefined(); // nobody has looked for it there
  expectBalance(school.records);
});
