/*
 * Tests how points are earned, spent, taken back and returned, partly through the school's routes
 * and partly by calling the books directly. Each case starts with `open`, which copies the shared
 * sample records, logs in to org 3 and lays the case's rules over those already there. `total`
 * computes the balance anew at each call, so it can be checked between steps. The order of steps
 * is what many cases are about, since the result depends on what had been spent, and by which rule
 * points were earned.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import { cancelOrder } from '../books/cancel';
import { changeOrder } from '../books/change';
import { pay, placeOrder } from '../books/enrol';
import { changePointRules, pointRulesOf } from '../books/pointRules';
import { addPoints, pointsOf, rewardBinding, rewardShare } from '../books/points';
import { cancelRefund, refund } from '../books/refund';
import { sampleSchool } from '../sample/sampleSchool';
import { endRedemption, redeem } from './redemptions';

/**
 * Built once for all cases; each works on a clone, so none sees the changes of another.
 */
const records = sampleSchool({ students: 4 });
// Runs after each case, so that a failing one cannot leave its faked clock to the next.
afterEach(() => void vi.useRealTimers());

/** A school with one student who has points, and the rules that a case needs. */
function open(cells: object = {}, point = 0) {
  const school = askSchool(structuredClone(records));
  school.logIn(1, 3);
  const { records: all } = school;
  const student = all.students.find(({ org_id }) => org_id === 3)!;
  // Rules that a case does not name keep their sample values.
  changePointRules(all, 3, { cells: { ...pointRulesOf(all, 3).cells, ...cells } });
  // Without starting points there is no entry at all, not one of 0.
  if (point) addPoints(all, { ...actOf(), student, point, note: '入学' });
  const total = () => pointsOf(all, student);
  return { school, all, student, total, student_id: student.id };
}
const on = (point: number) => ({ opened: true, point });

test('a sign earns points once, and loses them when it is undone', async () => {
  const { school, all, total, student, student_id } = open({ sign: on(5) });
  // The lesson must still be unsigned for the student, or signing would earn nothing. Comparing
  // objects works because `structuredClone` keeps shared references within one clone.
  const lesson = all.lessons.find(
    (one) => one.org_id === 3 && one.students.some((e) => e.student === student && !e.signed),
  )!;
  const place = { lesson_id: lesson.id, student_id };
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  // Repeated on purpose: the total must be 5, not 10.
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  expect(total()).toBe(5);
  await school.post('/sign/cancel', place);
  expect(total()).toBe(0);

  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  // Of the 5 points 2 are left, so cancelling can take back only those 2 and the total stops at 0
  // instead of -3.
  addPoints(all, { ...actOf(), student, point: -3 });
  await school.post('/sign/cancel', place);
  expect(total(), 'what was spent stays spent').toBe(0);
  const { periods } = await school.get('/students/reward_point/list', {
    student_id,
    pn: 0,
    cpp: 20,
  });
  // The newest entry comes first.
  const [last] = periods[0].reward_points_record;
  expect(last).toMatchObject({ refer_type: 'cancel_sign', point: -2, extra: place });
  expectBalance(all);
});

test('what was earned and spent is not earned once more', async () => {
  const { school, all, total, student, student_id } = open({ sign: on(5), student_order: on(2) });
  const spend = () => addPoints(all, { ...actOf(), student, point: -total() });
  const lesson = all.lessons.find(
    (one) => one.org_id === 3 && one.students.some((e) => e.student === student && !e.signed),
  )!;
  const place = { lesson_id: lesson.id, student_id };
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  spend();
  // Nothing is left to take back, so the 5 points still count as earned and signing again adds
  // none.
  await school.post('/sign/cancel', place);
  await school.post('/sign/create', { ...place, confirm_sign: 1 });
  expect(total()).toBe(0);

  const [card_type] = all.cardTypes.filter(({ org_id }) => org_id === 3);
  // Amounts are in fen: 100_000 is 1000 yuan, which at 2 points per 100 yuan makes 20.
  const wish = { cards: [{ card_type, count: 10, origin_amount: 100_000 }] };
  const order = placeOrder(all, 3, student, wish, actOf());
  pay(all, order, { amount: 100_000 }, actOf());
  expect(total()).toBe(20);
  spend();
  const more = { cards: [{ card_type, count: 12, origin_amount: 120_000 }] };
  changeOrder(all, order, more, actOf(), { isPaidAnew: true });
  // The full 1200 yuan are paid anew and are worth 24 points. The first 20 were earned before and
  // spent, so just 4 are added.
  pay(all, order, { amount: 120_000 }, actOf());
  expect(total(), 'for the 200 yuan that it costs more').toBe(4);
});

