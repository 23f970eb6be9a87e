import type * as Api from '../../src/orders/StudentOrderApi/receipt';
import type { OrderRecord } from '../books/Books';
import { type OrderToSee, orderToSee } from '../books/find';
import { discounted, paymentsOf } from '../books/order';
import { pointNameIn } from '../books/pointRules';
import { spread } from '../books/sums';
import { setsUp } from '../common/family';
import { answer, type Routes } from '../common/routes';
import { paymentRow } from '../finance/paymentRow';
import { orderHeader } from './orderHeader';
import { cardItem } from './studentOrders';

const receiptNo = ({ id, org_id }: OrderRecord) =>
  `${org_id}`.padStart(4, '0') + `${id}`.padStart(8, '0');

/** Goods have one price together, of which each bears its share. */
function goodsOn({ sundries }: OrderRecord) {
  if (!sundries) return;
  const prices = sundries.items.map(
    ({ instance, count, unit_amount = instance.unit_amount }) => unit_amount * count,
  );
  const amounts = spread(discounted(sundries), prices);
  const items = sundries.items.map(({ instance: { title, specs, unit }, count }, place) => ({
    title,
    sundry_specs: specs,
    count,
    unit,
    amount: amounts[place],
  }));
  return { items };
}

/** Courts, benefits, and what was paid before anybody said what for. */
const othersOn = ({ other }: OrderRecord) =>
  other ? [{ title: other.name, type: other.type, amount: discounted(other) }] : [];

/** What came in, the wallet's part as well, and what went back: a surplus, a refund, or all with the order. */
const paymentsOn = (order: OrderToSee) =>
  paymentsOf(order, 'order', 'rights_refund', 'cancel_order')
    .filter(({ time }) => !order.until || time <= order.until.time)
    .map(paymentRow);

export const receiptRoutes: Routes = {
  'GET /student_orders/v2/order_receipt': answer<typeof Api.studentOrderReceipt>(
    (school, { student_order_id }, caller) => {
      const order = orderToSee(school, caller.org, student_order_id);
      const { name, address, tel, print_setting } = caller.org;
      const { cards, recharge, by } = order;
      const header = orderHeader(order);
      return {
        org: { name, address, tel },
        receipt_no: receiptNo(order),
        order: {
          ...header,
          // It has become an order like others once it is known who gets what.
          unified_collection_code_info_json: order.paid_first
            ? undefined
            : header.unified_collection_code_info_json,
          op_user_name: by?.name,
          is_cancelled: !!order.cancelled,
        },
        card_items: [...cards.map((item) => cardItem(order, item)), ...othersOn(order)],
        sundry_items: goodsOn(order),
        wallet_items: recharge ? [{ amount: recharge }] : [],
        point_name: pointNameIn(school, order.org_id),
        point_reward_amount: header.point_reward_amount,
        payments: paymentsOn(order),
        print_setting: print_setting ?? {},
        show_print_setting: setsUp(school, caller),
      };
    },
  ),
};
