import { sumBy } from 'es-toolkit';
import type { Discount } from '../orders/Discount';
import { discountText, pricesFor } from '../orders/OrderSpecUtils/prices';

/** Goods for an order, in one colour and size. */
export interface SundryCartItem {
  /** Of the sundry. */
  id: number;
  sundry_instance_id: number;
  title: string;
  /** The colour, the size and the like. */
  attrTitles: string[];
  count: number;
  unit: string;
  /** Fen. */
  unit_amount: number;
}

/** The goods of an order, as its form holds them. The prices are yuan. */
export interface SundrySelection {
  items: SundryCartItem[];
  discount?: Discount;
  totalPriceYuan: number;
  /** After the discount; 0 without one. */
  discountPrice: number;
  discoutText: string;
}

/** Goods with what they cost: they have one price together, and one discount. Nothing has none. */
export function selectionOf(
  items: SundryCartItem[],
  discount?: Discount,
  total = sumBy(items, ({ unit_amount, count }) => unit_amount * count),
): SundrySelection {
  const prices = pricesFor(total, items.length ? discount : undefined);
  return {
    items,
    discount: prices.discount,
    totalPriceYuan: total / 100,
    discountPrice: prices.discount ? prices.amount / 100 : 0,
    discoutText: discountText(prices.discount),
  };
}

/** The same price in fen. */
export const sundryPricesOf = ({ totalPriceYuan, discount }: SundrySelection) =>
  pricesFor(Math.round(totalPriceYuan * 100), discount);

/** How an order that is sent names its goods. */
export interface SentSundries {
  items: { sundry_instance_id: number; count: number }[];
  discount_type?: Discount['type'];
  /** Fen, or the percentage that is paid. */
  discount_value?: number;
}
export const sentSundries = ({ items, discount }: SundrySelection): SentSundries => ({
  items: items.map(({ sundry_instance_id, count }) => ({ sundry_instance_id, count })),
  ...(discount && { discount_type: discount.type, discount_value: discount.value }),
});
