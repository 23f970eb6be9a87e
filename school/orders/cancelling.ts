/*
 * Shows what would go back when an order is cancelled, and then cancels it. The first route lists
 * the payments with their remaining amounts and possible ways; the second takes the user's
 * choices, and `waysIn` holds them against amounts worked out afresh. Both use `paybacksOf` and
 * `waysFor`, so what is offered and what is accepted follow the same rules. Only after the checks
 * are the books changed, the collections closed and the group left.
 */
import type * as Api from '../../src/orders/StudentOrderApi/cancelling';
import type { SentRefund } from '../../src/orders/StudentOrderApi/cancelling';
import { actOf } from '../books/act';
import type { OrderRecord, Payment, Way } from '../books/Books';
import { cancelOrder, checkCancel, paybacksOf } from '../books/cancel';
import { orderOf } from '../books/find';
import { balanceOf, waysBack } from '../books/money';
import { paymentsOf, receivedOf } from '../books/order';
import { methodOf, wayBy, wayTexts } from '../books/ways';
import { answer, Refusal, type Routes } from '../common/routes';
import type { School } from '../School';
import { closeCollections } from './collections';
import { leaveGroup } from './sales';

/**
 * The sign tells the direction: a payment below zero is money the order has given out, so there is
 * nothing to refund for it.
 */
const isSurplus = ({ amount }: { amount: number }) => amount < 0;

/** How one payment can go back. Nobody has a wallet before it is known who they are. */
const waysFor = (school: School, order: OrderRecord, payment: Payment) =>
  waysBack(school, order.org_id, order, [payment]).filter(
    ({ way }) => order.student || way !== 'wallet',
  );

/** How the payments go back. One that isn't to stay in the books is struck from them. */
function waysIn(school: School, order: OrderRecord, refunds: SentRefund[] = []) {
  const paybacks = paybacksOf(order);
  const amounts = new Map(paybacks.map(({ payment, amount }) => [payment.id, amount]));
  // The amounts sent are those the user saw. If the page showed 100 and only 70 can go back now,
  // the request is refused rather than quietly changed; a payment with nothing left counts as 0.
  if (refunds.some(({ id, amount }) => amount !== (amounts.get(id) ?? 0))) {
    throw new Refusal('可退金额已变化，请返回后重试'); // or nothing is left of it
  }
  const ways = new Map<Payment, Way>();
  for (const { payment } of paybacks) {
    if (isSurplus(payment)) continue; // undone with the transfer: nobody is asked how
    const sent = refunds.find(({ id }) => id === payment.id);
    // Each remaining payment needs its own answer. An order without paybacks passes with no
    // `refunds` at all and gives an empty map.
    if (!sent) throw new Refusal('订单已收款，请先办理退款');
    // Being absent from `ways` is how `cancelOrder` learns that a payment is to be struck. For
    // other ways than `self`, `save_payment` changes nothing.
    if (payment.way === 'self' && !sent.save_payment) continue;
    // The channel is looked up among the ways open to this very payment, the same list that the
    // first route offers.
    ways.set(payment, wayBy(waysFor(school, order, payment), sent.channel));
  }
  return ways;
}

/** What an order has put into a wallet, as a recharge or a surplus, goes out of it again. */
function checkWallet(school: School, order: OrderRecord) {
  // Money put into a wallet has a negative amount, so `-amount` is what must still be there: after
  // a recharge of -200, a balance of 150 is too little. Payments by other ways pass.
  const isThere = ({ way, amount, student }: Payment) =>
    way !== 'wallet' || -amount <= balanceOf(school, student);
  if (!paymentsOf(order, 'recharge', 'order').every(isThere)) throw new Refusal('电子钱包余额不足');
}

/**
 * An order without sundries gives an empty list, so both routes can go through it without asking.
 */
const goodsOf = ({ sundries }: OrderRecord) => sundries?.items ?? [];

export const cancellingRoutes: Routes = {
  'GET /student_orders/payments': answer<typeof Api.getStudentOrderPayments>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      checkCancel(order);
      checkWallet(school, order);
      const paybacks = paybacksOf(order);
      const surplus = paybacks.find(isSurplus)?.payment;
      // Stays undefined when there is no surplus. The sign is turned for display, so -50 is shown
      // as 50.
      const paidOut = surplus && {
        ...wayTexts(surplus),
        amount: -surplus.amount,
        create_time: surplus.time,
        op_user: surplus.by && { name: surplus.by.name },
      };
      // The surplus is reported under one of two keys, depending on whether it went out by `self`.
      // Sundries of which nothing was received are left out, as there is nothing to bring back.
      return {
        payments: paybacks
          .filter(({ payment }) => !isSurplus(payment))
          .map(({ payment, amount }) => ({
            payment: { ...wayTexts(payment), id: payment.id, amount },
            refund_method_box: waysFor(school, order, payment).map((way) =>
              methodOf(way, order.student),
            ),
          })),
        ...(surplus?.way === 'self'
          ? { move_out_refund_payment: paidOut }
          : { move_out_refund_wallet_record_dict: paidOut }),
        sundry_items: goodsOf(order)
          .map(({ instance }) => ({
            sundry_instance_id: instance.id,
            title: instance.title,
            sundry_specs: instance.specs,
            unit: instance.unit,
            received_count: receivedOf(order, instance),
          }))
          .filter(({ received_count }) => received_count),
      };
    },
  ),
  'POST /student_orders/cancel_v2.json': answer<typeof Api.requestCancelStudentOrder>(
    (school, { student_order_id, reason, refunds, refund_sundries = [] }, { org, staff }) => {
      const order = orderOf(school, org, student_order_id);
      const returned = refund_sundries.map(({ sundry_instance_id, count }) => {
        // Searched among this order's own goods, so the id of something sold in another order is
        // refused.
        const item = goodsOf(order).find(({ instance }) => instance.id === sundry_instance_id);
        if (!item) throw new Refusal('订单中没有此杂费');
        return { instance: item.instance, count };
      });
      checkCancel(order);
      // Can still refuse, so it has to come before `cancelOrder` and the two steps after it.
      const ways = waysIn(school, order, refunds);
      const act = actOf(staff, reason);
      cancelOrder(school, order, { ways, returned }, act);
      closeCollections(school, order);
      leaveGroup(order);
    },
  ),
};
