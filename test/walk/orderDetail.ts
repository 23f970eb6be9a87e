/*
 * Draws random requests about orders that exist already: cancelling, refunding, repricing and
 * binding them to a student. Amounts are worked out with the school's own bookkeeping functions,
 * so that they fit the order, wallet or purchase picked. For binding, an order is first placed and
 * paid directly in the school, and only its id goes into the request.
 */
import { actOf } from '../../school/books/act';
import { paybacksOf } from '../../school/books/cancel';
import { leftOf, worth } from '../../school/books/card';
import { pay, placeOrder } from '../../school/books/enrol';
import { balanceOf } from '../../school/books/money';
import { itemIdOf } from '../../school/books/order';
import type { Actions, Walk } from './walk';

/** What becomes of orders: cancelled, refunded, corrected, and given to whoever they were paid for. */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  const order = () => pick(school.orders);
  const item = () => {
    // The order is picked once, because the item id is made from an order and one of its own
    // cards. An order without cards ends in a Refusal.
    const of = order();
    return { student_order_item_id: itemIdOf(of, pick(of.cards)) };
  };
  /** Somebody pays by the school's code or in the mini program. */
  function paidFirst() {
    const { card_type } = pick(school.cards);
    const cards = [{ card_type, count: between(1, 9), origin_amount: between(1, 90_000) }];
    // No student is given here: bind_student names one afterwards.
    const sold = placeOrder(school, 3, undefined, { cards }, actOf());
    // Pays exactly the price of the single card, so an origin_amount of 5000 is paid with 5000.
    pay(school, sold, { way: 'remote', amount: cards[0].origin_amount }, actOf());
    return sold;
  }
  return {
    '/student_orders/cancel_v2.json': () => {
      const cancelled = order();
      // One refund for each payback, with its amount unchanged; chance only decides whether it
      // goes to the wallet or back the way it was paid. An order with no paybacks sends an empty
      // list.
      const refunds = paybacksOf(cancelled).map(({ payment, amount }) => ({
        id: payment.id,
        amount,
        save_payment: chance(0.5),
        channel: chance(0.5) ? 'wallet' : payment.way,
      }));
      return { student_order_id: cancelled.id, refunds };
    },
    '/student_wallet/refund.json': () => {
      // Students with a balance of 0 are left out, since between(1, 0) would have no sensible
      // range. With a balance of 500 the refund lies between 1 and 500.
      const student = pick(school.students.filter((one) => balanceOf(school, one)));
      return {
        student_wallet_id: student.id,
        amount: between(1, balanceOf(school, student)),
        account_id: pick(school.accounts.filter(({ org_id }) => org_id === 3)).id,
      };
    },
    '/student_orders/v2/change_price.json': () => ({
      ...item(),
      ...(chance(0.8) && { discount_type: 'percent', discount_value: between(50, 100) }),
    }),
    '/student_orders/bind_student.json': () => ({
      student_order_id: paidFirst().id,
      student_id: pick(school.students).id,
    }),
    '/student_orders/bind_student_and_order_info/cancel.json': () => ({
      student_order_id: pick(school.orders.filter((one) => one.paid_first)).id,
    }),
    '/order_rights/v2/refund.json': () => {
      // At least one lesson must be left, because exactly one is given back, at what worth() says
      // a single lesson of this purchase costs.
      const purchase = pick(school.purchases.filter((one) => leftOf(one) >= 1));
      return {
        rights_id: purchase.id,
        reason: '退费',
        lesson_count: 1,
        amount: worth(purchase, 1),
        service_charge: 0,
        channel: 'wallet',
      };
    },
    '/order_rights/refund/cancel.json': () => ({ rights_refund_id: pick(school.refunds).id }),
    '/finance/payment/change_account.json': () => ({
      payment_id: pick(school.payments).id,
      account_name: pick(school.accounts).name,
    }),
  };
};
