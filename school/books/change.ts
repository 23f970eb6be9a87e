import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Act, Enrolment, OrderRecord } from './Books';
import { leftOf, tuitionOf } from './card';
import { check } from './enrol';
import { changesOf, fill, type Line, linesOf } from './fill';
import { movedInOf, paidOf, receivedOf, totalOf } from './order';
import { spendPoints } from './points';
import { amountOf, countOf } from './sums';

/** Makes an order another one. What was paid, used and handed out stays, and has to fit in. */
export function changeOrder(school: School, order: OrderRecord, wish: Enrolment, act: Act) {
  check(wish);
  if (order.cancelled) throw new Refusal('订单已取消');
  if (order.recharge || wish.recharge) throw new Refusal('充值订单不能修改');
  if (totalOf(wish) < movedInOf(order) + paidOf(order)) {
    throw new Refusal('修改后的金额低于已收金额，请先办理退费');
  }
  for (const { instance } of order.sundries?.items ?? []) {
    const count = wish.sundries?.items.find((one) => one.instance === instance)?.count ?? 0;
    if (receivedOf(order, instance) > count) throw new Refusal(`「${instance.title}」已领取`);
  }

  const { cards, dropped } = match(order, wish);
  const lines = [...linesOf({ ...wish, cards }), ...dropped];
  for (const line of lines) if (isUsed(line)) throw new Refusal('课卡已使用，不能改少');

  const points = (wish.offset?.points ?? 0) - (order.offset?.points ?? 0);
  spendPoints(school, order, points, act);
  order.versions.push({ ...restOf(order), cards: order.cards, until: act });
  Object.assign(order, { ...restOf(wish), cards });
  if (order.delivered) fill(school, order, lines, act);
}

/** All but the cards. What is missing there is none here, either. */
const restOf = ({ sundries, other, offset }: Enrolment) => ({ sundries, other, offset });

/** A purchase goes on for as long as its order has something of the same card type. */
function match(order: OrderRecord, wish: Enrolment) {
  const old = [...order.cards];
  const cards = wish.cards.map((item) => {
    const place = old.findIndex(({ card_type }) => card_type === item.card_type);
    if (place < 0) return item;
    const [{ card, purchase }] = old.splice(place, 1);
    return { ...item, card, purchase };
  });
  const dropped = old
    .filter(({ purchase }) => purchase)
    .map((item): Line => ({ item: { ...item, count: 0, free_count: 0 }, amount: 0 }));
  return { cards, dropped };
}

/** There is less left than the change takes away. */
function isUsed(line: Line) {
  const { purchase } = line.item;
  const changes = changesOf(line);
  return (
    !!purchase &&
    (leftOf(purchase) + countOf(changes) < 0 || tuitionOf(purchase) + amountOf(changes) < 0)
  );
}
