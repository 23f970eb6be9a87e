/*
 * Pins how `slicesOf` picks values and colours: the order of filtering and colouring, the colours
 * of card kinds, and what happens past the palette's end.
 */
import { expect, test } from 'vitest';
import { type AmountShare, slicesOf } from './AmountShare';

const drawn = (shares: AmountShare[], options?: Parameters<typeof slicesOf>[1]) =>
  slicesOf(shares, options).map(({ name, value, color }) => [name, value, color]);

test('shares without an amount take no colour when they are hidden', () => {
  const shares = [
    { name: '课卡', amount: 0 },
    { name: '杂费', amount: -500 },
  ];
  expect(drawn(shares)).toEqual([
    ['课卡', 0, '#0984F9'],
    ['杂费', 500, '#01D57D'],
  ]);
  // The zero is dropped before places are counted, so the second share moves to place 0 and takes
  // the first colour.
  expect(drawn(shares, { isNotShowZero: true })).toEqual([['杂费', 500, '#0984F9']]);
});

test('a kind of card has its own colour, and uses up that of its place', () => {
  const shares: AmountShare[] = [
    { name: '现金', value: 1 },
    { card_type: 'fee', name: '储值卡', value: 2 },
    { financial_account: { name: '招商银行' }, value: 3 },
  ];
  expect(drawn(shares)).toEqual([
    ['现金', 1, '#0984F9'],
    ['储值卡', 2, '#ECC804'],
    ['招商银行', 3, '#6EDEEE'],
  ]);
});

test('every share has a colour, however many there are', () => {
  // Five palette colours for twelve shares: places 5 to 11 take the random branch, so only the
  // format can be checked.
  const colors = slicesOf(Array.from({ length: 12 }, () => ({ value: 1 }))).map((one) => one.color);
  for (const color of colors) expect(color).toMatch(/^#[\da-f]{6}$/i);
});
