import type { FinancePayment } from '../../src/finance/FinancePayment';
import type { OrderCardEntry, OrderSundries, StudentOrder } from '../../src/orders/StudentOrder';
import type * as Api from '../../src/orders/StudentOrderApi';
import { actOf } from '../books/act';
import type { CardItem, OrderRecord, Payment, Priced, Purchase } from '../books/Books';
import { paybacksOf } from '../books/cancel';
import { entriesOf, giftOf, leftOf, purchasesOf, tuitionOf, unitPrice } from '../books/card';
import { isClosed } from '../books/cards';
import { changeOrder } from '../books/change';
import { deadlineOf } from '../books/days';
import { standing } from '../books/figures';
import { cardOf, itemOf, orderOf, purchaseOf } from '../books/find';
import { waysBack } from '../books/money';
import {
  discounted,
  inArrear,
  itemIdOf,
  movedInOf,
  paidOf,
  priceOf,
  receivedOf,
  totalOf,
} from '../books/order';
import { refund } from '../books/refund';
import { amountOf, countOf } from '../books/sums';
import { methodOf, wayBy, wayTexts } from '../books/ways';
import { remainByCategory, remainText } from '../cards/studentCards';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { School } from '../School';

const SUBJECTS: Record<Payment['type'], string> = {
  order: '报名收款',
  cancel_order: '取消报名退款',
  rights_refund: '部分退费',
  recharge: '电子钱包充值',
  refund: '电子钱包退款',
  stock: '杂费进货',
  migrate: '历史流水',
  income: '其他收入',
  expense: '其他支出',
};

/** The number that receipts and terminals know a payment by. */
export const snOf = ({ client_sn, id }: Payment) => client_sn ?? `${id}`.padStart(12, '0');

export const paymentRow = (payment: Payment): FinancePayment => ({
  id: payment.id,
  type: payment.type,
  amount: payment.amount,
  status: payment.amount < 0 ? 'REFUNDED' : 'PAID',
  client_sn: snOf(payment),
  subject: payment.note || SUBJECTS[payment.type],
  ...wayTexts(payment),
  student: payment.student && namedOf(payment.student),
  finish_time: payment.time,
  op_user: payment.by && { name: payment.by.name },
  note: payment.note,
});

const discountRow = ({ discount }: Priced) => ({
  discount_type: discount?.type,
  discount_value: discount?.value,
});

function cardEntry(school: School, order: OrderRecord, item: CardItem): OrderCardEntry {
  const { card_type, card, count, free_count = 0, purchase } = item;
  const { category } = card_type;
  return {
    item: {
      id: itemIdOf(order, item),
      title: card_type.name,
      type: category,
      achievement_type: item.achievement_type,
      card_type_spec_name: item.spec,
      custom_spec: !item.spec,
      ...(category === 'class_hour' && { lesson_count: count, free_lesson_count: free_count }),
      ...(category === 'duration' && { days: count, free_days: free_count }),
      ...(category === 'fee' && { yuan: count + free_count }),
      used_lesson_count: item.used_count,
      origin_amount: item.origin_amount,
      amount: priceOf(item),
      ...discountRow(item),
      start_date: item.start_date,
      expire_date: item.expire_date,
      free_ask_for_leave_count: item.free_leaves,
    },
    student_card: purchase && { id: purchase.card.id },
    can_change_discount: !order.cancelled && category !== 'fee',
    can_allocation: !!purchase && !isClosed(purchase.card),
    already_allocation: school.classes.some(({ members }) =>
      members.some((member) => card && member.card === card && !member.left),
    ),
  };
}

export function sundriesOf(order: OrderRecord): OrderSundries | undefined {
  if (!order.sundries) return;
  const { items, origin_amount } = order.sundries;
  const rows = items.map(({ instance, count }) => {
    const received_count = receivedOf(order, instance);
    return {
      id: itemIdOf(order),
      title: instance.title,
      sundry_specs: instance.specs,
      count,
      unit: instance.unit,
      wait_received_count: count - received_count,
      received_count,
    };
  });
  return {
    items: rows,
    origin_total_amount: origin_amount,
    total_amount: discounted(order.sundries),
    ...discountRow(order.sundries),
    can_change_discount: !order.cancelled,
    show_stock_record_menu: order.stock.length > 0,
    show_item_received_info: !!order.delivered && !order.cancelled,
    total_received_count: countOf(rows.map((row) => ({ count: row.received_count }))),
  };
}

function movedInFrom(order: OrderRecord): StudentOrder['move_out_from_info'] {
  const [first] = order.moved_in;
  if (!first) return;
  const { student, card_type } = first.purchase!.card;
  const cards = new Set(order.moved_in.map(({ purchase }) => purchase!.card));
  const charges = [...cards].flatMap(({ entries }) =>
    entries.filter(({ type, cause }) => type === 'service_charge' && cause === order),
  );
  const balance = totalOf(order) - movedInOf(order);
  return {
    student: namedOf(student),
    card_type: { name: card_type.name },
    total_move_out_count: 0 - countOf(order.moved_in),
    total_move_out_amount: movedInOf(order),
    total_service_charge: 0 - amountOf(charges),
    should_supplemented_amount: Math.max(0, balance),
    should_refund_amount: Math.max(0, -balance),
  };
}

function statusOf(order: OrderRecord): StudentOrder['top_status'] {
  const { cancelled, delivered, payments } = order;
  if (cancelled) return payments.some(({ type }) => type === 'cancel_order') ? 'refund' : 'cancel';
  if (!delivered) return 'app_unpaid';
  return inArrear(order) ? 'in_arrear' : 'success';
}

