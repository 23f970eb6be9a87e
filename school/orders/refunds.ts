/*
 * Gives back money for parts of what was bought on cards, lists such refunds and takes them back.
 * A form first asks what can still go back and by which ways; the refund is then sent with a
 * count, an amount and a channel, and the books carry it out or refuse. Lists join the refund
 * records with the card entries and payments that belong to them. The group an order belongs to is
 * brought up to date after the books, since leaving it depends on what the order still keeps.
 */
import type * as Api from '../../src/orders/StudentOrderApi';
import type * as RecordApi from '../../src/orders/StudentOrderApi/records';
import { actOf } from '../books/act';
import type { Payment, Purchase, RefundRecord } from '../books/Books';
import { entriesBy, giftOf, purchasesOf, tuitionOf, unitPrice } from '../books/card';
import { cardOf, orderOf, purchaseOf } from '../books/find';
import { waysBack } from '../books/money';
import { keptOf, paidBack } from '../books/order';
import { cancelRefund, checkPaid, isRefundable, refund, whyFinal } from '../books/refund';
import { amountOf, countOf } from '../books/sums';
import { methodOf, wayBy, wayTexts } from '../books/ways';
import { remainByCategory, remainText } from '../cards/studentCards';
import { find } from '../common/find';
import { answer, type Routes } from '../common/routes';
import type { School } from '../School';
import { leaveGroup, returnToGroup } from './sales';

/** What can still go back of some purchases. */
const refundable = (purchases: Purchase[]) => ({
  order_rights: purchases.filter(isRefundable).map((one) => ({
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

/**
 * Used for the form and again for the refund itself, so a channel is looked up among the same ways
 * that were offered.
 */
const waysFor = (school: School, { order, card }: Purchase) => waysBack(school, card.org_id, order);

/** Refunds as lists show them. */
const refundRows = ({ refunds }: School, isWanted: (purchase: Purchase) => boolean) =>
  refunds.filter((one) => isWanted(one.purchase) && !one.cancelled).map(refundRow);

/**
 * A record holds no count or charge that is used here; both are summed from the card entries it
 * caused. Those entries are negative, so four hours refunded stand as -4 and are shown as 4.
 */
function refundRow(record: RefundRecord): RecordApi.OrderRefund {
  const { id, purchase, payment, time, by, note } = record;
  const entries = entriesBy(purchase.card, record);
  const charges = entries.filter(({ type }) => type === 'service_charge');
  // Without an id the row can't be taken back, which is so when whyFinal names a reason. A refund
  // without a payment has no way and no amount in its row.
  return {
    rights_refund_id: whyFinal(record) ? undefined : id,
    category: purchase.card.card_type.category,
    count: 0 - countOf(entries),
    service_charge: 0 - amountOf(charges),
    ...(payment && moneyBack(payment)),
    note,
    create_time: time,
    op_user: by && { name: by.name },
  };
}

/**
 * Money that went out is stored with a minus, so -40000 is shown as 40000. Subtracting from 0 also
 * keeps a zero from turning into -0.
 */
const moneyBack = (payment: Payment) => ({
  ...wayTexts(payment),
  amount: 0 - payment.amount,
  status_msg: '退款成功',
});

/** What went back with the whole order can't be taken back. */
const cancelledRow = (payment: Payment): RecordApi.OrderRefund => ({
  ...moneyBack(payment),
  note: payment.note,
  create_time: payment.time,
  op_user: payment.by && { name: payment.by.name },
});

export const refundRoutes: Routes = {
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
      checkPaid(purchase); // nobody fills in the form for nothing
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
      // Cards are counted in hours, days or yuan, and the first one sent is taken, even if it is
      // 0. If none is sent the count is 0, which the books refuse for class hours.
      const count = lesson_count ?? days ?? yuan ?? 0;
      // With no money to return there is nothing to look up, so the channel doesn't matter and no
      // way is handed on.
      const way = amount ? wayBy(waysFor(school, purchase), channel) : undefined;
      const part = { purchase, count, amount, charge: service_charge };
      const act = actOf(caller.staff, reason);
      refund(school, part, way, act);
      const { order } = purchase;
      // Asked after the refund, because keptOf has to see what is left: an order leaves its group
      // once nothing of it is kept.
      if (order && !keptOf(order)) leaveGroup(order);
    },
  ),
  'GET /student_orders/refund/list': answer<typeof RecordApi.getStudentOrderRefundList>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      // Matches the very same order object, so refunds of purchases that have no order stay out.
      const parts = refundRows(school, (purchase) => purchase.order === order);
      // Partial refunds come before the money returned with the whole order, as none can follow a
      // cancelling; reversed, the latest stands first.
      return { list: [...parts, ...paidBack(order).map(cancelledRow)].toReversed() };
    },
  ),
  'GET /order_rights/refund/list': answer<typeof RecordApi.getOrderRightsRefundList>(
    (school, { rights_id }, { org }) => {
      const wanted = purchaseOf(school, org, rights_id);
      return { list: refundRows(school, (purchase) => purchase === wanted).toReversed() };
    },
  ),
  'POST /order_rights/refund/cancel.json': answer<typeof RecordApi.requestStudentOrderCancelRefund>(
    (school, { rights_refund_id }, { org, staff }) => {
      const record = find(school, org, 'refunds', rights_refund_id);
      // Throws if the refund is final or the wallet no longer has the money, and the group below
      // then stays untouched.
      cancelRefund(school, record, actOf(staff));
      const { order } = record.purchase;
      // Undoes what the refund may have done to the group; a purchase without an order has none to
      // return to.
      if (order) returnToGroup(order);
    },
  ),
};
