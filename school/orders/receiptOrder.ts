import { uniq } from 'es-toolkit';
import type { CustomFieldDef } from '../../src/common/CustomFieldDef';
import { actOf } from '../books/act';
import type { Act, CardItem, OrderRecord } from '../books/Books';
import { cancelOrder } from '../books/cancel';
import { deliverUnlessDue, pay, placeOrder } from '../books/enrol';
import { checkOnline } from '../books/money';
import { dueOf, isUnpaid } from '../books/order';
import { inDays } from '../common/clock';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import { tellOfOrder } from './orderNews';

declare module '../School' {
  interface School {
    receiptOrders: ReceiptOrderRecord[];
  }
}

/**
 * What parents are asked to pay: an order that is never placed itself, as each who pays gets one of
 * their own.
 */
export interface ReceiptOrderRecord extends OrderRecord {
  /** What each payer is asked for besides their name. */
  fields: CustomFieldDef[];
  /** Who may pay; without them, anybody. */
  targets?: StudentRecord[];
  closed?: Act;
}

/** What has come of a request, as far as it stands. */
const ordersFor = ({ orders }: School, { id }: ReceiptOrderRecord) =>
  orders.filter(({ sale, cancelled }) => sale?.request?.id === id && !cancelled);

/** Who is to pay or has begun to, each with their order. Whoever has left since doesn't pay any more. */
export function payersOf(school: School, request: ReceiptOrderRecord) {
  const orders = ordersFor(school, request);
  const asked = (request.targets ?? []).filter((one) => school.students.includes(one));
  return uniq([...asked, ...orders.flatMap(({ student }) => student ?? [])]).map((student) => ({
    student,
    order: orders.find((one) => one.student === student),
  }));
}

/** It is valid from the day after it was bought on, as in the form of an order. */
export function dated(item: CardItem): CardItem {
  const { card_type, valid_days } = item;
  if (card_type.category === 'duration') return { ...item, start_date: inDays(1) };
  return { ...item, expire_date: valid_days ? inDays(valid_days) : undefined };
}

/** Somebody goes to pay: from here on they have an order. What costs nothing is theirs at once. */
export function begin(
  school: School,
  request: ReceiptOrderRecord,
  student: StudentRecord,
  told: Record<string, string> = {},
  act = actOf(),
) {
  const { id, org_id, cards, sundries, note, attachments, achievement, commissions } = request;
  if (request.closed) throw new Refusal('收款单已关闭');
  checkOnline(school, org_id);
  if (ordersFor(school, request).some((one) => one.student === student)) {
    throw new Refusal('该学员已付款或正在支付');
  }
  const order = placeOrder(school, org_id, student, { cards: cards.map(dated), sundries }, act);
  const answers = Object.entries(told).map(([title, value]) => ({ title, value }));
  const buyer = { id: student.id, name: `${student.name}的家长` };
  const sale = { buyer, about: {}, request: { id, told: answers } };
  Object.assign(order, { note, attachments, achievement, commissions, sale });
  deliverUnlessDue(school, order, act);
  return order;
}

export function payFor(school: School, order: OrderRecord, act = actOf()) {
  const amount = dueOf(order);
  pay(school, order, { way: 'remote', amount }, act);
  tellOfOrder(school, order, amount);
}

/** Nobody can pay any more, also not those who have begun to. */
export function closeRequest(school: School, request: ReceiptOrderRecord, act: Act) {
  for (const order of ordersFor(school, request)) {
    if (isUnpaid(order)) cancelOrder(school, order, {}, act);
  }
  request.closed ??= act;
}