function orderReply(school: School, order: OrderRecord): StudentOrder {
  const { cancelled, delivered, recharge, offset } = order;
  const top_status = statusOf(order);
  const purchases = order.cards.flatMap(({ purchase }) => purchase ?? []);
  const refunds = school.refunds.filter((one) => one.purchase.order === order && !one.cancelled);
  const refunded = refunds.flatMap(({ payment }) => payment ?? []);
  const movedOut = purchases.flatMap((one) => entriesOf(one, 'move_out'));
  const targets = new Set(movedOut.map(({ cause }) => cause));
  return {
    order: {
      id: order.id,
      status: delivered ? 'paid' : 'unpaid',
      amount: totalOf(order),
      paid_amount: paidOf(order),
      in_arrear: inArrear(order),
      move_from_amount: movedInOf(order),
      total_can_refund_amount: amountOf(paybacksOf(order)),
      student: namedOf(order.student),
      note: order.note,
      attachments: order.attachments,
      achievement: {
        owner: (order.achievement ?? []).map(({ staff, percent }) => ({
          user_id: staff.user_id,
          name: staff.name,
          mobile: staff.mobile,
          percent,
        })),
      },
      commissions: order.commissions?.map(({ staff, amount }) => ({
        amount,
        user: { id: staff.user_id, name: staff.name },
      })),
      create_time: order.time,
      point_reward_amount: offset?.amount,
      reward_point_record: offset && { point: -offset.points },
    },
    top_status,
    deadline: top_status === 'app_unpaid' ? deadlineOf(order) : undefined,
    buttons:
      top_status === 'app_unpaid' ? ['to_pay'] : top_status === 'in_arrear' ? ['in_arrear'] : [],
    top_menu: cancelled
      ? ['log']
      : recharge
        ? ['log', 'cancel']
        : ['change_order', 'log', ...(delivered ? (['refund'] as const) : []), 'cancel'],
    order_change_count: order.versions.length,
    card_items: order.cards.map((item) => cardEntry(school, order, item)),
    sundry_items: sundriesOf(order),
    wallet_items: recharge ? [{ amount: recharge }] : [],
    refund_info: {
      total_refund_record_count: refunds.length,
      total_refund_amount: 0 - amountOf(refunded),
    },
    move_out_info: {
      total_move_out_record_count: targets.size,
      total_move_out_amount: 0 - amountOf(movedOut),
    },
    move_out_from_info: movedInFrom(order),
    order_payments: {
      payments: standing(order.payments)
        .filter(({ type }) => type === 'order')
        .map(paymentRow),
    },
    op_user: order.by && { name: order.by.name },
    can_partial_receivables: !recharge,
    attend_class_before_order: !delivered && !recharge,
    can_change_note: true,
    can_change_achievement_or_commission: true,
    point_name: '积分',
  };
}

/** What can still go back of some purchases. */
const refundable = (purchases: Purchase[]) => ({
  order_rights: purchases
    .filter((one) => leftOf(one) > 0 && !isClosed(one.card))
    .map((one) => ({
      id: one.id,
      category: one.card.card_type.category,
      ...remainByCategory(one),
      real_amount: tuitionOf(one),
      unit_price: unitPrice(one),
      free_count: giftOf(one),
      remain_desc: remainText(one),
      create_time: one.time,
      source_type: one.source_type,
    })),
});

const waysFor = (school: School, { order, card }: Purchase) =>
  waysBack(school, card.org_id, order?.payments);

export const studentOrderRoutes: Routes = {
  'GET /student_orders/v3/detail': answer<typeof Api.getStudentOrderDetailV3>(
    (school, { student_order_id }, { org }) =>
      orderReply(school, orderOf(school, org, student_order_id)),
  ),
  'POST /student_orders/v2/change_price.json': answer<typeof Api.studentOrderChangeDiscount>(
    (school, { student_order_item_id, discount_type, discount_value = 0 }, { org, staff }) => {
      const { order, item } = itemOf(school, org, student_order_item_id);
      const { cards, sundries, offset } = order;
      const discount = discount_type && { type: discount_type, value: discount_value };
      const wish = {
        cards: cards.map((one) => (one === item ? { ...one, discount } : one)),
        sundries: sundries && !item ? { ...sundries, discount } : sundries,
        offset,
      };
      changeOrder(school, order, wish, actOf(staff));
    },
  ),
  'GET /student_orders/can_refund_list': answer<typeof Api.getStudentOrderCanRefundList>(
    (school, { student_order_id }, { org }) =>
      refundable(
        orderOf(school, org, student_order_id).cards.flatMap(({ purchase }) => purchase ?? []),
      ),
  ),
  'GET /student_cards/can_refund_list': answer<typeof Api.getStudentCardsCanRefundList>(
    (school, { student_card_id }, { org }) =>
      refundable(purchasesOf(cardOf(school, org, student_card_id))),
  ),
  'GET /order_rights/refund/payment_info': answer<typeof Api.getStudentOrderRefundPaymentInfo>(
    (school, { rights_id }, { org }) => {
      const purchase = purchaseOf(school, org, rights_id);
      return {
        refund_method_box: waysFor(school, purchase).map((way) =>
          methodOf(way, purchase.card.student),
        ),
      };
    },
  ),
  'POST /order_rights/v2/refund.json': answer<typeof Api.requestStudentOrderRightsRefund>(
    (school, { rights_id, reason, service_charge, amount = 0, channel, ...counts }, caller) => {
      const purchase = purchaseOf(school, caller.org, rights_id);
      const { lesson_count, days, yuan } = counts;
      const count = lesson_count ?? days ?? yuan ?? 0;
      const way = amount ? wayBy(waysFor(school, purchase), channel) : undefined;
      const part = { purchase, count, amount, charge: service_charge };
      refund(school, part, way, actOf(caller.staff, reason));
    },
  ),
};
