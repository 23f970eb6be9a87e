/*
 * Pins down how typed or received values become amounts and counts: what the field shows, what is
 * displayed and what number is sent. The two helpers list the results of one object in a fixed
 * order, which the expected rows follow.
 */
import { expect, test } from 'vitest';
import { QXIntegerDecimal } from './QXIntegerDecimal';
import { QXPriceFenDecimal } from './QXPriceFenDecimal';
import { QXPriceYuanDecimal } from './QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from './QXTwoFloatDecimal';

const price = (money: QXPriceFenDecimal | QXPriceYuanDecimal) => [
  money.inputText,
  money.toYuanString(),
  money.toYuanNumber(),
  money.toFenNumber(),
  money.toFenString(),
];
const count = (value: QXTwoFloatDecimal | QXIntegerDecimal) => [
  value.inputText,
  `${value}`,
  value.toNumber(),
];

// Rounding happens in whole fen, halves away from zero: 12.345 yuan is 1234.5 fen, so 1235 is sent
// and 12.35 shown, while `toFenString` keeps the half. 1.005 comes out as 100.5 fen, where plain
// floating point would fall just below.
test.each([
  ['12.345', ['12.345', '12.35', 12.35, 1235, '1234.5']], // shown and sent alike
  ['-12.345', ['-12.345', '-12.35', -12.35, -1235, '-1234.5']],
  ['12.344', ['12.344', '12.34', 12.34, 1234, '1234.4']],
  ['-0.001', ['-0.001', '0.00', -0, -0, '-0.1']],
  [1.005, ['1.005', '1.01', 1.01, 101, '100.5']],
  [4.35, ['4.35', '4.35', 4.35, 435, '435']],
  ['3.', ['3.', '3.00', 3, 300, '300']],
  ['+.5', ['+.5', '0.50', 0.5, 50, '50']],
])('%s typed yuan', (typed, expected) => {
  expect(price(new QXPriceYuanDecimal(typed))).toEqual(expected);
});

test.each([
  [1050, ['10.5', '10.50', 10.5, 1050, '1050']],
  [0, ['0', '0.00', 0, 0, '0']],
  ['7', ['0.07', '0.07', 0.07, 7, '7']],
])('%s fen from the server', (fen, expected) => {
  expect(price(new QXPriceFenDecimal(fen))).toEqual(expected);
});

// The whole count cuts its number off but keeps the places in its text: 2.5 gives 2 and "2.5".
test.each([
  ['3.', ['3.', '3.00', 3], ['3.', '3', 3]],
  ['2.5', ['2.5', '2.50', 2.5], ['2.5', '2.5', 2]],
  [1.005, ['1.005', '1.01', 1.01], ['1.005', '1.005', 1]],
  [-2.5, ['-2.5', '-2.50', -2.5], ['-2.5', '-2.5', -2]],
])('a count of %s with two places, and a whole one', (value, two, whole) => {
  expect(count(new QXTwoFloatDecimal(value))).toEqual(two);
  expect(count(new QXIntegerDecimal(value))).toEqual(whole);
});

test('0 is a value, and what is no number is none', () => {
  expect(new QXPriceFenDecimal(0).isNotNull).toBe(true);
  expect(new QXIntegerDecimal('0').isNotNull).toBe(true);
  // ".5" is refused though "+.5" passes, since the pattern wants a digit or a sign before the
  // point.
  for (const no of ['', '-', '+.', '.5', '007', '00.5', '1e5', ' 1', 'abc', null, undefined, NaN]) {
    expect(price(new QXPriceYuanDecimal(no)), `${no}`).toEqual(['', '', 0, 0, '']);
    expect(count(new QXTwoFloatDecimal(no)), `${no}`).toEqual(['', '', 0]);
    expect(new QXPriceFenDecimal(no).isNotNull).toBe(false);
  }
});

test('amounts are computed exactly', () => {
  // Plain numbers would give 0.30000000000000004.
  const paid = new QXPriceYuanDecimal('0.1').yuanDecimal?.plus('0.2');
  expect(paid?.toString()).toBe('0.3');
});
