/*
 * Sends a message to subscribed staff when an order is placed or paid, and lets staff switch these
 * messages on or off for themselves. The subscriptions are one list on the school, which the
 * update route replaces and which tellOfOrder and the settings route read. Being subscribed is not
 * enough: a member must also pass a check against the particular order at the time of telling.
 */
import { QXPriceFenDecimal } from '../../src/common/DecimalUtils/QXPriceFenDecimal';
import type * as Api from '../../src/orders/StudentOrderApi/lists';
import type { OrderRecord } from '../books/Books';
import { subjectOf } from '../books/order';
import { arranges } from '../common/family';
import { asSeenBy, isTheirs } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import { tell } from '../phone';
import type { School, Staff } from '../School';

declare module '../School' {
  interface School {
    /** Who of the staff is told of new orders, and of payments for them. */
    orderSubscribers: Staff[];
  }
}

/** Tells those of them who may open it that an order was placed, or how much was paid for it. */
export function tellOfOrder(school: School, order: OrderRecord, paid?: number) {
  const { org_id, student } = order;
  // The amount is in fen, so 12345 reads 支付123.45元. Without an amount, or with 0, the text says
  // 下单.
  const done = paid ? `支付${new QXPriceFenDecimal(paid).toYuanNumber()}元` : '下单';
  const text = `${student?.name ?? '待关联学员'}${done}：${subjectOf(order)}。`;
  const org = school.orgs.find(({ id }) => id === org_id)!;
  const mayOpen = (one: Staff) =>
    one.org_id === org_id && arranges(one) && isTheirs(asSeenBy(school, org, one), order);
  // Going through the staff rather than the subscribers leaves out a subscriber who is no longer
  // on the staff list.
  for (const one of school.staff) {
    if (!school.orderSubscribers.includes(one) || !mayOpen(one)) continue;
    tell(school, { mobile: one.mobile, text, org_id, to: one.name });
  }
}

export const orderNewsRoutes: Routes = {
  'GET /users/student_order/setting': answer<typeof Api.getStudentOrderSetting>(
    ({ orderSubscribers }, _params, { staff }) => ({
      student_order_notify: orderSubscribers.includes(staff),
    }),
  ),
  'POST /users/student_order/setting/update.json': answer<
    (params: { student_order_notify: boolean }) => Promise<void>
  >((school, { student_order_notify }, { staff }) => {
    // Taking the member out first means that subscribing twice still leaves a single entry.
    const others = school.orderSubscribers.filter((one) => one !== staff);
    school.orderSubscribers = student_order_notify ? [...others, staff] : others;
  }),
};
