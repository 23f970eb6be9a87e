/** What is taken off a price, in fen, or the percentage of it that is paid. */
export interface Discount {
  type: 'cut' | 'percent';
  value: number;
}

/**
 * A price after its discount, in whole fen: half a fen is rounded up. A sum adds what each item comes
 * to, so that it is the same on every page and at the school.
 */
export function discounted(amount: number, discount?: Discount) {
  if (!discount) return amount;
  const { type, value } = discount;
  if (type === 'cut') return amount - value;
  return Math.round((amount * Math.round(value * 100)) / 10_000); // binary fractions would lose a fen
}
