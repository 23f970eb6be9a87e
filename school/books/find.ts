import { find } from '../common/find';
import { Refusal } from '../common/routes';
import type { Org, School } from '../School';
import type { Act, OrderRecord } from './Books';
import { versionBy } from './order';

export const cardOf = (school: School, org: Org, id: number) => find(school, org, 'cards', id);

export const purchaseOf = (school: School, org: Org, id: number) =>
  find(school, org, 'purchases', id);

export const orderOf = (school: School, org: Org, id: number) => find(school, org, 'orders', id);

/** An order, or what it was until a change. */
export type OrderToSee = OrderRecord & { until?: Act };

/** What it was before can only be looked at. */
export function orderToSee(school: School, org: Org, id: number): OrderToSee {
  if (school.orders.some((one) => one.id === id)) return orderOf(school, org, id);
  const [order_id, place] = versionBy(id);
  const order = orderOf(school, org, order_id);
  const version = order.versions[place];
  if (!version) throw new Refusal('订单不存在或已删除', 404);
  return { ...order, ...version, id, versions: order.versions.slice(0, place) };
}

/** The order that `itemIdOf` names with one of its items; without a card item it is the rest. */
export function itemOf(school: School, org: Org, id: number) {
  const order = orderOf(school, org, Math.floor(id / 100));
  const number = id % 100;
  const item = order.cards.find((one) => one.number === number);
  if (number ? !item : !order.sundries && !order.other) throw new Refusal('订单中没有此项', 404);
  return { order, item };
}
