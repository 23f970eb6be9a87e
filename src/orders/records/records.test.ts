/*
 * Checks the texts of an order row by themselves, then the order pages against a made-up school.
 * The page tests read what they expect from `school.orders` rather than from fixed numbers, and
 * change the school directly with `pay`, so that the app has to find out by asking again. Several
 * of them take the first order that fits a condition, so the school's data must hold at least one
 * such order in org 3.
 */
import { sumBy } from 'es-toolkit';
import { describe, expect, test } from 'vitest';
import { pay } from '../../../school/books/enrol';
import { dueOf, inArrear, totalOf } from '../../../school/books/order';
import { askSchool } from '../../../test/askSchool';
import { app, logIn, openPage, school } from '../../../test/openPage';
import type { OrderRow } from '../StudentOrder';
import { orderLines, orderOwner, orderPrice } from './orderLines';

/**
 * Fills in the least that the functions under test need; the cast lets a case give only the fields
 * it is about. The order's own fields are merged, so a case may set one without losing the id.
 */
const rowOf = ({ order, ...row }: Record<string, unknown> & { order?: object }) =>
  ({
    top_status: 'success',
    card_items: [],
    ...row,
    order: { id: 1, ...order },
  }) as unknown as OrderRow;
const hours = { type: 'class_hour', title: '围棋', achievement_type: 'reg' };
/**
 * Joins the lines with bars and marks those that wait, so that one string checks the texts, their
 * order and the waiting at once.
 */
const textOf = (row: Parameters<typeof rowOf>[0]) =>
  orderLines(rowOf(row))
    .map(({ text, waits }) => text + (waits ? '待分班' : ''))
    .join('|');

describe('a row', () => {
  test.each([
    [
      { card_items: [{ ...hours, lesson_count: 10.5, free_lesson_count: 2 }] },
      '[新签]围棋 12.5课时 ',
    ],
    [
      {
        card_items: [
          { ...hours, lesson_count: 4, used_lesson_count: 4, expire_date: '2027-03-01' },
        ],
      },
      '[新签]围棋有效期至2027-03-01',
    ],
    [{ card_items: [{ type: 'fee', title: '储值卡', yuan: 300.5 }] }, '储值卡 300.5元储值 '],
    [
      {
        top_status: 'hide',
        card_items: [{ ...hours, days: 3, type: 'duration', need_allocation: true }],
      },
      '[新签]围棋 3天 待分班',
    ],
    [{ top_status: 'cancel', card_items: [{ ...hours, need_allocation: true }] }, '[新签]围棋'],
    [
      {
        sundry_items: { items: [{ title: '校服', sundry_specs: '红,XL', count: 2, unit: '件' }] },
        wallet_items: [{ amount: 1_250 }],
        order: { unified_collection_code_info_json: { description: '定金' } },
      },
      '校服(红,XL) 2件|电子钱包充值 12.5元|（来自统一收款码）',
    ],
    [
      {
        order: { unified_collection_code_info_json: { description: '定金', student_name: '小明' } },
      },
      '定金/小明|（统一收款码支付）',
    ],
    [
      {
        move_out_from_info: {
          student: { name: '小红' },
          card_type: { name: '舞蹈季卡', type: 'duration' },
          total_move_out_count: 6,
        },
      },
      '转自：小红 舞蹈季卡 6天',
    ],
    [
      { order: { step_group_buy_info: { store_user_name: '王芳', source: '朋友圈' } } },
      '[团员]王芳|[身份]老学员|[来源]朋友圈',
    ],
    [{ court_order_items: { venue_name: '羽毛球馆', booking_count: 2 } }, '羽毛球馆 2个场次'],
  ])('%j reads %s', (row, text) => {
    expect(textOf(row)).toBe(text);
  });

  test('of a transfer tells what is still to pay, or comes back', () => {
    const priceOf = (from: object) =>
      orderPrice(rowOf({ order: { amount: 1_000 }, move_out_from_info: from }));
    // An empty block is no transfer, so the first price is the order's own 1000; the other two
    // ignore that amount.
    expect(
      [{}, { should_supplemented_amount: 400 }, { should_refund_amount: 50 }].map(priceOf),
    ).toEqual([1_000, 400, -50]);
  });

  test('for nobody yet, and for a guest', () => {
    expect(orderOwner(rowOf({}))).toBe('待关联');
    expect(orderOwner(rowOf({ court_order_items: { venue_name: '球馆' } }))).toBe('匿名');
  });
});

