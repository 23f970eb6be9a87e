import { get, type Loading, type Paging } from '../../app/api';
import type { Range } from '../frame/range';
import type { Counted } from './crm';
import type { Campus, Series } from './series';

/** Money is fen, here and below. */
export type OrderTotal = 'total_paid_amount' | 'total_success_order_amount';

/** What came in, and what was ordered, by day. */
export const getDashboardOrderAmountLineChart = (
  params: Range & { line_chart: OrderTotal },
  loading?: Loading,
) =>
  get<
    Record<OrderTotal, number> & {
      line_chart: OrderTotal;
      total_refund_amount: number;
      total_refund_count: number;
      total_arrears_amount: number;
      total_arrears_count: number;
      internal_accounting_amount: number;
      other_amount: number;
      x: Series<string>;
      y: Series;
    }
  >('/dashboard/order_amount/line_chart', params, loading);

/** What has come in since the first of the month, day by day, beside the month before. */
export interface Saleroom {
  x: Series<string>;
  /** Last month's first. */
  y: Series[];
  paid_amount_change_percent?: string;
  paid_amount_change_type?: 'up' | 'down';
}
export const getDashboardSaleroom = (loading?: Loading) =>
  get<Saleroom>('/dashboard/saleroom', {}, loading);

export const getDashboardOrderSource = (
  params: Range & { line_chart: OrderTotal; group_by: 'amount' | 'order_count' },
  loading?: Loading,
) => get<{ order_source_distribution: Counted[] }>('/dashboard/order_source', params, loading);

/** What was ordered, by kind of goods. */
export interface OrderedGoods {
  card_item_amount: number;
  sundry_item_amount: number;
  wallet_item_amount: number;
  court_order_item_amount: number;
  show_wallet_item_amount: boolean;
  show_court_order_item_amount: boolean;
}
export const getStudentOrdersSuccessOrderDetail = (
  params: { start_date: number; end_date: number },
  loading?: Loading,
) => get<OrderedGoods>('/student_orders/success_order/detail', params, loading);

type Kind = 'reg' | 'renew' | 'cross' | 'experience_course';
/** What was ordered to begin, to go on, to take up more, and to try. */
export type RegRenew = { total_amount: number } & Record<`${Kind}_amount`, number> &
  Partial<Record<`${Kind}_count`, number>>;
export const getFinanceRegRenewAnalysis = (
  params: Range & { line_chart?: OrderTotal; show_count?: '1' },
  loading?: Loading,
) => get<RegRenew>('/finance/reg_renew_analysis', params, loading);

export const getDashboardOrderPaidInfo = (params: Range, loading?: Loading) =>
  get<{ total_paid_amount: number; total_refund_amount: number }>(
    '/dashboard/order_paid/info',
    params,
    loading,
  );

/** What came in and was ordered, of a campus or through somebody. */
export interface OrderRow {
  org?: Campus;
  staff?: { id?: number; name: string; avatar_uri?: string };
  paid_amount: number;
  origin_amount: number;
  order_count?: number;
  arrears_amount?: number;
  refund_amount?: number;
}
export const getDashboardOrderPaidAmountDetail = (
  params: Range & Paging & { group_by: 'teacher' | 'org' },
  loading?: Loading,
) => get<{ list: OrderRow[] }>('/dashboard/order_paid_amount/detail', params, loading);
