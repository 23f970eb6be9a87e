/*
 * Drives the gift page and the pages that adjust a purchase against a simulated school, then
 * checks the school's own records and not just the screen. A test logs in, opens a page with its
 * parameters, types and taps by the visible labels, and waits for the window to close before it
 * looks at the purchase. Refused input is checked by the toasts, and lost replies are staged with
 * app.lose before the tap they concern.
 */
import { expect, test } from 'vitest';
import { leftOf, purchasesOf } from '../../../school/books/card';
import { give } from '../../../school/books/handling';
import { today } from '../../../school/common/clock';
import { app, logIn, openPage, school } from '../../../test/openPage';
import type { CardCategory } from '../../common/CardCategory';

/**
 * The first match, so tests that ask for the same category work on the same card.
 */
const cardOf = (category: CardCategory) =>
  school.cards.find((one) => one.org_id === 3 && one.card_type.category === category)!;

/** A free purchase on a card of some category. */
function gift(category: CardCategory, count = 10) {
  logIn();
  // Date.now() is in milliseconds, the school's times are in seconds.
  return give(school, cardOf(category), { count }, { time: Date.now() / 1000 });
}

test('stored value is given until a day, and the parents hear of it', async () => {
  logIn();
  const card = cardOf('fee');
  const { student } = card;
  const ids = { student_card_id: card.id, student_id: student.id };
  await openPage('student_card_free', { category: 'fee', ...ids });
  // Submits the empty form on purpose: the first of three refusals, for the amount, the day and
  // the reason, whose toasts are compared in order below.
  await app.tap('确定');
  await app.type('储值金额', '12.5');
  await app.tap('储值存在有效期');
  await app.tap('确定');
  // Nothing is picked in the chooser, just confirmed, so the day is the one it opens with: today.
  await app.tap('选择有效期');
  await app.sees('选择到期时间');
  await app.tap('确定');
  await app.misses('选择到期时间');
  await app.tap('确定');
  await app.tap('通知学生/家长');
  await app.type('输入原因(必填)', '生日');
  await app.tap('确定');
  await app.windowClosed();
  expect(app.toasts).toEqual(['请输入储值金额', '请选择有效期', '请输入赠送原因']);
  // New purchases go to the end, so the last is the one just given.
  const given = purchasesOf(card).at(-1)!;
  expect([leftOf(given), given.expire_date, given.note]).toEqual([12.5, today(), '生日']);
  expect(school.messages.at(-1)).toMatchObject({ mobile: student.default_mobile });
});

test('an end that was chosen and switched off again is none', async () => {
  logIn();
  const card = cardOf('class_hour');
  const ids = { student_card_id: card.id, student_id: card.student.id };
  await openPage('student_card_free', { category: 'class_hour', ...ids });
  await app.type('赠送课时数', '2');
  await app.tap('课时存在有效期');
  await app.tap('选择有效期');
  await app.sees('选择到期时间');
  await app.tap('确定');
  await app.sees(today());
  // Switching off must also drop the day that was picked, on the screen and in what is sent.
  await app.tap('课时存在有效期');
  await app.misses(today());
  await app.type('输入原因(必填)', '生日');
  await app.tap('确定');
  await app.windowClosed();
  expect(purchasesOf(card).at(-1)).toMatchObject({ note: '生日', expire_date: undefined });
});

test('hours are given once, however often their reply gets lost; another time is another gift', async () => {
  logIn();
  const card = cardOf('class_hour');
  // Counted by the reason. The test before this one leaves a gift with the same reason on the same
  // card, so the counts below hold only if the school starts afresh for each test.
  const given = () => purchasesOf(card).filter(({ note }) => note === '生日').length;
  const ids = { student_card_id: card.id, student_id: card.student.id };
  const send = async () => {
    await openPage('student_card_free', { category: 'class_hour', ...ids });
    await app.type('赠送课时数', '2');
    await app.type('输入原因(必填)', '生日');
    await app.tap('确定');
  };
  // Loses the replies to the first tap and to the first retry; the second retry gets through.
  app.lose('POST /order_rights/free.json');
  app.lose('POST /order_rights/free.json');
  await send();
  // Waits for the toast of one failure before the next tap. That makes three requests in all, and
  // still one gift.
  for (const times of [1, 2]) {
    await expect.poll(() => app.toasts).toHaveLength(times);
    await app.tap('确定');
  }
  await app.windowClosed();
  expect(given()).toBe(1);
  localStorage.removeItem('tovrel:last_post_request_time_'); // no doubled tap any more
  await send();
  await app.windowClosed();
  expect(given()).toBe(2);
});

