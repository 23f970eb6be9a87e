/*
 * Checks what somebody wants to buy, records it as an order, takes money for it and hands it over.
 * An order from placeOrder puts nothing on a card; pay books the money and, while the order isn't
 * delivered, calls deliver, which fills the cards and joins the classes. Orders that are still
 * open wait even when paid, and deliverUnlessDue catches up on those with nothing left to pay. The
 * order object is changed in place throughout, and its delivered flag is what keeps the handover
 * from happening twice.
 */
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type { Discount } from '../../src/orders/Discount';
import { enrolled } from '../common/enrolled';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import type { Act, CardItem, Enrolment, OrderRecord, Payment, Way } from './Books';
import { fill, linesOf } from './fill';
import { joinClasses } from './joinClasses';
import { book, checkAccount, checkOnline, snOf } from './money';
import { dueOf, keptOf, numberItems, sharesOf } from './order';
import { checkDays } from './periods';
import { rewardPaid, spendPoints } from './points';
import { checkCount, checkFen, exact } from './sums';
import { upgradeCards } from './upgrade';
import { expectGuest } from './withClasses';

function checkDiscount({ type, value }: Discount = { type: 'cut', value: 0 }) {
  checkFen(value);
  if (value < 0 || (type === 'percent' && value > 100)) throw new Refusal('优惠不正确');
}

export function check(wish: Enrolment) {
  const { cards, sundries, other, recharge, offset } = wish;
  for (const { card_type, count, free_count = 0, used_count = 0, start_date } of cards) {
    checkCount(card_type.category, count, free_count, used_count);
    if (Math.min(count, free_count, used_count) < 0) throw new Refusal('数量不正确');
    // The difference is positive for past days and negative for coming ones, cut to whole days: at
    // noon, a start three days ago gives 3 and one three days ahead gives -2.
    if (start_date) checkDays(dayjs().diff(start_date, 'day'));
  }
  for (const { count } of sundries?.items ?? []) {
    if (!(Number.isInteger(count) && count > 0)) throw new Refusal('数量不正确');
  }
  // Sundries are priced as one lot, not item by item; flat() drops the empty arrays that stand in
  // for absent parts.
  for (const { origin_amount, discount } of [...cards, sundries ?? [], other ?? []].flat()) {
    checkFen(origin_amount);
    checkDiscount(discount);
  }
  checkFen(recharge ?? 0, offset?.amount ?? 0, offset?.points ?? 0);
  if (offset && Math.min(offset.amount, offset.points) < 0) throw new Refusal('积分抵扣不正确');
  // Free lessons can be used up too: with 10 bought and 2 free, 12 used pass and 13 are refused.
  const isUsedUp = ({ count, free_count = 0, used_count = 0 }: CardItem) =>
    used_count > exact(count + free_count);
  if (cards.some(isUsedUp)) throw new Refusal('已耗课时不能超过购买数量');
  if (!cards.length && !sundries?.items.length && !other && !recharge)
    throw new Refusal('请选择课卡或杂费');
  if (recharge && (cards.length || sundries)) throw new Refusal('充值需单独下单');
  // Written as a negation so that NaN is refused along with negative shares.
  if (sharesOf(wish).some((share) => !(share >= 0))) throw new Refusal('优惠金额不可大于总金额');
}

/** An order that waits to be paid: nothing is on a card before. */
export function placeOrder(
  school: School,
  org_id: number,
  student: StudentRecord | undefined,
  wish: Enrolment,
  act: Act,
) {
  check(wish);
  const order: OrderRecord = {
    ...wish,
    ...act,
    id: nextId(school, 'orders'),
    org_id,
    student,
    moved_in: [],
    payments: [],
    stock: [],
    versions: [],
  };
  numberItems(order);
  // Comes before the push, so that an order whose points are refused never gets on the list.
  spendPoints(school, order, order.offset?.points, act);
  school.orders.push(order);
  return order;
}

