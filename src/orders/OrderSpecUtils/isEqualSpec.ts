import type { OrderItemSpec } from './OrderCardItem';

/** Whether a price that is picked is the one that the item has already. */
export const isEqualSpec = (one: OrderItemSpec, other: OrderItemSpec) =>
  one.id === other.id &&
  (one.desc ?? '') === (other.desc ?? '') &&
  (one.expire_days ?? 0) === (other.expire_days ?? 0) &&
  !!one.is_custom === !!other.is_custom &&
  one.price?.toFenNumber() === other.price?.toFenNumber();
