import { get, LOADING, type Loading, post } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';
import type { NamedStudent } from '../../students/Student';
import type { OrderRow, OrderSundries, StudentOrderItem } from '../StudentOrder';

interface OfOrder {
  student_order_id: number;
}
interface OfPurchase {
  rights_id: number;
}

/** A refund of something on a card. Money is fen. */
export interface OrderRefund {
  /** Only while it can be taken back. */
  rights_refund_id?: number;
  category?: CardCategory;
  /** Class hours, days or yuan. */
  count?: number;
  amount?: number;
  service_charge?: number;
  account_desc?: string;
  method?: string;
  status_msg?: string;
  note?: string;
  create_time?: number;
  op_user?: { name: string };
}
export const getStudentOrderRefundList = (params: OfOrder, loading?: Loading) =>
  get<{ list?: OrderRefund[] }>('/student_orders/refund/list', params, loading);
export const getOrderRightsRefundList = (params: OfPurchase, loading?: Loading) =>
  get<{ list?: OrderRefund[] }>('/order_rights/refund/list', params, loading);
export const requestStudentOrderCancelRefund = (params: { rights_refund_id: number }) =>
  post('/order_rights/refund/cancel.json', params, LOADING);

/** Where the value came from that filled an order. Money is fen. */
export interface MoveOutDetail {
  student?: NamedStudent & { deleted?: boolean };
  card_type?: { name: string; type?: CardCategory };
  list?: {
    source_desc: string;
    move_out_count?: number;
    move_out_amount?: number;
    service_charge?: number;
  }[];
  total_amount?: number;
}
export const studentOrderMoveOutFromDetail = (params: OfOrder, loading?: Loading) =>
  get<MoveOutDetail>('/student_orders/move_out_detail', params, loading);

/** What an order was before a change; it has an id of its own. */
export interface OrderVersion {
  order: { id: number; amount?: number; to_history_time?: number };
  card_items?: StudentOrderItem[];
  sundry_items?: Pick<OrderSundries, 'items'>;
}
export const getStudentOrderHistoryList = (params: OfOrder, loading?: Loading) =>
  get<{ history_orders?: OrderVersion[] }>('/student_orders/history/list', params, loading);

/** The orders that something of an order, or of a purchase, was moved to. */
export const getStudentOrderMoveOutStudentOrderList = (params: OfOrder, loading?: Loading) =>
  get<{ list?: OrderRow[] }>('/student_orders/move_out_record/list/v2', params, loading);
export const getOrderRightsMoveOutStudentOrderList = (params: OfPurchase, loading?: Loading) =>
  get<{ list?: OrderRow[] }>('/order_rights/move_out_record/list/v2', params, loading);
