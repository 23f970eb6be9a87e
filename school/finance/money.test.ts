/*
 * Checks that money and lessons come out the same wherever they are shown: on cards, orders,
 * refunds, sellers' figures, entries by hand and recognised income. Each test takes a school from
 * principal(), changes its records through the books functions or through requests, and reads the
 * result back from the routes. Amounts are in fen, and those going out are negative in the books.
 */
import { sum, sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import type { CardClassConsume, PurchaseRow } from '../../src/cards/StudentCardApi/card';
import type { RefundableRights, RefundMethod } from '../../src/orders/StudentOrderApi';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import { cancelOrder } from '../books/cancel';
import { categories } from '../books/categories';
import { pay, placeOrder } from '../books/enrol';
import { standing } from '../books/figures';
import { deduct } from '../books/handling';
import { refund } from '../books/refund';
import { exact } from '../books/sums';
import { dayOf, timeOf } from '../sample/dates';

/**
 * Logs in user 1 for org 3, which is why the tests pick their records by org_id 3.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  return school;
}

const usedIn = (classes: CardClassConsume[]) => sumBy(classes, (one) => one.total_used_count);

test('every card tells the same by purchase, by class and by lesson', async () => {
  const school = principal();
  const cards = school.records.cards.filter(({ org_id }) => org_id === 3);
  for (const { id, card_type } of cards) {
    const params = { student_card_id: id };
    const detail = await school.get('/student_cards/v3/detail', params);
    const rows: PurchaseRow[] = detail.order_rights;
    // Without used_lesson_count, what the purchases tell can be held against the rows of
    // consume_list.
    const used = sumBy(rows, (row) => row.used_count - row.used_lesson_count);
    // The page has to hold everything the card has used, or the sum below would fall short.
    const paging = { ...params, pn: 0, cpp: 1000, time_by: 'consume_time' };
    const { list } = await school.get('/student_cards/consume_list', paging);
    // A row carries its use under one of three names, depending on how the lesson was taken.
    const taken = sumBy(list, (row: { sign?: Use; simple_consume?: Use; booking_consume?: Use }) =>
      exact((row.sign ?? row.simple_consume ?? row.booking_consume)!.used_count),
    );
    const classes = usedIn(detail.normal_class_consume);
    if (card_type.category === 'duration') {
      // A duration card uses up no lessons, so its rows add up to 0 and its classes count the rows
      // themselves.
      expect([taken, classes]).toEqual([0, list.length]);
    } else {
      // A negative remainder is what was used beyond all purchases. With 10 used from purchases
      // and -2 remaining, used - owed gives the 12 that were taken.
      const owed = Math.min(0, detail.student_card.remain_count);
      // Lessons taken outside normal classes are missing from classes, so they are added for the
      // comparison.
      const beside = detail.simple_consume_count + detail.booking_consume_count;
      expect(exact(taken)).toBe(exact(classes + beside));
      expect(exact(taken)).toBe(exact(used - owed));
    }
  }
});
interface Use {
  used_count: number;
}

test('a part of an order goes back, and every page knows', async () => {
  const school = principal();
  const { records } = school;
  const student = records.students.find(({ org_id }) => org_id === 3)!;
  // The student must have no card of this type yet, or lessons from before would mix with the
  // counts expected below.
  const card_type = records.cardTypes.find(
    (type) =>
      type.org_id === 3 &&
      type.category === 'class_hour' &&
      !records.cards.some((card) => card.student === student && card.card_type === type),
  )!;
  const act = actOf(records.staff[0]);
  // 48 paid lessons and 2 free ones make the 50 of lesson_count further down.
  const item = { card_type, count: 48, free_count: 2, achievement_type: 'reg' as const };
  const cards = [{ ...item, origin_amount: 555_500 }];
  const order = placeOrder(records, 3, student, { cards }, act);
  // Asks anew at each call, so the same check can follow each change.
  const detail = () => school.get('/student_orders/v3/detail', { student_order_id: order.id });
  const { card_items } = await detail();
  // 555_500 less 55_600 leaves the 499_900 that is paid from here on.
  await school.post('/student_orders/v2/change_price.json', {
    student_order_item_id: card_items[0].item.id,
    discount_type: 'cut',
    discount_value: 55_600,
  });
  expect(await detail()).toMatchObject({
    top_status: 'app_unpaid',
    deadline: timeOf(8) - 1,
    buttons: ['to_pay'],
    order_change_count: 1,
    card_items: [{ item: { achievement_type: 'reg', amount: 499_900 } }],
    order: { status: 'unpaid', amount: 499_900, total_can_refund_amount: 0 },
  });

  const [{ id }] = records.accounts.filter(({ org_id }) => org_id === 3);
  // Read before paying, because the sample may already have payments in this month; only the
  // difference is compared at the end.
  const before = await school.get('/finance/flow_by_month', { pn: 0, cpp: 20 });
  pay(records, order, { way: 'scan', amount: 499_900 }, act);
  // 2 of 50 lessons go, which leaves 48.
  deduct(records, order.cards[0].card!, 2, { ...act, note: '集训' });

  const { order_rights } = await school.get('/student_orders/can_refund_list', {
    student_order_id: order.id,
  });
  const [rights]: RefundableRights[] = order_rights;
  expect(rights).toMatchObject({ remain_count: 48, free_count: 2, remain_desc: '剩余48课时' });
  // The price is spread over the 48 paid lessons only: 499_900 / 48 is about 10_414.58, and 24 of
  // those make 249_950. Over all 50 lessons it would be 239_952.
  const amount = Math.floor(rights.unit_price * 24);
  expect(amount).toBe(249_950);
  const { refund_method_box } = await school.get('/order_rights/refund/payment_info', {
    rights_id: rights.id,
  });
  const methods: RefundMethod[] = refund_method_box;
  expect(methods.map(({ method }) => method)).toEqual([
    '退回扫码收款',
    '现金',
    '招商银行',
    '微信收款码',
    '退回学员电子钱包',
  ]);
  const refund = { rights_id: rights.id, reason: '搬家', lesson_count: 24 };
  // The service charge is part of what the 24 lessons are worth: 240_000 goes back to the student
  // and 9_950 stays.
  const part = { ...refund, amount: amount - 9_950, service_charge: 9_950 };
  // A channel that is not among the offered methods is refused, and the single refund record below
  // shows that nothing was booked for it.
  const wrong = await school.post('/order_rights/v2/refund.json', { ...part, channel: 'pos' });
  expect(wrong).toMatchObject({ status: 422, msg: '请选择退款账户' });
  await school.post('/order_rights/v2/refund.json', { ...part, ...methods[1] });
  // The cash method names the org's first account in its channel.
  expect(methods[1].channel).toContain(`${id}`);
  expectBalance(records);

  // The 2 lessons used cost 2 × 10_414.58, so 20_829. What can still go back falls by the full
  // 249_950, service charge included, though only 240_000 is shown as refunded.
  expect(await detail()).toMatchObject({
    top_status: 'success',
    refund_info: { total_refund_record_count: 1, total_refund_amount: 240_000 },
    order: { total_can_refund_amount: 499_900 - 20_829 - 249_950 },
  });
  const usage = await school.get('/order_rights/v2/detail', { rights_id: rights.id });
  // 50 lessons less 2 used and 24 returned leave 24.
  expect(usage).toMatchObject({
    order_rights: { remain_count: 24, lesson_count: 50 },
    used_detail: { lesson_consume: { total_used_count: 2 } },
    refund_info: { total_refund_count: 24, total_refund_amount: 240_000 },
    remain_income_recognition_amount: 499_900 - 20_829 - 249_950,
  });

  const { periods } = await school.get('/finance/flow_by_month', { pn: 0, cpp: 20 });
  const [month] = periods;
  // Both were booked moments apart, so either may stand first.
  expect(month.list.slice(0, 2).map((one: { amount: number }) => Math.abs(one.amount))).toEqual(
    expect.arrayContaining([499_900, 240_000]),
  );
  // The month may be new since the first reading; its totals then started from 0.
  const known = before.periods.find((one: Month) => one.period_str === month.period_str);
  expect(month.total_income - (known?.total_income ?? 0)).toBe(499_900);
  expect(month.total_expense - (known?.total_expense ?? 0)).toBe(-240_000);
});
interface Month {
  period_str: string;
  total_income: number;
  total_expense: number;
}

test('what went back counts against its seller when it went back', async () => {
  const school = principal();
  const { records } = school;
  // Clears the sample's sellers, so only the two orders sold below count.
  for (const order of records.orders) order.achievement = undefined;
  const staff = records.staff.find(({ org_id }) => org_id === 3)!;
  const student = records.students.find(({ org_id }) => org_id === 3)!;
  const card_type = records.cardTypes.find(
    (one) => one.org_id === 3 && one.category === 'class_hour',
  )!;
  const [account] = records.accounts.filter(({ org_id }) => org_id === 3);
  const way = { way: 'self' as const, account };
  // Sells 10 lessons for 100_000 nine days ago and credits the seller with half.
  const sell = () => {
    const act = actOf(staff);
    const cards = [{ card_type, count: 10, origin_amount: 100_000 }];
    const order = placeOrder(records, 3, student, { cards }, { ...act, time: timeOf(-9) });
    pay(records, order, { ...way, amount: 100_000 }, { ...act, time: timeOf(-9) });
    order.achievement = [{ staff, percent: 50 }];
    return order;
  };
  // From the first order 4 of 10 lessons go back today, worth 40_000.
  const [{ purchase }] = sell().cards;
  refund(records, { purchase: purchase!, count: 4, amount: 40_000 }, way, actOf(staff));
  const order = sell();
  const ways = new Map([[order.payments[0], way]]);
  // The second order is cancelled today, so its whole 100_000 goes back the way the map gives for
  // its payment.
  cancelOrder(records, order, { ways }, actOf(staff));

  // Gives the seller's total first, then status and amount of each order, so one line checks both
  // pages.
  const brought = async (from: number, to: number) => {
    const asked = { start_date: timeOf(from), end_date: timeOf(to) };
    const { sales_achievement } = await school.get('/finance/achievement_statics', asked);
    const own = { ...asked, user_id: staff.user_id };
    const { achievement_orders } = await school.get('/finance/achievements_by_sale', own);
    const total = sales_achievement.find((one: Sold) => one.user.id === staff.user_id).amount;
    const rows = achievement_orders.map((one: Sold) => [
      one.student_order.status,
      one.achievement_amount,
    ]);
    return [total, ...rows];
  };
  // Nine days ago each order brought half of 100_000.
  expect(await brought(-9, -8)).toEqual([100_000, ['paid', 50_000], ['paid', 50_000]]);
  // Today takes back half of 40_000 and half of 100_000. The cancelled order still counts as paid
  // here, because it has an amount in this time.
  expect(await brought(0, 1)).toEqual([-70_000, ['paid', -20_000], ['paid', -50_000]]);
  // Over the whole time the first order keeps half of 60_000. The cancelled one comes to 0 and
  // only then shows as cancelled.
  expect(await brought(-9, 1)).toEqual([30_000, ['paid', 30_000], ['cancelled', 0]]);
});
interface Sold {
  user: { id: number };
  amount: number;
  student_order: { status: string };
  achievement_amount: number;
}

test('whoever sell together bring what was paid, to the fen', async () => {
  const { records, get } = principal();
  const sellers = records.staff.filter(({ org_id }) => org_id === 3).slice(0, 2);
  for (const one of records.orders) one.achievement = undefined;
  const order = records.orders.find((one) => one.org_id === 3 && one.payments.length)!;
  // An odd amount on purpose: half of it is 100_027.5, and rounding each half up would give
  // 200_056.
  order.payments = [{ ...order.payments[0], amount: 200_055 }];
  order.achievement = sellers.map((staff) => ({ staff, percent: 50 }));
  const [{ time }] = order.payments;
  // The end is exclusive, so one second is enough to hold the payment.
  const asked = { start_date: time, end_date: time + 1 };
  const { sales_achievement } = await get('/finance/achievement_statics', asked);
  expect(sumBy(sales_achievement, ({ amount }: Sold) => amount)).toBe(200_055);
});

test('an entry by hand is deleted by whoever wrote it or keeps the books', async () => {
  const school = principal();
  const { records } = school;
  const entries = () => standing(records.payments).filter(({ type }) => type === 'expense').length;
  const before = entries();
  const enter = async (subject: string) => {
    await school.post('/finance/v2/add_income_or_expense.json', {
      subject,
      type: 'expense',
      amount: 5000,
      financial_account_id: categories.find((one) => one.type === 'expense')!.id,
      account_name: records.accounts.find(({ org_id }) => org_id === 3)!.name,
      finish_time: timeOf(0),
      accounting_type: 'single',
    });
    // Relies on a new entry being put at the end of payments.
    return { payment_id: records.payments.at(-1)!.id };
  };
  const remove = (entry: object) => school.post('/finance/income_or_expense/deleted.json', entry);
  const rent = await enter('房租');
  // Exactly these two roles, so without '财务': this person may delete only their own entries.
  const seller = records.staff.find(
    ({ org_id, roles }) => org_id === 3 && roles.join() === '老师,课程顾问',
  )!;
  school.logIn(seller.user_id, 3);
  const water = await enter('饮用水');
  expect(await remove(rent)).toMatchObject({ status: 403 });
  expect(await remove(water)).toMatchObject({ status: 200 });
  // The rent is still there after the refused attempt, the water is gone.
  expect(entries()).toBe(before + 1);
  school.logIn(1, 3);
  await remove(rent);
  expect(entries()).toBe(before);
});

test('recognised income is the same by day, by way and by student', async () => {
  const school = principal();
  // Both end days count, hence 31 points.
  const days = { start_date: dayOf(-30), end_date: dayOf(0) };
  const { total_consume, consume_amount } = await school.get(
    '/analysis/consume_amount/by_day',
    days,
  );
  expect(consume_amount.x.data).toHaveLength(31);
  expect(sum(consume_amount.y_series[0].data)).toBe(total_consume);
  const range = { start_ts: timeOf(-30), end_ts: timeOf(0) };
  // The answer carries its status beside the amounts, so it has to be taken out before the rest is
  // summed.
  const { status, ...ways } = await school.get('/dashboard/income_recognition/distribution', range);
  expect([status, sum(Object.values<number>(ways))]).toEqual([200, total_consume]);
  for (const group_by of ['card_type', 'student']) {
    const { list } = await school.get('/dashboard/income_recognition/detail', {
      ...range,
      group_by,
    });
    expect(sumBy(list, (row: { total_recg_amount: number }) => row.total_recg_amount)).toBe(
      total_consume,
    );
  }
});