test('a refund takes back the points of its money, until it is cancelled', () => {
  const { all, student, total } = open({ student_order: on(2) });
  const [card_type] = all.cardTypes.filter(({ org_id }) => org_id === 3);
  const wish = { cards: [{ card_type, count: 10, origin_amount: 100_000 }] };
  const order = placeOrder(all, 3, student, wish, actOf());
  pay(all, order, { amount: 100_000 }, actOf());
  // The rule rises after the payment. Refunding 300 yuan must still take 3 × 2 = 6 points and
  // leave 14, not 3 × 7 = 21.
  changePointRules(all, 3, { cells: { ...pointRulesOf(all, 3).cells, student_order: on(7) } });
  const give = (count: number, amount: number) =>
    refund(all, { purchase: order.cards[0].purchase!, count, amount }, { way: 'wallet' }, actOf());
  give(3, 30_000);
  expect(total(), 'by the rule of then').toBe(14);
  changePointRules(all, 3, { cells: { ...pointRulesOf(all, 3).cells, student_order: on(2) } });
  const rest = give(7, 70_000);
  expect(total()).toBe(0);
  // Brings back the 14 points of the second refund; the 6 of the first one stay away.
  cancelRefund(all, rest, actOf());
  expect(total()).toBe(14);
  expectBalance(all);
});

test('an order earns points by what has been paid, and gives them back when it is cancelled', () => {
  const { all, student, total } = open({ student_order: on(2) });
  const [card_type] = all.cardTypes.filter(({ org_id }) => org_id === 3);
  const wish = { cards: [{ card_type, count: 10, origin_amount: 55_000 }] };
  const order = placeOrder(all, 3, student, wish, actOf());
  // 150 yuan hold one full hundred and give 2 points. With the next payment it is 550 yuan, which
  // hold five and give 10.
  pay(all, order, { amount: 15_000 }, actOf());
  expect(total()).toBe(2);
  pay(all, order, { amount: 40_000 }, actOf());
  expect(total()).toBe(10);
  cancelOrder(all, order, {}, actOf());
  expect(total()).toBe(0);
  expectBalance(all);
});

test('points of a cancelled order that were spent go back once they are there again', () => {
  const { all, student, total } = open({ student_order: on(2) }, 55);
  const [card_type] = all.cardTypes.filter(({ org_id }) => org_id === 3);
  const buy = (more: object = {}) => {
    const wish = { cards: [{ card_type, count: 10, origin_amount: 100_000 }], ...more };
    return placeOrder(all, 3, student, wish, actOf());
  };
  // A copy with its own org and price, so the goods in the records stay as they are.
  const goods = { ...all.pointGoods[0], org_id: 3, status: 'active' as const, redeem_expend: 60 };
  const earning = buy();
  pay(all, earning, { amount: 100_000 }, actOf());
  // 55 and 20 earned make 75, and 60 spent leave 15. Cancelling the order should take 20 but finds
  // 15, so 5 remain owed and the 60 that come back are reduced to 55.
  const redemption = redeem(all, student, goods, 1, actOf());
  cancelOrder(all, earning, {}, actOf());
  expect(total()).toBe(0);
  endRedemption(all, redemption, '已撤销', actOf());
  expect(total()).toBe(55);

  const next = buy();
  pay(all, next, { amount: 100_000 }, actOf());
  // The same with an order as the spender: it uses all 75 points, so the 20 of the cancelled order
  // are owed in full. Cancelling this one returns 75 - 20 = 55.
  const other = buy({ offset: { points: 75, amount: 7500 } });
  cancelOrder(all, next, {}, actOf());
  cancelOrder(all, other, {}, actOf());
  expect(total(), 'paid with them').toBe(55);
});