type Told = Pick<Payment, 'time' | 'note' | 'attachments' | 'client_sn'>;

export interface Money extends Partial<Way & Told> {
  /** Nothing at all hands the order over on trust. */
  amount?: number;
  /** The part that the student's wallet pays. */
  from_wallet?: number;
}

/** Refuses what can't be collected for an order. */
export function checkMoney(school: School, order: OrderRecord, money: Money) {
  const { way = 'self', account, amount = 0, from_wallet = 0 } = money;
  const due = dueOf(order);
  checkFen(amount, from_wallet);
  if (order.cancelled) throw new Refusal('订单已取消');
  // Only the handover needs the student to be there; what is still due on a delivered order can be
  // collected after the student was erased.
  if (!order.delivered && order.student?.erased) throw new Refusal('学员已删除，请先恢复学员');
  if (account) checkAccount(account);
  if (amount && way !== 'self') checkOnline(school, order.org_id);
  if (amount < 0 || from_wallet < 0 || amount + from_wallet > due) {
    throw new Refusal('收款金额不能超过待付金额');
  }
  // Together with the limit above this leaves exactly one way: with 50000 due, 40000 plus 10000
  // from the wallet is refused, and only an amount of 50000 passes.
  if (order.recharge && amount < due) throw new Refusal('充值需一次付清，且不能使用电子钱包');
}

/**
 * Takes money for an order, all or a part. With the first of it the student gets what was ordered,
 * even if the money had come before.
 */
export function pay(school: School, order: OrderRecord, money: Money, act: Act) {
  checkMoney(school, order, money);
  const { way = 'self', account, amount = 0, from_wallet = 0 } = money;
  const { time = act.time, note = act.note, client_sn, attachments } = money;
  const { org_id, student } = order;
  // Has to be read before anything is booked, since rewardPaid gets it as the state before this
  // payment.
  const before = keptOf(order);
  const told = { time, note, client_sn, attachments, written: act.time };
  const payment = { ...act, ...told, org_id, student, order, type: 'order' as const };
  // The wallet part is dated now, even if the other money came earlier. It is booked first because
  // its number may have to serve for both parts.
  const fromWallet = from_wallet
    ? book(school, { ...payment, time: act.time, way: 'wallet', amount: from_wallet })
    : undefined;
  const sn = client_sn ?? (fromWallet && snOf(fromWallet)); // both parts have one voucher
  const paid = amount
    ? book(school, { ...payment, way, account, amount, client_sn: sn })
    : fromWallet;
  if (!order.delivered && !isOpen(order)) deliver(school, order, act);
  rewardPaid(school, order, act, before);
  return paid;
}

/** Somebody has paid first, or will, and it isn't known yet who gets it. A venue is its guest's. */
export const isOpen = ({ student, other }: OrderRecord) => !student && other?.type !== 'court';

/** What leaves nothing to pay is handed over at once, as soon as it is known who gets it. */
export function deliverUnlessDue(school: School, order: OrderRecord, act: Act) {
  const isWaiting = !order.delivered && !isOpen(order) && !order.student?.erased;
  if (isWaiting && !dueOf(order)) deliver(school, order, act);
}

export function deliver(school: School, order: OrderRecord, act: Act) {
  // Nothing in here tests the flag, so callers must: a second run would book the recharge again.
  order.delivered = true;
  upgradeCards(school, order);
  fill(school, order, linesOf(order), act);
  joinClasses(school, order, act);
  const { org_id, student, cards, recharge } = order;
  // Works only after fill, which sets the card of each item.
  for (const { card } of cards) if (card) expectGuest(school, card, act);
  if (student && cards.length) enrolled(student, act.time);
  const payment = { ...act, org_id, student, order, type: 'recharge' as const };
  // What is paid from the wallet is booked above zero, so what goes into it is below: a recharge
  // of 50000 becomes -50000.
  if (recharge) book(school, { ...payment, way: 'wallet', amount: -recharge });
}
