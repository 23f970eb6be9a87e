import { omit } from 'es-toolkit';
import type { OrderRow } from '../StudentOrder';
import { OrderSummary } from './OrderSummary';

/** An order where all are one student's, and only what was bought counts: not what it was moved from. */
export const StudentOrderListCellNoAvatarAndNoName = ({ item }: { item: OrderRow }) => (
  <OrderSummary
    item={{
      ...omit(item, ['move_out_from_info', 'court_order_items']),
      order: omit(item.order, ['goods_type']),
    }}
  />
);