test('what an order owes goes back with what was spent before, not with later points', () => {
  // Only `Date` is faked, so that timers go on as usual while the case moves the clock itself.
  vi.useFakeTimers({ toFake: ['Date'] });
  const { all, student, total } = open({ student_order: on(1) }, 0);
  const [card_type] = all.cardTypes.filter(({ org_id }) => org_id === 3);
  const item = { card_type, count: 10, origin_amount: 100_000 };
  const order = placeOrder(all, 3, student, { cards: [item] }, actOf());
  pay(all, order, { amount: 100_000 }, actOf());
  const spend = (redeem_expend: number) => {
    // Puts a minute between the events, so that spending before the refund and after it have
    // different times.
    vi.advanceTimersByTime(60_000);
    const goods = { ...all.pointGoods[0], org_id: 3, status: 'active' as const, redeem_expend };
    return redeem(all, student, goods, 1, actOf());
  };
  const first = spend(10);
  // Half of the 1000 yuan earned 5 of the 10 points, but all 10 are spent by now, so the refund
  // leaves 5 owed.
  const half = { purchase: order.cards[0].purchase!, count: 5, amount: 50_000 };
  refund(all, half, { way: 'wallet' }, actOf());
  addPoints(all, { ...actOf(), student, point: 8 });
  // These 8 points were spent after the refund, so they come back whole and the debt stays.
  endRedemption(all, spend(8), '已撤销', actOf());
  expect(total(), 'spent since').toBe(8);
  // This spending came before the refund, so it settles the debt: 10 - 5 = 5 are added to the 8.
  endRedemption(all, first, '已撤销', actOf());
  expect(total(), 'half of the ten').toBe(13);
});

test('a binding counts once, and shares up to the most of a day', () => {
  const { all, student, total } = open({
    bind_wechat: on(50),
    share_moments: { ...on(4), max_point_by_day: 10 },
  });
  for (let i = 0; i < 3; i++) rewardBinding(all, student, actOf());
  expect(total()).toBe(50);
  // Two shares give 8 points. A third would make 12, above the 10 of a day, and gives nothing
  // rather than the missing 2.
  for (let i = 0; i < 4; i++) rewardShare(all, student, actOf());
  expect(total()).toBe(58);
  changePointRules(all, 3, { closed: true });
  // A day later the daily limit is free again, so it is the closed rules that stop this share.
  rewardShare(all, student, { time: actOf().time + 86_400 });
  expect(total()).toBe(58);
});

test.each([0, -5, 1.5, 100_000, '7'])('a rule of %s points is refused', async (point) => {
  const { school, all } = open();
  const cells = { sign: { opened: true, point } };
  // `closed` is valid by itself and is sent along to show that one bad rule keeps the whole
  // request from being stored.
  const { status } = await school.post('/org/reward_point/edit.json', { closed: true, cells });
  const { closed, cells: kept } = pointRulesOf(all, 3);
  expect([status, closed, kept.sign.opened]).toEqual([422, false, false]);
});

test('a rule that was stored with 0 can be switched off, and others stay', async () => {
  // Stored directly in the books, since the route refuses an opened rule of 0.
  const { school } = open({ sign: on(0), homework: on(7) });
  // A rule that is switched off may hold 0, and `homework`, which is not sent, must keep its 7.
  const reply = await school.post('/org/reward_point/edit.json', {
    cells: { sign: { opened: false, point: 0 } },
  });
  expect(reply.reward_point_setting.cells).toMatchObject({
    sign: { opened: false, point: 0 },
    homework: on(7),
  });
});