test('orders are found by what they still want, by type and by name', async () => {
  const page = await openPage('student_orders');
  await page.sees('本月');
  await page.tap('有欠款');
  // Waits until the unfiltered rows are gone; counting earlier could count the old list.
  await page.misses('待收款');
  const owed = school.orders.filter((one) => one.org_id === 3 && inArrear(one));
  expect(page.count('尾款待支付')).toBe(owed.length);

  const [{ student }] = owed;
  // Pays all that is due behind the page's back. Leaving for another page and returning is what
  // makes the list show it.
  pay(school, owed[0], { amount: dueOf(owed[0]), way: 'qrcode' }, owed[0]);
  await page.tap('新增报名');
  await page.back();
  // Holds only while this student has no second order in arrears.
  await page.misses(student!.name);

  await page.tap('筛选');
  await page.tap('电子钱包');
  await page.tap('确定');
  await page.misses('有欠款');
  await page.sees('退款成功');
  // Kinds of sale and group roles are written in square brackets, so none may be left among the
  // wallet orders.
  expect(page.count('[')).toBe(0);

  await page.tap('搜索报名记录');
  await page.type('搜索报名记录', '羽毛球馆');
  await page.sees('1个场次');
  // What is typed differs from what the row is known by: the first has a space inside the name,
  // and the others find a row by something else than the text looked for.
  for (const [known, text] of [
    ['孟 知行', '声乐小组课定金/孟知行'],
    ['顾一宁爸爸', '书法课卡'],
    ['13900000021', '王珊'],
  ]) {
    await page.type('搜索报名记录', known);
    await page.sees(text);
  }
});

test('a chosen month is followed by those before it', async () => {
  const asking = askSchool();
  asking.logIn(1, 3);
  const months = async (month?: string) => {
    // The page is large because the comparison below needs all the months in one reply.
    const asked = { pn: 0, cpp: 1000, month };
    const { periods } = await asking.get('/student_orders/v3/by_month', asked);
    return periods.map((one: { month: string }) => one.month);
  };
  // The newest month comes first and is dropped, so asking for the second must give exactly the
  // rest.
  const [, ...older] = await months();
  expect(await months(older[0])).toEqual(older);
  // A month without orders is still answered, as the only one.
  expect(await months('2000-01')).toEqual(['2000-01']);
});

test('a payment shows in the total of its month', async () => {
  const page = await openPage('student_orders');
  // Something is due on it, yet it isn't in arrears.
  const [order] = school.orders.filter((one) => one.org_id === 3 && dueOf(one) && !inArrear(one));
  const before = await totalIn(page);
  pay(school, order, { amount: dueOf(order), way: 'qrcode' }, order);
  await page.tap('报名设置');
  await page.back();
  // The order is settled by now, so what it owed is worked out from a copy without payments, in
  // fen, and divided by 100 for the yuan on the page. The poll allows for the time the list takes
  // to load.
  await expect
    .poll(() => totalIn(page))
    .toBeCloseTo(before + dueOf({ ...order, payments: [] }) / 100);
});
/**
 * Takes the first number in the element around the caption. Without one it gives NaN, which fails
 * the comparison and lets a poll try again.
 */
const totalIn = async (page: typeof app) =>
  Number((await page.sees('实收')).parentElement?.textContent?.match(/[\d.]+/)?.[0]);

test("a student's orders come with their total", async () => {
  logIn();
  const [{ student }] = school.orders.filter((one) => one.org_id === 3 && inArrear(one));
  // Compares the student objects themselves, so the school must share one object among a student's
  // orders. They aren't narrowed to org 3.
  const own = school.orders.filter((one) => one.student === student);
  await openPage('single_student_order_list', { student_id: student!.id });
  await app.sees(`总报名金额:¥${(sumBy(own, totalOf) / 100).toFixed(2)}`);
  expect(app.count('年')).toBeGreaterThan(1);
});

test('whoever wants to hears of payments', async () => {
  logIn();
  await openPage('change_noti_setting');
  // Expected to hit one request only: the same switch is tapped again below and then goes through.
  app.fail('POST /users/student_order/setting/update.json', '网络繁忙');
  await app.tap('推送通知');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  // A failed request must leave nobody subscribed, and the switch still off, or the second tap
  // would turn it off instead of on.
  expect(school.orderSubscribers).toHaveLength(0);
  await app.tap('推送通知');
  await expect.poll(() => school.orderSubscribers).toHaveLength(1);
});
