import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Act, Purchase, Reason, RefundRecord, Way } from './Books';
import { leftOf, takeFrom, tuitionOf, undo, worth } from './card';
import { isClosed } from './cards';
import { book, checkAccount, checkOrigins, isOnline, unbook } from './money';
import { inArrear, keptOf } from './order';
import { rewardPaid } from './points';
import { checkCount, checkFen } from './sums';
import { withClasses } from './withClasses';

export interface Part {
  purchase: Purchase;
  count: number;
  /** What is paid back or moved on for it. */
  amount: number;
  /** What the school keeps; otherwise all that the part was worth beyond the amount. */
  charge?: number;
}

/** Takes a part out of a purchase, and the whole tuition with the last of it. */
export function giveUp(
  { purchase, count, amount, ...part }: Part,
  reason: Extract<Reason, { type: 'refund' | 'move_out' }>,
  act: Act,
) {
  const rest = worth(purchase, count) - amount;
  const charge = count < leftOf(purchase) ? (part.charge ?? rest) : rest;
  const entry = takeFrom(purchase, count, reason, act, amount);
  const { cause } = reason;
  if (charge > 0) takeFrom(purchase, 0, { type: 'service_charge', cause }, act, charge);
  return entry;
}

/** Nothing goes back of what isn't paid yet. */
const isOwed = ({ order }: Purchase) => !!order && inArrear(order);
export const isRefundable = (purchase: Purchase) =>
  leftOf(purchase) > 0 && !isClosed(purchase.card) && !isOwed(purchase);
export function checkPaid(purchase: Purchase) {
  if (isOwed(purchase)) {
    throw new Refusal(`「${purchase.card.card_type.name}」存在欠费，请先补交欠费`);
  }
}

export function checkPart({ purchase, count, amount, charge = 0 }: Part) {
  checkCount(purchase.card.card_type.category, count);
  checkFen(amount, charge);
  checkPaid(purchase);
  if (!(count > 0)) throw new Refusal('退费数量必须大于0');
  if (count > leftOf(purchase)) throw new Refusal('超出剩余数量');
  const isCovered = amount >= 0 && charge >= 0 && amount + charge <= tuitionOf(purchase);
  if (!isCovered) throw new Refusal('超出可退金额');
}

/** Gives back a part of a purchase. Without money for it there is no way needed. */
export const refund = (school: School, part: Part, way: Way | undefined, act: Act) =>
  withClasses(school, [part.purchase.card], act, () => giveBack(school, part, way, act));

function giveBack(school: School, part: Part, way: Way | undefined, act: Act) {
  checkPart(part);
  const { purchase, amount } = part;
  if (amount && !way) throw new Refusal('请选择退款账户');
  if (way?.account) checkAccount(way.account);
  const { order, card } = purchase;
  if (way) checkOrigins(order, [{ ...way, amount }]);
  const { org_id, student } = card;
  const payment = { ...act, ...way!, org_id, student, order, type: 'rights_refund' as const };
  const before = order && keptOf(order);
  const record: RefundRecord = { ...act, id: nextId(school, 'refunds'), purchase };
  if (amount) record.payment = book(school, { ...payment, amount: -amount });
  school.refunds.push(record);
  giveUp(part, { type: 'refund', cause: record }, act);
  if (order) rewardPaid(school, order, act, before);
  return record;
}

/** Why a refund can't be taken back, if so. Who got money back online keeps it. */
export function whyFinal({ cancelled, payment, purchase }: RefundRecord) {
  if (cancelled) return '此退款已取消';
  if (purchase.order?.cancelled) return '订单已取消';
  if (payment && isOnline(payment)) return '已原路退回的退款不能取消';
}

export function cancelRefund(school: School, record: RefundRecord, act: Act) {
  const reason = whyFinal(record);
  if (reason) throw new Refusal(reason);
  const { order, card } = record.purchase;
  const before = order && keptOf(order);
  if (record.payment) unbook(school, record.payment, act);
  withClasses(school, [card], act, () => undo(card, record, act));
  record.cancelled = act;
  if (order) rewardPaid(school, order, act, before);
}
