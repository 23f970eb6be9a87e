/*
 * Drives the order form through the app's pages and then checks the school's books, so each test
 * covers both what is shown and what is recorded. A student with one renewable card is picked
 * before each test, and helpers open the form, buy the standard card or prepare an order to
 * change. Replies are lost, held or failed on purpose to show that a repeated send makes one order
 * and that a late answer does no harm. Prices on the screen are in yuan, those in the books in
 * fen.
 */
import { beforeEach, expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { left } from '../../../school/books/card';
import { openCards, restText } from '../../../school/books/cards';
import { changeOrder } from '../../../school/books/change';
import { pay, placeOrder } from '../../../school/books/enrol';
import { deduct } from '../../../school/books/handling';
import { balanceOf } from '../../../school/books/money';
import { dueOf, movedInOf, paidOf, totalOf } from '../../../school/books/order';
import { addPoints, pointsOf } from '../../../school/books/points';
import type { CardRecord, StudentRecord } from '../../../school/School';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

/**
 * These names must match the requests exactly, as they choose which reply is lost, held or failed
 * and which requests are counted.
 */
const CREATE = 'POST /student_orders/create.json';
const CONVERT = 'GET /students/reward_point/convert_info';
const CHECK = 'GET /student_orders/check_not_pay';

/** Somebody with one card that can be renewed, and no orders that wait for money. */
let card: CardRecord;
let student: StudentRecord;

// The student is taken from the card, so both belong together; a test that needs somebody else
// assigns student before it calls enrol.
beforeEach(() => {
  logIn();
  // The card must not be of the type that buy adds, or a renewal and a new purchase would look
  // alike. An undelivered order would trigger the warning about unpaid renewals, and a second open
  // card would make it unclear which one a tap means.
  const isFree = (one: CardRecord) =>
    one.org_id === 3 &&
    one.card_type.category === 'class_hour' &&
    one.card_type.name !== '口才课卡' &&
    left(one) > 0 &&
    school.orders.every((order) => order.student !== one.student || order.delivered) &&
    openCards(school, one.student).length === 1;
  card = school.cards.find(isFree)!;
  student = card.student;
  // Vitest runs a function returned from beforeEach once the test is over, so the balance of the
  // books is checked after each test.
  return () => expectBalance(school);
});

/**
 * Reads student when called, so a test can still replace it beforehand.
 */
const enrol = async () => {
  await openPage('student_detail', { student_id: student.id });
  await app.tap('办理报名');
};
/** Buys 10 class hours of speech for 1600 yuan. */
async function buy() {
  // The form must be open already. The last tap confirms the purchase editor and leads back to the
  // form.
  await app.tap('添加购课项');
  await app.tap('口才课卡');
  await app.tap('¥1600');
  await app.tap('确定');
}
/**
 * Looks at the orders anew on each call; called before the send it would give an older order.
 */
const newest = () => school.orders.at(-1)!;

test('an order is put together, sent once though its reply gets lost, and paid', async () => {
  const before = school.orders.length;
  await enrol();
  await buy();
  await app.sees('¥1600');
  await app.tap('继续添加');
  await app.sees('为如下续费');
  expect(app.count('口才课卡')).toBe(0); // it is on the form already
  await app.tap(restText(card));
  await app.tap('¥1600');
  await app.sees('续费明细');
  await app.tap('优惠');
  await app.tap('折扣');
  // 85 means 85 percent of the price: 1600 becomes 1360, and with the other card at 1600 the form
  // comes to 2960 yuan, or 296_000 fen.
  await app.type('折扣', '85');
  await app.tap('确定');
  await app.sees('1360.00');
  await app.tap('确定');
  await app.sees('2960.00');

  // The order is made but its answer doesn't arrive. The second tap has to lead to that same
  // order, hence a difference of 1 below.
  app.lose(CREATE);
  await app.tap('提交');
  // Waits until the first attempt has ended in a toast, so that the next tap is a real second
  // attempt.
  await expect.poll(() => app.toasts.length).toBe(1);
  await app.tap('提交');
  await app.sees('选择收款方式');
  expect([school.orders.length - before, totalOf(newest())]).toEqual([1, 296_000]);
  await app.tap('自有方式');
  await app.tap('现金');
  await app.tap('立即收款');
  await app.sees('报名成功');
  expect([dueOf(newest()), paidOf(newest())]).toEqual([0, 296_000]);
  await app.back();
  await app.sees('购买成功'); // the order's own page
  await app.back();
  await app.sees('办理报名'); // not the form
});

test('points belong to the price that they were asked for', async () => {
  // Adds just the difference, so the student has exactly 5000 points whatever the school began
  // with. They are worth 50 yuan, which takes 1600 to 1550.
  addPoints(school, { time: 1, student, point: 5000 - pointsOf(school, student) });
  await enrol();
  await buy();
  await app.tap('可用5000积分抵扣50.00元');
  await app.sees('1550.00');
  // The next request for the conversion is held back until letThrough is called. By then a later
  // request has been answered, and the late reply must not disturb the sum.
  const letThrough = app.hold(CONVERT);
  await app.tap('修改');
  await app.tap('优惠');
  await app.tap('直减');
  // 1600 less 1580 leaves 20 yuan, so only 2000 of the 5000 points can be used and the total falls
  // to 0.
  await app.type('直减金额', '1580');
  await app.tap('确定');
  await app.sees('已优惠¥1580.00');
  await app.tap('确定');
  app.fail(CONVERT);
  await app.tap('提交'); // asks for the price first
  await app.tap('计算失败,点击刷新');
  await app.sees('可用2000积分抵扣20.00元');
  await letThrough();
  await app.sees('0.00');
  // Submitting while the price was still open only asked for the price; no order has gone out so
  // far.
  expect(app.requests(CREATE)).toEqual([]);
  await app.tap('提交');
  await app.sees('报名成功'); // nothing is left to pay
  expect([totalOf(newest()), newest().delivered]).toEqual([0, true]);
});

test('an order that points pay a part of stays one when its reply gets lost', async () => {
  addPoints(school, { time: 1, student, point: 5000 - pointsOf(school, student) });
  const before = school.orders.length;
  await enrol();
  await buy();
  await app.tap('可用5000积分抵扣50.00元');
  await app.sees('1550.00');
  // The retry has to carry the same points as the lost attempt: the single order comes to 160_000
  // − 5_000 = 155_000 fen.
  app.lose(CREATE);
  await app.tap('提交');
  await expect.poll(() => app.toasts.length).toBe(1);
  await app.tap('提交');
  await app.sees('选择收款方式');
  expect([school.orders.length - before, totalOf(newest())]).toEqual([1, 155_000]);
});

test('what costs nothing needs no points', async () => {
  addPoints(school, { time: 1, student, point: 5000 - pointsOf(school, student) });
  await enrol();
  await buy();
  await app.tap('可用5000积分抵扣50.00元');
  await app.sees('1550.00');
  await app.tap('修改');
  await app.tap('优惠');
  await app.tap('直减');
  // The discount equals the price, so nothing is left for points to pay. The offer disappears
  // although it had been ticked, and all 5000 points are still there at the end.
  await app.type('直减金额', '1600');
  await app.tap('确定');
  await app.sees('已优惠¥1600.00');
  await app.tap('确定');
  await app.sees('合计');
  expect(app.count('可用5000积分抵扣50.00元')).toBe(0);
  await app.tap('提交');
  await app.sees('报名成功');
  expect([totalOf(newest()), pointsOf(school, student)]).toEqual([0, 5000]);
});

test('a card is renewed from its page, unless somebody is about to pay for it', async () => {
  await openPage('student_card_detail', { student_card_id: card.id });
  // Starts on the card's page and ends with the order submitted; what follows depends on the
  // orders that are there already.
  const renew = async () => {
    await app.tap('办续费');
    await app.tap('¥1600');
    await app.sees('续费明细');
    await app.tap('确定');
    await app.tap('提交');
  };
  const before = left(card);
  await renew();
  await app.tap('先上课后付款');
  await app.tap('确定');
  await app.tap('完成');
  await app.sees('尾款待支付');
  // Lessons first, money later: the 10 class hours are on the card at once while the whole 160_000
  // fen is still due.
  expect([left(card), dueOf(newest())]).toEqual([before + 10, 160_000]);
  await app.back();
  await app.sees('课卡详情'); // neither the editor nor the form

  await renew();
  // This second order is left waiting for its payment, which is what blocks the third renewal.
  await app.sees('选择收款方式');
  await app.back();
  await app.back();
  const orders = school.orders.length;
  await renew();
  await app.sees('有未支付的续费订单');
  await app.tap('确定');
  // The check ran once for each of the three renewals, and the third one added no order.
  expect([school.orders.length, app.requests(CHECK).length]).toEqual([orders, 3]);
});

test('an unpaid order that renews a card can be changed', async () => {
  await openPage('student_card_detail', { student_card_id: card.id });
  await app.tap('办续费');
  await app.tap('¥1600');
  await app.tap('确定');
  await app.tap('提交');
  await app.sees('选择收款方式');
  await app.back();
  await app.tap('更多');
  await app.tap('修改订单');
  await app.sees('1600.00');
  await app.tap('修改');
  await app.tap('优惠');
  await app.tap('直减');
  await app.type('直减金额', '100');
  await app.tap('确定');
  // Opens the choice of price again and picks the same one; the discount of 100 yuan must survive,
  // so 1500 remains.
  await app.tap('10课时');
  await app.tap('¥1600'); // as before
  await app.sees('已优惠¥100.00');
  await app.tap('确定');
  await app.sees('1500.00');
  await app.tap('续签');
  await app.tap('扩科');
  // Opens the goods and leaves again without picking, which must not keep the change from being
  // sent.
  await app.tap('添加杂费');
  await app.back();
  await app.tap('提交');
  await app.tap('确定');
  await app.sees('选择收款方式');
  // The label 扩科 is recorded as 'cross', and the changed order still renews the same card.
  expect(newest()).toMatchObject({ cards: [{ achievement_type: 'cross', card }] });
  await app.back();
  await app.sees('1次修改');
  await app.back();
  await app.sees('课卡详情'); // the order is there once
});

/** The form of an order for 1600 yuan that is about to be changed. */
async function openToChange(amount = 0) {
  // Places the order straight in the books. A nonzero amount, in fen, is paid before the page
  // opens, so the form begins with that payment known; 0 leaves the order unpaid.
  const { card_type } = card;
  const cards = [{ card_type, count: 10, origin_amount: 160_000 }];
  const order = placeOrder(school, 3, student, { cards }, actOf());
  const account = school.accounts.find(({ org_id }) => org_id === 3);
  if (amount) pay(school, order, { amount, account }, actOf());
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.tap('更多');
  await app.tap('修改订单');
  await app.sees('1600.00');
  return order;
}
/**
 * A change needs a confirmation after the submit button, unlike a new order.
 */
async function submitChange() {
  await app.tap('提交');
  await app.tap('确定');
}

// Each row gives the end of the title, a payment and a discount; the undefined one is skipped, so
// one thing happens at a time.
test.each([
  ['takes money for it', { amount: 160_000 }, undefined],
  ['changes it', undefined, { cut: 30_000 }],
])(
  'an order that is being changed is no longer so once a colleague %s',
  async (_, money, price) => {
    // The form is opened first and the colleague acts afterwards, so the form still holds the
    // order as it was.
    const order = await openToChange();
    const account = school.accounts.find(({ org_id }) => org_id === 3);
    if (money) pay(school, order, { ...money, account }, actOf());
    if (price) {
      const discount = { type: 'cut' as const, value: price.cut };
      changeOrder(school, order, { cards: [{ ...order.cards[0], discount }] }, actOf());
    }
    // Noted after the colleague's step and before the send: a refused change must leave these
    // figures alone.
    const [paid, total, versions] = [paidOf(order), totalOf(order), order.versions.length];
    await submitChange();
    await expect.poll(() => app.toasts).toEqual(['订单已变化，请返回后重试']);
    expect([paidOf(order), totalOf(order), order.versions.length]).toEqual([paid, total, versions]);
  },
);

/** An order is changed, and the reply gets lost. */
async function changeUnheard() {
  const order = await openToChange();
  await app.tap('新签');
  await app.tap('扩科');
  // Set just before the send, so the change reaches the books while the form only sees a failure.
  app.lose('POST /student_orders/change.json');
  await submitChange();
  await expect.poll(() => app.toasts).toHaveLength(1);
  return order;
}

test('a change whose reply got lost is made once, and strikes no money that came since', async () => {
  const order = await changeUnheard();
  const account = school.accounts.find(({ org_id }) => org_id === 3);
  // The money arrives between the two sends. The repeated change must be recognised as done: still
  // one version, and the 160_000 stays paid.
  pay(school, order, { amount: 160_000, account }, actOf());
  await submitChange();
  await expect.poll(() => app.requests('POST /student_orders/change.json')).toHaveLength(2);
  // The sum going away shows that the form was left, so the second answer has been dealt with
  // before the books are read.
  await app.misses('合计');
  expect([order.versions.length, paidOf(order)]).toEqual([1, 160_000]);
});

test('an order can be changed though its student has just had a lesson', async () => {
  const order = await openToChange(160_000);
  await app.tap('新签');
  await app.tap('扩科');
  // Takes one lesson off the card behind the form's back. That alters the card but must not count
  // as a change of the order.
  deduct(school, order.cards[0].card!, 1, actOf());
  await submitChange();
  await app.sees('选择收款方式');
});

test('a change whose reply got lost is no colleague’s: it can be taken back on the form', async () => {
  const order = await changeUnheard();
  // The form goes back to the type it opened with, while the books already hold the other one.
  // This has to be sent as a new change and end as 'reg' again.
  await app.tap('扩科');
  await app.tap('新签');
  await submitChange();
  await app.sees('选择收款方式');
  expect(order.cards[0].achievement_type).toBe('reg');
});

test('what comes off a card pays for another one, and a rest goes back', async () => {
  await openPage('student_card_detail', { student_card_id: card.id });
  await app.tap('转课');
  await app.tap('剩余');
  // 100 yuan come off the card. Against a purchase of 1600 that leaves 1500 to pay; once 1580 is
  // taken off, the price is 20 and 80 go back.
  await app.type('转出金额(元)', '100');
  await app.tap('确定');
  await app.sees('金额¥100.00');
  await app.tap('确定');
  await app.tap('将转出金额抵扣,购买其他课卡或杂费');
  await buy();
  await app.sees('需补');
  await app.sees('1500.00');
  await app.tap('修改');
  await app.tap('优惠');
  await app.tap('直减');
  await app.type('直减金额', '1580');
  await app.tap('确定');
  await app.sees('已优惠¥1580.00');
  await app.tap('确定');
  await app.sees('需退');
  await app.sees('80.00');
  await app.tap('提交');
  // Closing the choice of where the rest goes cancels the send, so no request has been made.
  await app.tap('关闭');
  expect(app.requests(CREATE)).toEqual([]);
  await app.tap('提交');
  await app.tap('退至学员电子钱包');
  app.lose(CREATE);
  await app.tap('确定');
  await expect.poll(() => app.toasts.length).toBe(1);
  await app.tap('提交'); // the way back is known: it is the same order
  await app.sees('转课成功');
  // In fen: 8_000 went to the student's wallet, and the order took in the full 10_000 that left
  // the card.
  expect([balanceOf(school, student), movedInOf(newest())]).toEqual([8_000, 10_000]);
  await app.back();
  await app.back();
  await app.sees('课卡详情');
});

test('whoever tried a lesson enrols after it', async () => {
  const trial = school.students.find((one) => one.org_id === 3 && one.new_status === 'suspect')!;
  // Has to come before enrol, which opens the page of whoever student is.
  student = trial;
  await enrol();
  await buy();
  await app.tap('提交');
  await app.tap('先上课后付款');
  await app.tap('确定');
  await app.sees('报名成功');
  expect([trial.new_status, openCards(school, trial).map(left)]).toEqual(['in_progress', [10]]);
});

test('what somebody has paid for first is told afterwards', async () => {
  const order = school.orders.find((one) => one.other?.type === 'open' && !one.student)!;
  const { mobile } = order.sale!.about;
  // Gives the student the mobile number of the sale, so that the order and the student share it.
  Object.assign(student, { mobiles: [{ mobile, relation: '妈妈' }] });
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.tap('关联学员报名');
  await app.tap(student.name);
  await buy();
  await app.tap('提交');
  await app.sees('尾款待支付');
  // 110_000 of the 160_000 fen are still due: what was paid before counts towards the new
  // purchase.
  expect([order.student, dueOf(order)]).toEqual([student, 110_000]);
  await app.back();
  await app.windowClosed(); // the form is gone
});
