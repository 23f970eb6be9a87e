import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Act, OrderRecord, Payment, SundryItem, Way } from './Books';
import { entriesBy, entriesOf, leftOf, takeFrom, undo } from './card';
import { standing } from './figures';
import { checkReturn, takeBack } from './goods';
import { leaveClasses } from './joinClasses';
import { book, canReturn, checkAccount, checkOrigins, isOnline, unbook } from './money';
import { dueOf, movedInOf, returnable, subjectOf, targetsOf, totalOf } from './order';
import { spendPoints, takeBackPaid } from './points';
import { amountOf, countOf } from './sums';
import { downgradeCards } from './upgrade';
import { withClasses } from './withClasses';

/** What goes back of each payment when an order is cancelled. What was used stays paid. */
export function paybacksOf(order: OrderRecord) {
  if (order.cancelled) return [];
  let rest = returnable(order) - movedInOf(order);
  const given: Payment[] = [];
  return standing(order.payments)
    .filter(({ type }) => type === 'order')
    .sort((one, other) => one.amount - other.amount) // a surplus that was paid out comes back first
    .map((left) => {
      const sameWay = amountOf(given.filter(({ way }) => way === left.way));
      const most = Math.min(left.amount, canReturn(order, left) - sameWay);
      const amount = Math.min(Math.max(0, rest), most);
      rest -= amount;
      given.push({ ...left, amount });
      return { payment: order.payments.find(({ id }) => id === left.id)!, amount };
    })
    .filter(({ amount }) => amount);
}

/** There is less left of what an order put on the cards, be it a gift. */
export const isBroken = ({ cards }: OrderRecord) =>
  cards.some(
    ({ purchase }) =>
      purchase && leftOf(purchase) < countOf(entriesOf(purchase, 'buy', 'free', 'used_before')),
  );

/** Refuses what can't be cancelled, whatever goes back and how. */
export function checkCancel(order: OrderRecord) {
  if (order.cancelled) throw new Refusal('订单已取消');
  // What was moved on has been paid with it: that has to come back first.
  const [target] = targetsOf(order.cards.flatMap(({ purchase }) => purchase ?? []));
  if (target) {
    const to = `${target.student?.name}的「${subjectOf(target)}」`;
    throw new Refusal(`课卡已转入${to}，请先取消该转课`);
  }
  const rest = returnable(order);
  const isMove = order.moved_in.length > 0;
  const isUsed = isBroken(order) || rest + dueOf(order) < totalOf(order);
  if (isMove && isUsed) throw new Refusal('转入的课时已使用，不能取消');
  if (rest < 0) throw new Refusal('已使用的部分还未付清，请先补交欠费');
}

interface Settlement {
  /** How each payment goes back. One that isn't here is struck from the books instead. */
  ways?: Map<Payment, Way>;
  /** The goods that the student brings back. */
  returned?: SundryItem[];
}

export function cancelOrder(school: School, order: OrderRecord, how: Settlement, act: Act) {
  const givers = order.moved_in.map(({ purchase }) => purchase!.card);
  const cards = [...givers, ...order.cards.flatMap(({ card }) => card ?? [])];
  withClasses(school, cards, act, () => cancel(school, order, how, act));
  leaveClasses(school, order.cards, act);
}

function cancel(school: School, order: OrderRecord, { ways, returned = [] }: Settlement, act: Act) {
  checkCancel(order);
  checkReturn(order, returned);
  for (const { account } of ways?.values() ?? []) if (account) checkAccount(account);
  const paybacks = paybacksOf(order);
  checkOrigins(
    order,
    paybacks.flatMap(({ payment, amount }) => ({ ...(ways?.get(payment) ?? payment), amount })),
  );

  const { org_id, student, recharge, offset } = order;
  const payment = { ...act, org_id, student, order };
  if (recharge && order.delivered) {
    book(school, { ...payment, way: 'wallet', amount: recharge, type: 'recharge' });
  }
  for (const { payment: paid, amount } of paybacks) {
    // What came online can't be struck: it goes back.
    const way = ways?.get(paid) ?? (isOnline(paid) ? { way: paid.way } : undefined);
    // Whoever gave to another student had the surplus; who paid first was known later.
    const to = paid.student ?? student;
    if (way) {
      book(school, { ...payment, ...way, student: to, amount: -amount, type: 'cancel_order' });
    } else unbook(school, paid, act, amount);
  }
  if (returned.length) takeBack(school, order, returned, act);
  for (const card of new Set(order.moved_in.map(({ purchase }) => purchase!.card))) {
    // One that was closed with nothing on it opens again for what comes back.
    if (card.status === 'terminated' && !countOf(entriesBy(card, card)))
      card.status = 'in_progress';
    undo(card, order, act);
  }
  for (const { purchase } of order.cards) {
    if (purchase) takeFrom(purchase, leftOf(purchase), { type: 'cancel', cause: order }, act);
  }
  downgradeCards(school, order);
  spendPoints(school, order, -(offset?.points ?? 0), act);
  takeBackPaid(school, order, act);
  order.cancelled = act;
}
