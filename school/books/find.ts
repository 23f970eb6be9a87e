import { Refusal } from '../routes';
import type { Org, School } from '../School';

/** What a request names by its id: only what belongs to the org that the caller works in. */
export function cardOf({ cards }: School, { id: org_id }: Org, id: number) {
  const card = cards.find((one) => one.id === id && one.org_id === org_id);
  if (!card) throw new Refusal('课卡不存在或已删除', 404);
  return card;
}

export function purchaseOf({ purchases }: School, { id: org_id }: Org, id: number) {
  const purchase = purchases.find((one) => one.id === id && one.card.org_id === org_id);
  if (!purchase) throw new Refusal('课时包不存在或已删除', 404);
  return purchase;
}

export function orderOf({ orders }: School, { id: org_id }: Org, id: number) {
  const order = orders.find((one) => one.id === id && one.org_id === org_id);
  if (!order) throw new Refusal('订单不存在或已删除', 404);
  return order;
}

/** The order that `itemIdOf` names with one of its items; without a card item it is the goods. */
export function itemOf(school: School, org: Org, id: number) {
  const order = orderOf(school, org, Math.floor(id / 100));
  return { order, item: id % 100 ? order.cards[(id % 100) - 1] : undefined };
}
