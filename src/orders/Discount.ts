/** What is taken off a price, in fen, or the percentage of it that is paid. */
export interface Discount {
  type: 'cut' | 'percent';
  value: number;
}

/**
 * A price after its discount, in whole fen: half a fen is rounded up. A sum adds what each item comes
 * to, so that it is the same on every page and at the school.
 */
export const discounted = (amount: number, discount?: Discount) =>
  !discount
    ? amount
    : discount.type === 'cut'
      ? amount - discount.value
      : Math.round((amount * discount.value) / 100);
