/*
 * Drives the app through moving hours off a card and then checks the books in `school`, which the
 * tests read directly. `richCard` logs in and finds a card, and `moveOut` opens that card and
 * stops where the parts to move are chosen. From there each test makes its choice, picks a way to
 * transfer and compares what is left on the card. The last one changes the books halfway, to see
 * the move refused.
 */
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { left, leftOf, purchasesOf } from '../../../school/books/card';
import { refund } from '../../../school/books/refund';
import type { CardRecord } from '../../../school/School';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school } from '../../../test/openPage';

/** The sample card that has more than one purchase with something left. */
function richCard() {
  logIn();
  // `leftOf` is 0 for a used-up purchase, so the filter drops it; more than 2 means at least three
  // rows to choose from.
  return school.cards.find((card) => purchasesOf(card).filter(leftOf).length > 2)!;
}

/**
 * Ends on the page where parts are chosen, with nothing chosen yet.
 */
async function moveOut({ id, student }: CardRecord) {
  await openPage('student_card_detail', { student_card_id: id });
  await app.sees(`${student.name}的课卡详情`);
  await app.tap('转课');
  await app.sees('选择转出的');
}

test('hours move to a new card of another type, and nothing gets lost', async () => {
  const card = richCard();
  await moveOut(card);
  // Has to be read before the move, as `card` is the live record.
  const before = left(card);
  await app.tap('确定');
  expect(app.toasts).toContain('至少选择一项转出');

  // 3987.50 / 27.5 is ¥145 an hour, so 20 hours are worth ¥2900; moving only ¥2500 of it leaves
  // the ¥400 fee expected below.
  await app.tap('剩余27.5课时，待消耗¥3987.50');
  await app.type('转出课时数', '20');
  await app.type('转出金额(元)', '2500');
  await app.sees('手续费¥400.00');
  await app.tap('确定');
  await app.tap('转出20课时，金额¥2500.00'); // looks again, changes it and gives up
  await app.type('转出课时数', '0');
  await app.tap('关闭');
  await app.sees('转出20课时，金额¥2500.00');
  await app.tap('确定');
  await app.tap('无差价转到其他课卡');

  await app.sees('手续费: ¥400.00');
  // No card is picked yet, so this only raises the toast 请选择课卡, which is checked at the end.
  await app.tap('确定');
  await app.tap('选择已有课卡或新增课卡');
  await app.tap('口才课卡');
  await app.type('转入课时数', '0');
  await app.tap('确定');
  await app.type('转入课时数', '25');
  await app.type('输入原因(必填)', '换一门课');
  await app.tap('确定');
  await app.sees('转出20');
  expect(app.toasts).toEqual(expect.arrayContaining(['请选择课卡', '转入课时数不能为0']));

  const taker = school.cards.find(
    (one) => one.student === card.student && one.card_type.name === '口才课卡',
  )!;
  // The hours that arrive are typed separately and needn't equal those that leave: 20 go, 25 come.
  expect([left(card), left(taker)]).toEqual([before - 20, 25]);
  expectBalance(school);
});

test('only a card that gives all away is closed with it', async () => {
  const card = richCard();
  await moveOut(card);
  for (const { id } of purchasesOf(card).filter(leftOf)) {
    // Looks the purchase up again by id, since the row is found by the exact number of hours left.
    const rest = leftOf(purchasesOf(card).find((one) => one.id === id)!);
    await app.tap(`剩余${rest}课时`);
    await app.tap('确定');
  }
  await app.sees('课时已全部转出');
  await app.tap('转出10课时');
  // 10 - 9.99 leaves 0.01 hours, enough for the card to stay open.
  await app.type('转出课时数', '9.99');
  await app.tap('确定');
  await app.misses('转出后终止课卡');
  await app.tap('转出9.99课时');
  await app.type('转出课时数', '10');
  await app.tap('确定');
  await app.sees('转出后终止课卡');

  await app.tap('确定');
  await app.tap('无差价转到其他课卡');
  await app.tap('选择已有课卡或新增课卡');
  await app.tap('口才课卡');
  await app.type('转入课时数', '10');
  await app.type('输入原因(必填)', '换一门课');
  await app.tap('确定');
  await expect.poll(() => card.status).toBe('terminated');
  expectBalance(school);
});

test.each(['无差价转到其他课卡', '将转出金额抵扣,购买其他课卡或杂费'])(
  'what has left a card meanwhile is seen before more does: %s',
  async (way) => {
    const card = richCard();
    await moveOut(card);
    await app.tap('剩余27.5课时');
    await app.type('转出课时数', '4');
    await app.tap('确定');
    await app.sees('转出4课时');
    await app.tap('确定');
    await app.tap(way);
    const purchase = purchasesOf(card).find((one) => leftOf(one) === 27.5)!;
    // Refunds in the books behind the app's back. 27.5 - 4 leaves 23.5, so the 4 chosen hours
    // would still fit: the move is refused because the number changed, not because too little is
    // left.
    refund(school, { purchase, count: 4, amount: 100 }, { way: 'wallet' }, actOf());
    // Read after the refund, so that an equal balance later proves the refused move took nothing.
    const before = left(card);
    if (way === '无差价转到其他课卡') {
      await app.tap('选择已有课卡或新增课卡');
      await app.tap('口才课卡');
      await app.type('转入课时数', '4');
      await app.type('输入原因(必填)', '换一门课');
      await app.tap('确定');
    } else {
      await app.tap('添加购课项');
      await app.tap('口才课卡');
      await app.tap('¥1600');
      await app.tap('确定');
      await app.tap('提交');
    }
    await expect.poll(() => app.toasts).toEqual(['可转出数量已变化，请返回后重试']);
    expect(left(card)).toBe(before);
    await app.back();
    await app.tap('确定'); // what was typed is lost
    await app.sees('剩余23.5课时');
    // The choice is gone because the form is keyed by the purchases it got, and 23.5 instead of
    // 27.5 makes another key.
    expect(app.count('转出4课时')).toBe(0);
  },
);
