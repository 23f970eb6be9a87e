import { type Discount, discounted } from '../Discount';
import type { OrderCardItem } from './OrderCardItem';

export function discountText(discount?: Discount) {
  if (!discount) return '无';
  const { type, value } = discount;
  return type === 'cut' ? `直减${value / 100}元` : `折扣${value}%`;
}

/** What something costs, in fen. */
export interface Prices {
  origin: number;
  discount?: Discount;
  amount: number;
}

export const pricesFor = (origin: number, discount?: Discount): Prices => ({
  origin,
  discount,
  amount: discounted(origin, discount),
});

/** Stored value is worth what is paid for it, so it knows no discount. */
export const pricesOf = ({ card_type, spec, discount }: OrderCardItem) =>
  pricesFor(spec.price?.toFenNumber() ?? 0, card_type.category === 'fee' ? undefined : discount);
