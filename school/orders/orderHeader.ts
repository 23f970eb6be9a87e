import { sumBy } from 'es-toolkit';
import type { OrderHeader } from '../../src/orders/StudentOrder';
import { paybacksOf } from '../books/cancel';
import type { OrderToSee } from '../books/find';
import { inArrear, movedInOf, paidOf, totalOf } from '../books/order';
import { namedOf } from '../common/studentRow';
import { saleHeader } from './sales';

/** Who a sale is credited to. */
export const creditsIn = ({ achievement = [], commissions }: Partial<OrderToSee>) => ({
  achievement: {
    owner: achievement.map(({ staff, percent }) => ({
      user_id: staff.user_id,
      name: staff.name,
      mobile: staff.mobile,
      percent,
    })),
  },
  commissions: commissions?.map(({ staff, amount }) => ({
    amount,
    user: { id: staff.user_id, name: staff.name },
  })),
});

/** What every page tells of an order itself. An earlier version knows until when it was one. */
export const orderHeader = (order: OrderToSee): OrderHeader => ({
  id: order.id,
  status: order.delivered ? 'paid' : 'unpaid',
  amount: totalOf(order),
  paid_amount: paidOf(order),
  in_arrear: inArrear(order),
  move_from_amount: movedInOf(order),
  total_can_refund_amount: sumBy(paybacksOf(order), ({ amount }) => Math.abs(amount)), // a surplus comes back, too
  student: order.student && namedOf(order.student),
  note: order.note,
  attachments: order.attachments,
  ...creditsIn(order),
  create_time: order.time,
  point_reward_amount: order.offset?.amount,
  reward_point_record: order.offset && { point: -order.offset.points },
  to_history_time: order.until?.time,
  is_history_order: !!order.until,
  ...saleHeader(order),
});
