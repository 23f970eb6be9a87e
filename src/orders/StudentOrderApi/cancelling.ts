import { get, LOADING, type Loading, post } from '../../app/api';
import type { RefundMethod } from '../StudentOrderApi';

/** A payment of an order, and what of it can still go back. Money is fen. */
export interface PaymentToReturn {
  payment: {
    id: number;
    amount: number;
    way: string;
    method?: string;
    account_desc?: string;
    /** It stays in the books beside its refund. */
    save_payment?: boolean;
  };
  refund_method_box?: RefundMethod[];
}
/** What another card had given too much for a transfer, and got back. */
export interface PaidSurplus {
  way?: string;
  amount: number;
  method?: string;
  account_desc?: string;
  create_time?: number;
  op_user?: { name: string };
}
/** Goods that the student has got. */
export interface ReceivedSundry {
  sundry_instance_id: number;
  title: string;
  sundry_specs?: string;
  unit?: string;
  received_count: number;
}
/** What has to be dealt with before an order can be cancelled. */
export interface OrderToCancel {
  payments?: PaymentToReturn[];
  /** Paid out of an own account, or to the wallet. */
  move_out_refund_payment?: PaidSurplus;
  move_out_refund_wallet_record_dict?: PaidSurplus;
  sundry_items?: ReceivedSundry[];
}
export const getStudentOrderPayments = (params: { student_order_id: number }, loading?: Loading) =>
  get<OrderToCancel>('/student_orders/payments', params, loading);

/** How a payment goes back. */
export interface SentRefund extends Partial<Omit<RefundMethod, 'method'>> {
  id: number;
  amount: number;
  way?: string;
  save_payment?: boolean;
}
export const requestCancelStudentOrder = (params: {
  student_order_id: number;
  reason?: string;
  refunds?: SentRefund[];
  refund_sundries?: { sundry_instance_id: number; count: number }[];
}) => post('/student_orders/cancel_v2.json', params, LOADING);
