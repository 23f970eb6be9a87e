import type { Sundry } from '../Sundry';
import type { SundryCartItem } from '../SundrySelection';

/** Nothing of some goods yet, as the cart holds them. */
export const cartItemOf = (
  { id, title, unit = '', unit_amount }: Sundry,
  sundry_instance_id: number,
  attrTitles: string[] = [],
): SundryCartItem => ({ id, title, unit, unit_amount, sundry_instance_id, attrTitles, count: 0 });

export const countIn = (items: SundryCartItem[], sundry_instance_id?: number) =>
  items.find((one) => one.sundry_instance_id === sundry_instance_id)?.count ?? 0;

/** The cart with another count of something. What is new comes last, and at 0 it is gone. */
export function withCount(items: SundryCartItem[], item: SundryCartItem, count: number) {
  const place = items.findIndex((one) => one.sundry_instance_id === item.sundry_instance_id);
  if (place < 0) return count > 0 ? [...items, { ...item, count }] : items;
  return count > 0 ? items.with(place, { ...items[place], count }) : items.toSpliced(place, 1);
}