test.each<[CardCategory, string, string, number]>([
  ['class_hour', '变动课时数', '2.5', 7.5],
  ['duration', '变动天数', '3.5', -25], // no days in parts: 35, more than there are
  ['fee', '变动金额', '4', 6],
])('taken off a gift of 10 (%s): %s %s', async (category, field, typed, rest) => {
  const purchase = gift(category);
  await openPage('student_card_change_free_count', { rights_id: purchase.id, category });
  await app.type(field, typed);
  await app.type('输入原因(必填)', '多送了');
  await app.tap('减少');
  await app.tap('确定');
  // 10 - 35 is below zero, so the school refuses and the page stays open.
  if (rest < 0) {
    await expect.poll(() => app.toasts).toContain('超出剩余数量');
    // Shows that the refusal comes from the number really sent: the days field drops the point,
    // and "3.5" becomes 35.
    const [sent] = app.requests('POST /order_rights/duration/change_days.json');
    expect(sent.days).toBe(-35);
  } else {
    await app.windowClosed();
    expect(leftOf(purchase)).toBe(rest);
  }
});

test('hours that may have been added are not added again with another reason unasked', async () => {
  const purchase = gift('class_hour');
  const given = { rights_id: purchase.id, category: 'class_hour' } as const;
  await openPage('student_card_change_free_count', given);
  await app.type('变动课时数', '2');
  await app.type('输入原因(必填)', '活动');
  app.lose('POST /order_rights/class_hour/change_lesson_count.json');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.type('输入原因(必填)', '活动赠送');
  await app.tap('确定');
  await app.sees('可能已修改，请先查看课卡详情');
  // 10 + 2: the change whose reply was lost did take effect, and the one with the new reason was
  // not sent on top of it.
  expect(leftOf(purchase)).toBe(12);
});

test.each<CardCategory>(['class_hour', 'fee'])(
  'the end of a purchase goes (%s)',
  async (category) => {
    const purchase = gift(category);
    // Set straight on the purchase, because the gift was made without an end.
    purchase.expire_date = today();
    const { id: rights_id, expire_date } = purchase;
    await openPage('student_card_change_expire_date', { rights_id, category, expire_date });
    await app.sees(expire_date);
    // The switch starts on, as a day was passed in, so one tap turns it off.
    await app.tap(category === 'fee' ? '储值存在有效期' : '课时存在有效期');
    await app.tap('保存');
    await app.windowClosed();
    expect(purchase.expire_date).toBeUndefined();
  },
);

test('free leaves are no fewer than were taken, and can go altogether', async () => {
  const purchase = gift('class_hour');
  purchase.free_leaves = 4;
  // Two lessons count as leaves taken, matching the used count the page is opened with.
  purchase.leaves = school.lessons.slice(0, 2);
  const params = { rights_id: purchase.id, free_ask_for_leave_count: 4 };
  const open = () =>
    openPage('student_card_change_ask_for_leave', { ...params, used_free_ask_for_leave_count: 2 });
  await open();
  await app.type('可请假次数', '1');
  await app.tap('确定');
  expect(app.toasts).toEqual(['可请假次数不能低于已请假次数']);
  await app.type('可请假次数', '2');
  await app.tap('确定');
  await app.windowClosed();
  expect(purchase.free_leaves).toBe(2);
  // Still opened with the old 4, though the school now has 2: the link to lift the limit needs no
  // more than a number above 0.
  await open();
  await app.tap('取消次数限制');
  await app.windowClosed();
  expect(purchase.free_leaves).toBeUndefined();
});
