import { find } from '../common/find';
import { Refusal } from '../common/routes';
import type { Org, School } from '../School';

export const cardOf = (school: School, org: Org, id: number) => find(school, org, 'cards', id);

export const purchaseOf = (school: School, org: Org, id: number) =>
  find(school, org, 'purchases', id);

export const orderOf = (school: School, org: Org, id: number) => find(school, org, 'orders', id);

/** The order that `itemIdOf` names with one of its items; without a card item it is the goods. */
export function itemOf(school: School, org: Org, id: number) {
  const order = orderOf(school, org, Math.floor(id / 100));
  const place = id % 100;
  const item = order.cards[place - 1];
  if (place ? !item : !order.sundries) throw new Refusal('订单中没有此项', 404);
  return { order, item };
}
