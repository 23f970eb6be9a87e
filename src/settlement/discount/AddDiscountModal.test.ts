/*
 * Drives the discount sheet through one long session, reopening it after each answer. The answers
 * pile up in order and are compared once at the end, so a step added in between shifts all that
 * follow.
 */
import { expect, test } from 'vitest';
import { app } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import { AddDiscountModal } from './AddDiscountModal';

test('a discount is never more than the price, nor nothing', async () => {
  const answers = await tryModal(AddDiscountModal, {
    price: 19_950,
    discount: { type: 'cut', value: 1_250 },
  });
  await app.tap('确定');
  await app.tap('打开');
  // 300 yuan exceeds the price of 199.5, so the confirmed answer is the full 19950 fen.
  await app.type('直减金额', '300');
  expect(app.toasts).toContain('最大输入199.5');
  await app.tap('确定');

  await app.tap('打开');
  await app.tap('折扣');
  await app.tap('确定');
  expect(app.toasts).toContain('请输入有效优惠额度');
  // The leading zero is lost when the text becomes a number: 085 is answered as 85.
  await app.type('100', '085');
  await app.tap('确定');

  await app.tap('打开');
  await app.tap('无');
  await app.tap('确定');
  await app.tap('打开');
  await app.tap('关闭');
  await expect
    .poll(() => answers)
    .toEqual([
      { type: 'cut', value: 1_250 },
      { type: 'cut', value: 19_950 },
      { type: 'percent', value: 85 },
      { type: '' },
      undefined,
    ]);
});
