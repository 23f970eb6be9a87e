import { round, sum, sumBy } from 'es-toolkit';
import { CARD_COUNTS, type CardCategory } from '../../src/common/CardCategory';
import { Refusal } from '../common/routes';

/** Exact for counts with two decimals: 0.1 and 0.2 make 0.3. */
export const exact = (count: number) => Math.round(count * 100) / 100 || 0;

export const countOf = (entries: { count: number }[]) =>
  exact(sumBy(entries, ({ count }) => count));

export const amountOf = (entries: { amount: number }[]) => sumBy(entries, ({ amount }) => amount);

/** The fen that go with a part of something; fractions stay with the rest, and all goes with the whole. */
export function share(amount: number, part: number, whole: number) {
  if (!part) return 0;
  return part >= whole ? amount : Math.floor((amount * exact(part * 100)) / exact(whole * 100));
}

/** Shares an amount out by what each part costs, in whole fen that add up to it. */
export function spread(amount: number, prices: number[]) {
  const rate = amount && amount / sum(prices);
  let before = 0;
  return prices.map((price) => {
    const part = Math.round((before + price) * rate) - Math.round(before * rate);
    before += price;
    return part;
  });
}

/** Refuses what a card can't count: a text, a thousandth of a class hour, half a day. */
export function checkCount(category: CardCategory, ...counts: number[]) {
  const { places, max } = CARD_COUNTS[category];
  const isRight = (count: number) => round(count, places) === count && Math.abs(count) <= max;
  if (!counts.every(isRight)) throw new Refusal('数量不正确');
}

/** Refuses money that isn't in whole fen. */
export function checkFen(...amounts: number[]) {
  if (!amounts.every(Number.isSafeInteger)) throw new Refusal('金额不正确');
}
