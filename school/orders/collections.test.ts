/*
 * Plays out how an order is paid through the school's routes and through the answers of the people
 * outside the app. A request goes in by a route, the payer it creates is picked from the school's
 * records, and that payer's answer moves the request on. The tests then compare the request's
 * status with what the order still owes, since the two must change together. The setup builds new
 * records before each test, so a test may change staff, scopes or ways to pay as it likes.
 */
import { pull } from 'es-toolkit';
import { beforeEach, expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import type { OrderRecord } from '../books/Books';
import { pay, placeOrder } from '../books/enrol';
import { balanceOf } from '../books/money';
import { dueOf } from '../books/order';
import { othersOf } from '../others';
import type { School, Staff } from '../School';
import { sell } from './onlineSale';

let school: ReturnType<typeof askSchool>;
let order: OrderRecord;
let student_order_id: number;

/** 1000 yuan for 10 class hours, and 300 in the student's wallet. */
beforeEach(() => {
  const records = emptyBooks();
  school = askSchool(records);
  school.logIn(1, 3);
  const student = records.students.find(({ org_id }) => org_id === 3)!;
  const card_type = records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  // The recharge is placed and paid first, which puts 30_000 into the wallet. The order for cards
  // comes after it and stays unpaid, so each test starts with 100_000 due.
  const recharge = placeOrder(records, 3, student, { cards: [], recharge: 30_000 }, actOf());
  pay(records, recharge, { amount: 30_000 }, actOf());
  const cards = [{ card_type, count: 10, origin_amount: 100_000 }];
  // The tests keep this record itself, so `dueOf(order)` shows what the routes have done to it
  // since.
  order = placeOrder(records, 3, student, { cards }, actOf());
  student_order_id = order.id;
});

/**
 * Asking has an effect: the route first closes requests that ask for more than is due, then
 * reports the status.
 */
const statusOf = async (payment_id: number) => {
  const { payment } = await school.get('/student_orders/payment/detail', { payment_id });
  return payment.status;
};
/**
 * Worked out anew at each call. Whoever needs the answers of an earlier moment has to keep them,
 * because a request that has ended is no longer listed.
 */
const payers = () =>
  othersOf(school.records, 3).filter(({ about }) => about && 'student_order_id' in about);
const parent = () => payers()[0];
/**
 * Gives back the id by which `statusOf` finds the request. A second call for the same order closes
 * the first one.
 */
const showCode = async (money: object) => {
  const { payment } = await school.get('/student_orders/qrcode_pay', {
    student_order_id,
    ...money,
  });
  return payment.id;
};

test('a shown code is paid with a part from the wallet, and nothing is taken before', async () => {
  await school.post('/users/student_order/setting/update.json', { student_order_notify: true });
  // 70_000 by code and 30_000 from the wallet make up the 100_000 due. The payer is told the first
  // part alone.
  const id = await showCode({ pay_amount: 70_000, will_use_wallet_amount: 30_000 });
  expect(parent()).toMatchObject({ text: '可以扫码付款：¥700.00', about: { student_order_id } });
  expect(await statusOf(id)).toBe('NONE');
  parent().answers.扫码({});
  // Scanning moves the request to CREATED but books nothing, so the full 100_000 is still due.
  expect([await statusOf(id), dueOf(order)]).toEqual(['CREATED', 100_000]);
  parent().answers.付款({});
  // Both parts are booked by the one answer: 100_000 - 70_000 - 30_000 leaves 0, and the wallet
  // goes from 30_000 to 0.
  expect([await statusOf(id), dueOf(order)]).toEqual(['PAID', 0]);
  expect(balanceOf(school.records, order.student)).toBe(0);
  expect(parent()).toBeUndefined();
  // The message names both parts together, 70_000 + 30_000 in fen, which is 1000 yuan.
  expect(school.records.messages.at(-1)!.text).toContain(`${order.student!.name}支付1000元`);
  expectBalance(school.records);
});

test.each<[string, (records: School, staff: Staff) => void, heard: number]>([
  ['arranges cards', () => {}, 1],
  ['has left the school', ({ staff }, one) => pull(staff, [one]), 0],
  ['only teaches now', (_, one) => Object.assign(one, { roles: ['老师'] }), 0],
  [
    'looks after others',
    ({ scopes }, staff) => {
      // The scope names no student, course or location at all, so this order's student is not
      // among those the adviser looks after.
      staff.roles = ['教务'];
      const none = { student_ids: [], course_ids: [], location_ids: [] };
      scopes.push({ staff, scope: 'subset_students', ...none });
    },
    0,
  ],
])('whether payments are told to whoever %s', async (_, change, heard) => {
  const { records } = school;
  const adviser = records.staff.find((one) => one.org_id === 3 && one.roles.includes('课程顾问'))!;
  // Subscribed before the change is made, so the three cases without a message show that a
  // subscription alone is not enough.
  records.orderSubscribers = [adviser];
  change(records, adviser);
  await showCode({ pay_amount: 100_000 });
  parent().answers.扫码({});
  parent().answers.付款({});
  // The payment goes through in each case. What differs is who hears of it.
  expect(dueOf(order)).toBe(0);
  expect(records.messages.filter(({ mobile }) => mobile === adviser.mobile)).toHaveLength(heard);
});

test('only the last request for an order can be paid, and none once the money came otherwise', async () => {
  const first = await showCode({ pay_amount: 100_000 });
  const params = { student_order_id, amount: 60_000 };
  const { pre_order } = await school.post('/student_orders/remote_wx_prepay.json', params);
  // The new request for 60_000 has closed the one for 100_000, although neither was paid.
  expect(await statusOf(first)).toBe('CLOSED');
  expect(payers()).toHaveLength(1);

  // Kept before the money comes in another way. Afterwards the payer is not listed any more, but
  // this old answer can still be called and has to be refused by itself.
  const late = parent();
  const [{ name: method }] = school.records.accounts.filter(({ org_id }) => org_id === 3);
  await school.post('/student_orders/self_pay.json', {
    student_order_id,
    method,
    pay_amount: 50_000,
  });
  expect(await statusOf(pre_order.id)).toBe('CLOSED');
  expect(() => late.answers.付款({})).toThrow('此收款已失效');
  // Just the 50_000 paid to the school's own account counts: 100_000 - 50_000. The late answer
  // added nothing.
  expect(dueOf(order)).toBe(50_000);
  expectBalance(school.records);
});

test('who may only look at a student shows no code to collect money from them', async () => {
  const { records, get } = school;
  const staff = records.staff.find((one) => one.org_id === 3 && one.roles[0] === '教务')!;
  const none = { student_ids: [], course_ids: [], location_ids: [] };
  // `can_view_out` lets this person open the order's detail, while the empty scope gives them no
  // student to act for.
  records.scopes.push({ staff, scope: 'subset_courses', can_view_out: true, ...none });
  school.logIn(staff.user_id, 3);
  const asked = { student_order_id, pay_amount: 100_000 };
  expect(await get('/student_orders/v3/detail', asked)).toMatchObject({ status: 200 });
  // Though this is a GET as well, it creates a request for money, so being allowed to look does
  // not suffice.
  expect(await get('/student_orders/qrcode_pay', asked)).toMatchObject({ status: 403 });
  expect(payers()).toEqual([]);
});

test('nobody is asked for money, or pays it, where no way to do so is open', async () => {
  const { records, get, post } = school;
  await showCode({ pay_amount: 100_000 });
  parent().answers.扫码({});
  // Taken while paying was still possible, so that the refusal below comes from the payment and
  // not from a missing payer.
  const { 付款 } = parent().answers;
  const org = records.orgs.find(({ id }) => id === 3)!;
  org.pay_ways = [];
  const refused = { status: 422, msg: '机构还未开通收款' };
  expect(() => 付款({})).toThrow(refused.msg);
  const money = { student_order_id, pay_amount: 100_000 };
  expect(await get('/student_orders/qrcode_pay', money)).toMatchObject(refused);
  expect(await post('/student_orders/pos_pay.json', money)).toMatchObject(refused);
  const wish = { cards: order.cards };
  const sale = { about: { name: '顾南星' } };
  // The sale is refused before an order is placed. That is why the last order in the records is
  // still the one from the setup.
  expect(() => sell(records, 3, wish, sale)).toThrow(refused.msg);
  expect([records.orders.at(-1), dueOf(order)]).toEqual([order, 100_000]);
});

test("a payer's code is charged once they agree, and never twice", async () => {
  const params = { student_order_id, pay_amount: 100_000, scan_code: '138000000000000001' };
  // A code of the wrong form is refused before a request is made. The one above has 18 digits and
  // begins with 13, which passes.
  const wrong = await school.post('/student_orders/scan_pay.json', { ...params, scan_code: '7' });
  expect(wrong.status).toBe(422);
  const { payment } = await school.post('/student_orders/scan_pay.json', params);
  // A scanned code starts at CREATED and skips NONE, as the payer is already there and just has to
  // agree.
  expect(await statusOf(payment.id)).toBe('CREATED');
  parent().answers.拒绝({});
  expect(await statusOf(payment.id)).toBe('CLOSED');

  // A refused request does not stand in the way of the next one for the same order.
  await school.post('/student_orders/scan_pay.json', params);
  const { answers } = parent();
  answers.付款({});
  // The first call has set the request to PAID, so the second one is thrown out before anything is
  // booked.
  expect(() => answers.付款({})).toThrow();
  expect(dueOf(order)).toBe(0);
  expectBalance(school.records);
});

test('a wallet is not filled from itself, in parts or on trust', async () => {
  const { student } = order;
  const recharge = placeOrder(school.records, 3, student, { cards: [], recharge: 5_000 }, actOf());
  const asked = { student_order_id: recharge.id };
  expect(await school.get('/org/pay_setting', asked)).toMatchObject({ show_student_wallet: false });
  expect(await school.get('/student_orders/v3/detail', asked)).toMatchObject({
    can_partial_receivables: false,
    attend_class_before_order: false,
  });
  // With a `pay_amount` of 0 no account is asked for, so the request gets as far as the payment
  // itself, which refuses to fill a wallet from a wallet.
  const { status } = await school.post('/student_orders/self_pay.json', {
    ...asked,
    pay_amount: 0,
    will_use_wallet_amount: 5_000,
  });
  expect(status).toBe(422);
});

test('nobody pays what an order has cost before', async () => {
  const { records } = school;
  const { student } = order;
  const card_type = records.cardTypes.find((one) => one.org_id === 3 && one.name === '口才课卡')!;
  const cards = [{ card_type, count: 10, origin_amount: 100_000 }];
  const { id } = placeOrder(records, 3, student, { cards }, actOf());
  const asked = { student_order_id: id, amount: 60_000 };
  const { pre_order } = await school.post('/student_orders/remote_wx_prepay.json', asked);
  // The first purchase of an order is numbered from the order's id: order 7 would have item 701.
  const cut = { student_order_item_id: id * 100 + 1, discount_type: 'cut', discount_value: 10_000 };
  expect(await school.post('/student_orders/v2/change_price.json', cut)).toMatchObject({
    status: 200,
  });
  expect(await statusOf(pre_order.id)).toBe('CLOSED');
});

test('nobody pays for a student who has been deleted since, nor hands anything over on trust', async () => {
  await school.post('/students/delete.json', { student_id: order.student!.id });
  const [{ name: method }] = school.records.accounts.filter(({ org_id }) => org_id === 3);
  // 100_000 is an ordinary payment. 0 would hand the purchase over before it is paid, and that is
  // refused for a deleted student too.
  for (const pay_amount of [100_000, 0]) {
    const money = { student_order_id, method, pay_amount };
    expect((await school.post('/student_orders/self_pay.json', money)).msg).toContain('学员已删除');
  }
  expect([dueOf(order), order.delivered]).toEqual([100_000, undefined]);
});
