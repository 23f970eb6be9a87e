import { sumBy } from 'es-toolkit';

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
