/*
 * Checks how a typed count or amount turns into the figures of a refund. Most cases start from the
 * one state `ten`, which can be shared because a change returns a new state and leaves the old one
 * alone.
 */
import { expect, test } from 'vitest';
import { installNative } from '../../shell/installNative';
import { toasts } from '../../shell/modules/feedback';
import type { RefundQuantityState } from './RefundQuantityUtils';

// Has to run before the tested module loads. Static imports are hoisted above this line, so that
// module is imported dynamically below.
installNative(async () => new Response());
const { changeAmountInput, changeCountInput, refundQuantityOf } = await import(
  './RefundQuantityUtils'
);

const hours = { category: 'class_hour', count: 10, free_count: 2 } as const;
/**
 * The 8 bought hours at 45 yuan make up the 360 yuan; the 2 gift hours add to the count but not to
 * the money.
 */
const ten = refundQuantityOf({ ...hours, amount: 36_000, unit_price: 4_500 });

/**
 * In order: the count as text, the amount in yuan, the gift hours within the count, and the charge
 * in yuan.
 */
const figures = (state: RefundQuantityState) => [
  state.count_decimal.inputText,
  state.amount_decimal.toYuanString(),
  state.free_out_count_decimal.toNumber(),
  state.service_charge_decimal.toYuanNumber(),
];
const newest = () => toasts.at(-1);

test('all that is left comes with all the money', () => {
  expect(figures(ten)).toEqual(['10', '360.00', 2, 0]);
});

// Nine hours would come to 405 yuan, so the amount stops at 360 and one gift hour is used.
// "05.678" loses its leading zero and third decimal, and 5.67 × 45 is 255.15. Twelve is cut to the
// 10 that are left.
test.each([
  ['3', '3', '135.00', 0],
  ['9', '9', '360.00', 1],
  ['05.678', '5.67', '255.15', 0],
  ['12', '10', '360.00', 2],
  ['0', '0', '0.00', 0],
  ['', '', '', 0],
])('a count typed as "%s"', (typed, count, amount, gift) => {
  expect(figures(changeCountInput(typed, ten))).toEqual([count, amount, gift, 0]);
  expect(ten.count_decimal.inputText).toBe('10'); // whoever gives up has changed nothing
});

test('an amount below the worth leaves a charge, one above it none', () => {
  // Three hours are worth 135 yuan, so paying back 120 leaves a charge of 15. An empty amount
  // leaves none, since nothing has been decided yet.
  const three = changeCountInput('3', ten);
  expect(figures(changeAmountInput('120', three))).toEqual(['3', '120.00', 0, 15]);
  expect(figures(changeAmountInput('200', three))).toEqual(['3', '200.00', 0, 0]);
  expect(figures(changeAmountInput('', three))).toEqual(['3', '', 0, 0]);
  expect(figures(changeAmountInput('400', three))).toEqual(['3', '360.00', 0, 0]);
  expect(newest()).toBe('最大输入360');
  // A new count works the amount out afresh, so the 120 typed before and its charge are gone.
  const again = changeCountInput('10', changeAmountInput('120', three));
  expect(figures(again)).toEqual(['10', '360.00', 2, 0]);
});

test('there is no money for nothing', () => {
  const nothing = changeCountInput('', ten);
  expect(changeAmountInput('5', nothing).amount_decimal.toFenNumber()).toBe(0);
  expect(newest()).toBe('最大输入0');
});

test('the price of an hour keeps its fractions', () => {
  const worth = (count: number, amount: number, part: string) => {
    const bought = { category: 'class_hour', count, amount, unit_price: amount / count } as const;
    return changeCountInput(part, refundQuantityOf(bought)).amount_decimal.toYuanString();
  };
  // Prices here are endless fractions. Cutting 8330.55… fen to 8330 before multiplying would make
  // 27 hours 2249.10 instead of 2249.25.
  expect(worth(48, 499_900, '24')).toBe('2499.50');
  expect(worth(36, 299_900, '27')).toBe('2249.25');
});

test('days are whole', () => {
  const days = { category: 'duration', count: 90, amount: 90_000, unit_price: 1_000 } as const;
  // Without decimal places the point is dropped and the digits stay: "3.5" reads as 35 days, at 10
  // yuan each.
  expect(figures(changeCountInput('3.5', refundQuantityOf(days)))).toEqual(['35', '350.00', 0, 0]);
});
