import { type Discount, discounted } from '../Discount';
import type { OrderCardItem, OrderItemDiscount } from './OrderCardItem';

/** A discount as it is counted and sent; nothing if none has been set. */
export function discountOf(discount?: OrderItemDiscount): Discount | undefined {
  if (!discount?.value?.isNotNull) return;
  const { type, value } = discount;
  return { type, value: type === 'cut' ? value.toFenNumber() : value.toNumber() };
}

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

export const pricesFor = (origin: number, discount?: OrderItemDiscount): Prices => ({
  origin,
  discount: discountOf(discount),
  amount: discounted(origin, discountOf(discount)),
});

/** Stored value is worth what is paid for it, so it knows no discount. */
export const pricesOf = ({ card_type, spec, discount }: OrderCardItem) =>
  pricesFor(spec.price?.toFenNumber() ?? 0, card_type.category === 'fee' ? undefined : discount);
