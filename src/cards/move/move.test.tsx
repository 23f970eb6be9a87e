/*
 * Moves hours to another card type with the card picker replaced by `Picker`, so that only the
 * pages around it are put to the test. `offer` looks up the card type, writes its id into the
 * shared `offered` and registers `Picker`; it runs before the picker is opened. Tapping the one
 * choice hands `offered` to `sel_finish` and goes back to the transfer, after which the tests
 * check the cards in `school`.
 */
import { expect, test } from 'vitest';
import { left, leftOf, purchasesOf } from '../../../school/books/card';
import type { CardRecord } from '../../../school/School';
import { expectBalance } from '../../../test/expectBalance';
import { app, logIn, openPage, school, standIn } from '../../../test/openPage';
import { useGoBack } from '../../app/navigation';
import { Text } from '../../app/Text';

/** The sample card that has more than one purchase with something left. */
function richCard() {
  logIn();
  return school.cards.find((card) => purchasesOf(card).filter(leftOf).length > 2)!;
}

/**
 * Shared by both tests; the id is 0 until `offer` fills it in.
 */
const offered = { type: 'newBuy', card_type_id: 0, name: '口才课卡' };

/** Stands in for the card picker: it offers one card type. */
function Picker({ sel_finish }: { sel_finish: (card: object) => void }) {
  const goBack = useGoBack();
  const pick = () => {
    sel_finish(offered);
    goBack();
  };
  return <Text onPress={pick}>选中{offered.name}</Text>;
}
async function offer() {
  // The name alone doesn't decide: the type must also belong to org 3.
  const type = school.cardTypes.find((one) => one.org_id === 3 && one.name === offered.name)!;
  offered.card_type_id = type.id;
  await standIn('sel_all_card_list', Picker);
}

async function moveOut({ id, student }: CardRecord) {
  await openPage('student_card_detail', { student_card_id: id });
  await app.sees(`${student.name}的课卡详情`);
  await app.tap('转课');
  await app.sees('选择转出的');
}

test('hours move to a new card of another type, and nothing gets lost', async () => {
  const card = richCard();
  await offer();
  await moveOut(card);
  const before = left(card);
  await app.tap('确定');
  expect(app.toasts).toContain('至少选择一项转出');

  // Taking 20 of 27.5 hours at ¥145 each would be ¥2900, so typing ¥2500 leaves a fee of ¥400.
  await app.tap('剩余27.5课时，待消耗¥3987.50');
  await app.type('转出课时数', '20');
  await app.type('转出金额(元)', '2500');
  await app.sees('手续费¥400.00');
  await app.tap('确定');
  await app.tap('转出20课时，金额¥2500.00'); // looks again, changes it and gives up
  // This 0 is never confirmed: closing must bring back the 20 hours and ¥2500 chosen before.
  await app.type('转出课时数', '0');
  await app.tap('关闭');
  await app.sees('转出20课时，金额¥2500.00');
  await app.tap('确定');
  await app.tap('无差价转到其他课卡');

  await app.sees('手续费: ¥400.00');
  await app.tap('确定');
  await app.tap('选择已有课卡或新增课卡');
  await app.tap(`选中${offered.name}`);
  // A refused 0 keeps the form open, so 25 can be typed over it.
  await app.type('转入课时数', '0');
  await app.tap('确定');
  await app.type('转入课时数', '25');
  await app.type('输入原因(必填)', '换一门课');
  await app.tap('确定');
  await app.sees('转出20');
  expect(app.toasts).toEqual(expect.arrayContaining(['请选择课卡', '转入课时数不能为0']));

  // Looked up only now, because the move itself creates this card.
  const taker = school.cards.find(
    (one) => one.student === card.student && one.card_type.name === offered.name,
  )!;
  expect([left(card), left(taker)]).toEqual([before - 20, 25]);
  expectBalance(school);
});

test('only a card that gives all away is closed with it', async () => {
  const card = richCard();
  await offer();
  await moveOut(card);
  // Confirms each row with the amount it suggests, which is all that is left of it.
  for (const { id } of purchasesOf(card).filter(leftOf)) {
    const rest = leftOf(purchasesOf(card).find((one) => one.id === id)!);
    await app.tap(`剩余${rest}课时`);
    await app.tap('确定');
  }
  await app.sees('课时已全部转出');
  await app.tap('转出10课时');
  // Moving 9.99 of 10 hours must take the closing notice away, and typing 10 again must bring it
  // back.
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
  await app.tap(`选中${offered.name}`);
  await app.type('转入课时数', '10');
  await app.type('输入原因(必填)', '换一门课');
  await app.tap('确定');
  // Polled, because the tap may return before the books have changed.
  await expect.poll(() => card.status).toBe('terminated');
  expectBalance(school);
});
