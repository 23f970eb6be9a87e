import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Act, Enrolment, OrderRecord } from './Books';
import { leftOf, tuitionOf } from './card';
import { check, deliverUnlessDue } from './enrol';
import { cardsOf, changesOf, fill, type Line, linesOf } from './fill';
import { joinClasses, leaveClasses } from './joinClasses';
import { unbook } from './money';
import { dueOf, movedInOf, numberItems, paidOf, receivedOf, totalOf } from './order';
import { pointsFor, spendPoints, takeBackPaid } from './points';
import { amountOf, countOf, exact } from './sums';
import { downgradeCards, upgradeCards } from './upgrade';
import { withClasses } from './withClasses';

/** What came in for an order and is still there, payment by payment. */
const collectedFor = ({ payments }: OrderRecord) =>
  payments
    .filter(({ type, undoes }) => type === 'order' && !undoes)
    .map((payment) => ({
      payment,
      amount: amountOf(payments.filter((one) => one === payment || one.undoes === payment)),
    }))
    .filter(({ amount }) => amount);

/**
 * Whether an order can be put together anew. Only what the school has recorded itself, or what came
 * from the wallet, can be taken back without the payer.
 */
export const canPayAnew = (order: OrderRecord) =>
  !order.cancelled &&
  !order.recharge &&
  !order.moved_in.length &&
  collectedFor(order).every(({ payment: { way } }) => way === 'self' || way === 'wallet');

export function checkPayAnew(order: OrderRecord) {
  if (order.cancelled) throw new Refusal('订单已取消');
  if (!canPayAnew(order)) throw new Refusal('订单已在线收款，不能修改');
}

/** What is paid in full gets no cheaper: that takes a refund. */
export const canReprice = (order: OrderRecord) => !order.cancelled && dueOf(order) > 0;

/** What helps whoever is to pay less than they have paid. */
function insteadOf(order: OrderRecord) {
  if (canPayAnew(order)) return '请通过「修改订单」重新收款';
  return order.cards.length ? '多收的金额请通过「部分退费」退回' : '请取消订单后重新办理';
}

interface Change {
  /** What was collected is struck from the books, and the order is paid once more. */
  isPaidAnew?: boolean;
}

/** Makes an order another one. What was paid, used and handed out stays, and has to fit in. */
export function changeOrder(
  school: School,
  order: OrderRecord,
  wish: Enrolment,
  act: Act,
  { isPaidAnew = false }: Change = {},
) {
  check(wish);
  if (order.cancelled) throw new Refusal('订单已取消');
  if (isPaidAnew) checkPayAnew(order);
  if (order.recharge || wish.recharge) throw new Refusal('充值订单不能修改');
  if (totalOf(wish) < movedInOf(order) + (isPaidAnew ? 0 : paidOf(order))) {
    throw new Refusal(`修改后的金额低于已收金额，${insteadOf(order)}`);
  }
  for (const { instance } of order.sundries?.items ?? []) {
    const count = wish.sundries?.items.find((one) => one.instance === instance)?.count ?? 0;
    if (receivedOf(order, instance) > count) throw new Refusal(`「${instance.title}」已领取`);
  }

  const { cards, dropped } = match(order, wish);
  const lines = [...linesOf({ ...wish, cards }), ...dropped];
  for (const line of lines) checkUse(line);

  const points = wish.offset?.points ?? 0;
  if (isPaidAnew) {
    if (order.student && points > pointsFor(school, order.student, order)) {
      throw new Refusal('积分不足');
    }
    for (const { payment, amount } of collectedFor(order)) unbook(school, payment, act, amount);
    takeBackPaid(school, order, act);
  }
  spendPoints(school, order, points - (order.offset?.points ?? 0), act);
  order.versions.push({ ...restOf(order), cards: order.cards, until: act });
  Object.assign(order, { ...restOf(wish), cards });
  numberItems(order);
  if (!order.delivered) return deliverUnlessDue(school, order, act);
  const { student } = order;
  withClasses(school, student ? cardsOf(school, student) : [], act, () => {
    downgradeCards(school, { cards: dropped.map(({ item }) => item) });
    upgradeCards(school, order);
    fill(school, order, lines, act);
  });
  leaveClasses(
    school,
    dropped.map(({ item }) => item),
    act,
  );
  joinClasses(school, order, act);
}

/** What an order has beside its cards. All fields are named: one that is missing clears the old one. */
const restOf = ({ sundries, other, offset }: Enrolment) => ({ sundries, other, offset });

/** A purchase goes on for as long as its order has something of the same card type. */
function match(order: OrderRecord, wish: Enrolment) {
  const old = [...order.cards];
  const cards = wish.cards.map((item) => {
    const place = old.findIndex(({ card_type }) => card_type === item.card_type);
    if (place < 0) return item;
    const [{ number, card, purchase, upgrades, classes, places }] = old.splice(place, 1);
    return { classes, ...item, number, ...(purchase && { card, purchase, upgrades, places }) };
  });
  const dropped = old
    .filter(({ purchase }) => purchase)
    .map((item): Line => ({ item: { ...item, count: 0, free_count: 0 }, amount: 0 }));
  return { cards, dropped };
}

/** Refuses to take away more than is left, and to raise the price of what is used up. */
function checkUse(line: Line) {
  const { purchase } = line.item;
  if (!purchase) return;
  const changes = changesOf(line);
  const left = exact(leftOf(purchase) + countOf(changes));
  const tuition = tuitionOf(purchase) + amountOf(changes);
  if (left < 0 || tuition < 0) throw new Refusal('课卡已使用，不能改少');
  if (!left && tuition) throw new Refusal('课卡已用完，不能改价');
}
