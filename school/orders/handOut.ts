/*
 * Shows which goods of an order are still to be handed out, and records when some of them are. The
 * list comes from the order together with the stock that is left. Handing out first matches each
 * requested item with what was bought, and then passes all of them on in one act with its note and
 * attachments.
 */
import type * as Api from '../../src/orders/StudentOrderApi/handOut';
import { actOf } from '../books/act';
import { orderOf } from '../books/find';
import { handOut, stockOf } from '../books/goods';
import { waitingOf } from '../books/order';
import { keptAttachments } from '../common/attachments';
import { answer, Refusal, type Routes } from '../common/routes';

export const handOutRoutes: Routes = {
  'GET /student_orders/wait_received_sundries': answer<typeof Api.getWaitReceivedSundries>(
    (school, { student_order_id }, { org }) => ({
      sundry_items: waitingOf(orderOf(school, org, student_order_id)).map(
        ({ instance, count }) => ({
          sundry_instance_id: instance.id,
          title: instance.title,
          sundry_specs: instance.specs,
          unit: instance.unit,
          wait_received_count: count,
          sundry_instance: { stock_count: stockOf(school, instance) },
        }),
      ),
    }),
  ),
  'POST /student_orders/received_sundries.json': answer<typeof Api.receivedStudentOrdersSundries>(
    (school, { student_order_id, sundry_items = [], note, attachments }, { org, staff }) => {
      const order = orderOf(school, org, student_order_id);
      // The goods are taken from the order and not from the request. If one item is not among
      // them, the refusal comes before any of the others is handed out.
      const items = sundry_items.map(({ sundry_instance_id, count }) => {
        const bought = order.sundries?.items.find((one) => one.instance.id === sundry_instance_id);
        if (!bought) throw new Refusal('订单中没有此项', 404);
        return { instance: bought.instance, count };
      });
      // An empty list or counts that are all 0 are refused. Counts of 0 and 2 go on, since one of
      // them is enough.
      if (!items.some(({ count }) => count)) throw new Refusal('请添加要领取的杂费');
      const act = { ...actOf(staff, note), attachments: keptAttachments(attachments) };
      handOut(school, order, items, act);
    },
  ),
};
