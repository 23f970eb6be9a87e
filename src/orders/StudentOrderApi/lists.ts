/*
 * Reads orders in two groupings and keeps one notification switch. The org's list comes in months
 * that carry their own totals beside the rows, while a student's list comes in plain groups with
 * one `total_price` for all.
 */
import { type Group, get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { OrderRow } from '../StudentOrder';

/** Orders that still want something. */
export type OrderFlag = 'unpaid' | 'in_arrear' | 'need_stu_info' | 'need_allocation';
/**
 * One request takes one of these, whereas several of the flags above can be sent together.
 */
export type OrderType = 'buy_card' | 'move_out' | 'student_wallet' | 'court_order';

/** A month of orders, with what all of them come to. Money is fen. */
export interface OrderMonth extends Group<OrderRow> {
  month: string;
  total_paid_amount?: number;
  total_arrears_amount?: number;
  total_refund_amount?: number;
  total_reg?: number;
  total_renew?: number;
  total_cross?: number;
  total_experience_course?: number;
}
export const requestOrgStudentOrders = (
  params: Paging & { month?: string; order_type?: OrderType; order_kw?: string } & {
    /**
     * A flag is sent as 1 or left out; the type has no 0 for asking the opposite.
     */
    [flag in OrderFlag]?: 1;
  },
  loading?: Loading,
) =>
  get<{
    periods: OrderMonth[];
    show_plus?: boolean;
    need_stu_info_count?: number;
    view_config?: { show_month_summary?: boolean };
  }>('/student_orders/v3/by_month', params, loading);

/** `total_price`: yuan. */
export const requestStudentOrderRecord = (
  params: Paging & { student_id: number },
  loading?: Loading,
) =>
  get<{ periods: Group<OrderRow>[]; total_price?: number }>(
    '/students/orders_list',
    params,
    loading,
  );

export const getStudentOrderSetting = (loading?: Loading) =>
  get<{ student_order_notify?: boolean }>('/users/student_order/setting', {}, loading);
/**
 * The bare boolean is wrapped under the same key that the reading request answers with.
 */
export const requestUpdateStudentOrderSetting = (student_order_notify: boolean) =>
  post('/users/student_order/setting/update.json', { student_order_notify }, LOADING);
