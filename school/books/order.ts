import { sortBy, sum, uniq } from 'es-toolkit';
import { discounted as priceAfter } from '../../src/orders/Discount';
import type { CardItem, Enrolment, OrderRecord, Payment, Priced, Purchase } from './Books';
import { entriesOf, tuitionOf } from './card';
import { standing } from './figures';
import { amountOf, countOf, spread } from './sums';

/** What somebody orders, in a few words. */
export const subjectOf = ({ cards, sundries, other, recharge }: Enrolment) =>
  [
    ...cards.map(({ card_type }) => card_type.name),
    ...(sundries?.items ?? []).map(({ instance }) => instance.title),
    ...(other ? [other.name] : []),
    ...(recharge ? ['电子钱包充值'] : []),
  ].join('、');

/** The price after a discount. */
export const discounted = ({ origin_amount, discount }: Priced) =>
  priceAfter(origin_amount, discount);

/** Stored value is worth what was paid for it, so it knows no discount. */
export const priceOf = (item: CardItem) =>
  item.card_type.category === 'fee' ? item.origin_amount : discounted(item);

const pricesOf = ({ cards, other, sundries, recharge = 0 }: Enrolment) => [
  ...cards.map(priceOf),
  other ? discounted(other) : 0,
  sundries ? discounted(sundries) : 0,
  recharge,
];

/** What an order costs. */
export const totalOf = (order: Enrolment) => sum(pricesOf(order)) - (order.offset?.amount ?? 0);

/**
 * What each part of an order costs: the cards one by one, `other`, the goods, the recharge. Each bears its
 * share of what points pay.
 */
export function sharesOf(order: Enrolment) {
  const prices = pricesOf(order);
  const cuts = spread(order.offset?.amount ?? 0, prices);
  return prices.map((price, place) => price - cuts[place]);
}

/**
 * What a card of an order was sold as: to begin, to go on, to take up more or to try. What only moved
 * there from other cards wasn't sold, unless staff say so.
 */
export const saleOf = ({ moved_in }: Pick<OrderRecord, 'moved_in'>, item: CardItem) =>
  item.achievement_type ?? (moved_in.length ? undefined : 'reg');

/** What the cards of an order that were sold as something come to, each by itself. */
export function soldAs(order: OrderRecord, kind: CardItem['achievement_type']) {
  const shares = sharesOf(order);
  return order.cards.flatMap((item, place) => (saleOf(order, item) === kind ? shares[place] : []));
}

/**
 * Numbers what an order has got for cards. No number is given twice: a contract, or a page that is still
 * open, may mean what had it before.
 */
export function numberItems(order: OrderRecord) {
  for (const item of order.cards) item.number ??= order.last_number = (order.last_number ?? 0) + 1;
}

/** The number of an item among those of all orders. What isn't on a card has one together. */
export const itemIdOf = ({ id }: OrderRecord, item?: CardItem) => id * 100 + (item?.number ?? 0);

/** What an order was before a change can be looked at like an order, by a number of its own. */
const VERSIONS = 1000;
export const versionIdOf = ({ id }: OrderRecord, place: number) => id * VERSIONS + place + 1;
export const versionBy = (id: number) => [Math.floor(id / VERSIONS), (id % VERSIONS) - 1];

/** What was collected, less a surplus that was paid back. */
export const paidOf = ({ payments }: OrderRecord) =>
  amountOf(payments.filter(({ type }) => type === 'order'));

/** The same, less what was refunded of its cards. */
export const keptOf = ({ payments }: OrderRecord) =>
  amountOf(payments.filter(({ type }) => type === 'order' || type === 'rights_refund'));

/** The payments that stand, as they came: one that was put right since is where it was. */
export const paymentsOf = (
  { payments }: Pick<OrderRecord, 'payments'>,
  ...types: Payment['type'][]
) => sortBy(standing(payments), ['time']).filter(({ type }) => types.includes(type));

/** What went back when it was cancelled. */
export const paidBack = (order: Pick<OrderRecord, 'payments'>) => paymentsOf(order, 'cancel_order');

/** The value that came off other cards. */
export const movedInOf = ({ moved_in }: OrderRecord) => 0 - amountOf(moved_in);

/**
 * What other cards, less their surplus, and the student's wallet have paid: no new money came for it. What
 * an order puts on the wallet pays nothing.
 */
export const paidInside = (order: OrderRecord) =>
  movedInOf(order) +
  amountOf(paymentsOf(order, 'order').filter(({ way, amount }) => way === 'wallet' || amount < 0));

/** What is still to be paid: arrears, once the order is delivered. */
export const dueOf = (order: OrderRecord) =>
  order.cancelled ? 0 : totalOf(order) - movedInOf(order) - paidOf(order);

/** Nothing has come for it yet, and something is to. Until then it can lapse. */
export const isUnpaid = (order: OrderRecord) =>
  !order.delivered && !paidOf(order) && dueOf(order) > 0;

export const inArrear = (order: OrderRecord) => !!order.delivered && dueOf(order) > 0;

/** What of an order hasn't been used, and can still go back. */
export function returnable(order: OrderRecord) {
  if (!order.delivered) return paidOf(order) + movedInOf(order);
  const others = sharesOf(order).slice(order.cards.length);
  const cards = order.cards.map(({ purchase }) => (purchase ? tuitionOf(purchase) : 0));
  return sum([...cards, ...others]) - dueOf(order);
}

/** How many of an order's goods the student has got. */
export const receivedOf = ({ stock }: OrderRecord, instance: object) =>
  0 -
  countOf(
    stock
      .filter(({ abandoned }) => !abandoned)
      .flatMap(({ items }) => items.filter((one) => one.instance === instance)),
  );

/** The goods that still wait to be handed out. */
export const waitingOf = (order: OrderRecord) =>
  order.delivered && !order.cancelled
    ? (order.sundries?.items ?? [])
        .map(({ instance, count }) => ({ instance, count: count - receivedOf(order, instance) }))
        .filter(({ count }) => count)
    : [];

/** The orders that something of some purchases was moved to, and still is. */
export const targetsOf = (purchases: Purchase[]) =>
  uniq(
    purchases
      .flatMap((one) => entriesOf(one, 'move_out'))
      .flatMap((one) => (one.type === 'move_out' && !one.cause.cancelled ? one.cause : [])),
  );