test('what students have is what was given, less what was taken and spent', async () => {
  const { school, all, student, student_id } = open({}, 1000);
  const goods = { main_image: [{ image: 'sample-mug' }], name: '杯子', redeem_expend: 120 };
  await school.post('/reward_points/mall/create_goods.json', goods);
  const [{ id: reward_point_goods_id }] = all.pointGoods;
  const buy = (goods_count: number) =>
    school.post('/reward_points/mall/redeem_goods.json', {
      student_id,
      reward_point_goods_id,
      goods_count,
    });
  // Nine pieces would cost 9 × 120 = 1080, more than the 1000 there are; the other counts are no
  // positive whole numbers.
  for (const count of [0, -1, 0.5, 9]) expect((await buy(count)).status).toBe(422);
  await buy(2);
  // Both purchases together take 240 + 360 and leave 400.
  await buy(3);
  const [first, second] = all.redemptions.map(({ id }) => ({ redeem_record_id: id }));
  await school.post('/reward_points/mall/cancel_redeem.json', first);
  // A second cancelling must not return the 240 points again.
  const twice = await school.post('/reward_points/mall/cancel_redeem.json', first);
  expect(twice.msg).toBe('此兑换已撤销');
  const done = await school.post('/reward_points/mall/confirm_redeem.json', second);
  expect(done).toMatchObject({ status: '已领取' });
  const late = await school.post('/reward_points/mall/cancel_redeem.json', second);
  expect(late.msg).toBe('此兑换已领取');
  const by = { student_id, note: '迟到', refer_type: 'reduce' };
  await school.post('/students/reward_point/add_or_reduce.json', { ...by, point: 40 });

  const days = { start_date: 0, end_date: actOf().time + 60, pn: 0, cpp: 15 };
  const data = await school.get('/reward_point/get_point_data_list', { ...days, filter_type: '' });
  const { offer_points, deductions_points, wiped_points } = data;
  // The cancelled 240 are no longer among the spent ones, so 1000 - 40 - 360 = 600 agrees with the
  // balance below.
  expect([offer_points, deductions_points, wiped_points]).toEqual([1000, 40, 360]);
  const rank = await school.get('/workbench/reword_point_rank', { pn: 0, cpp: 15 });
  expect(rank.total_reward_points).toBe(600);
  expect(pointsOf(all, student)).toBe(600);
  expectBalance(all);
  // Moves the spending to yesterday while the return stays today. The window then holds a return
  // without its spending, which must show as 0 and not as a negative number.
  const old = all.points.filter(({ type, point }) => type === 'redeem' && point < 0);
  for (const entry of old) entry.time -= 86_400;
  const today = { ...days, start_date: actOf().time - 3600, filter_type: '' as const };
  const { wiped_points: back } = await school.get('/reward_point/get_point_data_list', today);
  expect(back, 'what came back is not spent').toBe(0);

  await school.post('/reward_point/clearing_org_points.json', { note: '学期结束' });
  expect(pointsOf(all, student)).toBe(0);
});

test('whoever has had no card for long enough loses the points once', () => {
  const { school, all, student, total } = open({ clear_points_no_card: on(30) }, 100);
  const day = 86_400;
  const card = all.cards.find((one) => one.student === student)!;
  // With a single card left, no other one can keep the points alive.
  all.cards = [card];
  const close = () => {
    // Moving the closing back by a day makes the next request for the workbench close that day
    // again.
    all.closed_until -= day;
    return school.get('/workbench');
  };
  return close().then(async () => {
    expect(total()).toBe(100);
    card.status = 'terminated';
    // The rule's 30 are days, so the last entry has to be at least 31 days old. `Math.min` leaves
    // entries that are older still as they are.
    for (const entry of card.entries) entry.time = Math.min(entry.time, actOf().time - 31 * day);
    await close();
    expect(total()).toBe(0);
    // Points given after the clearing must survive the next closing, although the student still
    // has no active card.
    addPoints(all, { ...actOf(), student, point: 5 });
    await close();
    expect(total()).toBe(5);
  });
});

test('teachers give points, but see neither rules nor what is to be handed out', async () => {
  const { school, student_id } = open();
  // Replaces the login that `open` made, so the requests below come from a teacher.
  school.logIn(2, 3);
  const by = { student_id, note: '抢答', refer_type: 'add', point: 5 };
  expect((await school.post('/students/reward_point/add_or_reduce.json', by)).status).toBe(200);
  for (const path of ['/org/reward_point_setting', '/reward_points/mall/get_redeem_record']) {
    expect((await school.get(path, { pn: 0, cpp: 10 })).status).toBe(403);
  }
});
