/*
 * Checks how an offered price becomes a form item, how its validity dates are worked out, and
 * which texts and comparisons follow from it. Most items pass through itemSpecOf, and those with
 * dates through initSpec too. The clock is fixed, as a new item's first day depends on today.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { OfferedSpec } from '../../cards/CardTypeApi';
import type { CardCategory } from '../../common/CardCategory';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { isEqualSpec } from './isEqualSpec';
import { itemSpecOf } from './itemSpecOf';
import type { OrderItemSpec } from './OrderCardItem';
import {
  getAchievementTypeText,
  getaAllocateClassesName,
  getCalcDiscountPriceText,
  getRenderText,
} from './texts';
import { changeExpireDate, changeExpireDays, initSpec } from './validity';

// Today is 10 March 2024 in every test, which makes 11 March the first day of a new item.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-03-10T10:00') });
});
// Gives the real clock back, so that the fixed date doesn't outlast the test.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Takes the same two steps for each item: the offered figures become decimals, then the validity
 * is filled in.
 */
const begin = (category: CardCategory, offered: OfferedSpec) =>
  initSpec(itemSpecOf(offered, category), category);
const days = ({ start_date_str, end_date_str }: OrderItemSpec) => [start_date_str, end_date_str];

// The first day counts. 30 days from 11 March are 21 in March and 9 in April, so they end on 9
// April; a gift of 5 days moves that to 14 April. Class hours without expire_days get no dates,
// while 0 days of duration give a start and an empty end.
test.each<[CardCategory, OfferedSpec, unknown[]]>([
  ['class_hour', { class_hour: 10 }, [undefined, undefined]],
  ['class_hour', { expire_days: 30 }, ['2024年03月11日', '2024年04月09日']],
  ['duration', { days: 30, free_count: 5 }, ['2024年03月11日', '2024年04月14日']],
  ['duration', { days: 0 }, ['2024年03月11日', '']],
])('a new %s item with %o is valid from tomorrow on', (category, offered, expected) => {
  expect(days(begin(category, offered))).toEqual(expected);
});

test('the validity keeps its length when one of its ends is picked', () => {
  const item = begin('class_hour', { expire_days: 30 });
  // Each pick starts from the same item, so the functions must leave it unchanged; the cases below
  // still count on its start of 11 March. With a time in the text, the day is read as local time,
  // whereas a bare date would be UTC.
  const picked = (day: string, isStart: boolean) =>
    days(changeExpireDate('class_hour', item, isStart, +new Date(day)));
  // Picking the end moves the start: 30 days up to 30 April begin on 1 April. Picking the start
  // moves the end in the same way.
  expect(picked('2024-04-30T00:00', false)).toEqual(['2024年04月01日', '2024年04月30日']);
  expect(picked('2024-04-01T00:00', true)).toEqual(['2024年04月01日', '2024年04月30日']);
  const longer = changeExpireDays('class_hour', { ...item, expire_days: 31 });
  expect(days(longer)).toEqual(['2024年03月11日', '2024年04月10日']);
  // A length of 0 empties both dates rather than leaving the old ones.
  expect(days(changeExpireDays('class_hour', { ...item, expire_days: 0 }))).toEqual(['', '']);
});

// 1200 of stored value for a price of 1000 is a gift of 200. With no excess the field is empty,
// not "0".
test('the gift of stored value is what exceeds the price', () => {
  const gift = (yuan: number) => begin('fee', { price: 1000, yuan }).free_price?.inputText;
  expect([gift(1200), gift(1000)]).toEqual(['200', '']);
});

// Zeros in an offered custom price stand for nothing typed yet, so the inputs must not show them.
test('a price that is typed by hand begins empty', () => {
  const custom = itemSpecOf({ is_custom: true, free_count: 0, price: 0 }, 'class_hour');
  expect(getRenderText('class_hour', custom)).toMatchObject({
    buyInput_value: '',
    freeInput_value: '',
    priceInput_Value: '',
    totalText: '',
  });
});

// The counterpart of the test above: in a price that isn't custom, 0 is a real price and counts as
// given.
test('a card can be free', () => {
  const { price } = itemSpecOf({ class_hour: 1, price: 0 }, 'class_hour');
  expect(price?.isNotNull).toBe(true);
});

// Hours and days add the gift: 10.5 + 2 = 12.5 and 90 + 5 = 95. For stored value the total is yuan
// itself, 3300, and not price plus yuan. With no figures, just the label of the subtotal is left.
test.each<[CardCategory, OfferedSpec, string]>([
  ['class_hour', { class_hour: 10.5, free_count: 2 }, '共12.5课时'],
  ['duration', { days: 90, free_count: 5 }, '共95天'],
  ['fee', { price: 3000, yuan: 3300 }, '总储值额3300元，小计：'],
  ['fee', {}, '小计：'],
])('the total of a %s item with %o', (category, offered, text) => {
  expect(getRenderText(category, itemSpecOf(offered, category)).totalText).toBe(text);
});

test('a discount in words and figures', () => {
  const spec = { price: new QXPriceYuanDecimal('100') };
  // The tuple type allows a call without any discount. Object.values drops the names of the
  // fields, so the expected lists depend on their order in the result: wording, price after it,
  // amount taken off.
  const texts = (...discount: [] | [Parameters<typeof getCalcDiscountPriceText>[2]]) =>
    Object.values(getCalcDiscountPriceText('class_hour', spec, ...discount));
  const cut = (value: number) => texts({ type: 'cut', value });
  expect(texts()).toEqual(['无', '¥100.00', '']);
  expect(cut(3_000)).toEqual(['直减30元', '70.00', '30.00']);
  expect(cut(1_050)).toEqual(['直减10.5元', '89.50', '10.50']);
  // A cut larger than the price is not stopped at zero: 100 yuan less 120 yuan gives -20.00.
  expect(cut(12_000)[1]).toBe('-20.00');
  expect(texts({ type: 'percent', value: 85 })).toEqual(['折扣85%', '85.00', '15.00']);
});

// Prices are compared by worth, not by class: 2 yuan equals 200 fen. After that one field is
// changed at a time, and each change alone must make the specs differ, down to a single fen.
test('prices that read alike are told apart', () => {
  const one = { id: 1, desc: '10课时', price: new QXPriceYuanDecimal('2') };
  expect(isEqualSpec(one, { ...one, price: new QXPriceFenDecimal(200) })).toBe(true);
  for (const change of [
    { id: 2 },
    { desc: '20课时' },
    { expire_days: 30 },
    { is_custom: true },
    { price: new QXPriceFenDecimal(201) },
  ]) {
    expect(isEqualSpec(one, { ...one, ...change })).toBe(false);
  }
});

// A missing type reads like a new sale, and a class with an empty name leaves no doubled
// separator.
test('names of sales and classes', () => {
  expect([getAchievementTypeText('cross'), getAchievementTypeText()]).toEqual(['扩科', '新签']);
  expect(getaAllocateClassesName([{ name: 'A' }, { name: '' }, { name: 'B' }])).toBe('A、B');
});
