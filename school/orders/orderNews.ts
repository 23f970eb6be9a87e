import { QXPriceFenDecimal } from '../../src/common/DecimalUtils/QXPriceFenDecimal';
import type * as Api from '../../src/orders/StudentOrderApi/lists';
import type { OrderRecord } from '../books/Books';
import { subjectOf } from '../books/order';
import { answer, type Routes } from '../common/routes';
import { tell } from '../phone';
import type { School, Staff } from '../School';

declare module '../School' {
  interface School {
    /** Who of the staff is told of new orders, and of payments for them. */
    orderSubscribers: Staff[];
  }
}

/** Tells them that an order was placed, or how much was paid for it. */
export function tellOfOrder(school: School, order: OrderRecord, paid?: number) {
  const { org_id, student } = order;
  const done = paid ? `支付${new QXPriceFenDecimal(paid).toYuanNumber()}元` : '下单';
  const text = `${student?.name ?? '待关联学员'}${done}：${subjectOf(order)}。`;
  for (const one of school.orderSubscribers) {
    const { mobile, name } = one;
    const isHere = one.org_id === org_id && school.staff.includes(one); // not once they have left
    if (isHere) tell(school, { mobile, text, org_id, to: name });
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
    const others = school.orderSubscribers.filter((one) => one !== staff);
    school.orderSubscribers = student_order_notify ? [...others, staff] : others;
  }),
};
