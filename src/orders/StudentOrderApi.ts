import { get, LOADING, type Loading, post } from '../app/api';
import type { PurchaseSource } from '../cards/StudentCardApi/purchase';
import type { CardCategory } from '../common/CardCategory';
import type { StudentOrder } from './StudentOrder';

export const getStudentOrderDetailV3 = (params: { student_order_id: number }, loading?: Loading) =>
  get<StudentOrder>('/student_orders/v3/detail', params, loading);

/** Without a type the discount is removed. A cut is fen, a percentage what is paid. */
export const studentOrderChangeDiscount = (params: {
  student_order_item_id: number;
  discount_type?: 'cut' | 'percent';
  discount_value?: number;
}) => post('/student_orders/v2/change_price.json', params, LOADING);

/** What can still go back of a purchase. Money is fen. */
export interface RefundableRights {
  id: number;
  category: CardCategory;
  remain_count?: number;
  remain_days?: number;
  remain_yuan?: number;
  real_amount: number;
  /** With its fractions: only what comes of it is cut to whole fen. */
  unit_price: number;
  free_count: number;
  remain_desc: string;
  create_time: number;
  source_type: PurchaseSource;
}
export const getStudentOrderCanRefundList = (params: { student_order_id: number }) =>
  get<{ order_rights: RefundableRights[] }>('/student_orders/can_refund_list', params, LOADING);
export const getStudentCardsCanRefundList = (params: { student_card_id: number }) =>
  get<{ order_rights: RefundableRights[] }>('/student_cards/can_refund_list', params, LOADING);

/** How money can go back. */
export interface RefundMethod {
  method: string;
  channel: string;
  origin_way?: string;
  student_wallet_id?: number;
}
export const getStudentOrderRefundPaymentInfo = (params: { rights_id: number }) =>
  get<{ refund_method_box: RefundMethod[] }>('/order_rights/refund/payment_info', params);

export const requestStudentOrderRightsRefund = (
  params: {
    rights_id: number;
    reason: string;
    service_charge: number;
    /** By category. */
    lesson_count?: number;
    days?: number;
    yuan?: number;
    /** Only when money goes back. */
    amount?: number;
  } & Partial<Omit<RefundMethod, 'method'>>,
) => post('/order_rights/v2/refund.json', params, LOADING);
