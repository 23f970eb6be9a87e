/*
 * Requests for money in and out: by day, by purpose and by campus. The purposes come back as
 * `AmountShare`, the type that `slicesOf` turns into slices.
 */
import { get, type Loading, type Paging } from '../../app/api';
import type { AmountShare } from '../AmountShare';
import type { Range } from '../frame/range';
import type { Campus } from './series';

/** What came in and went out each day, in fen: "流入" and "流出". */
export interface FlowByDay {
  /**
   * Plain labels here, not wrapped in a `Series` as in most other answers. Everything in this type
   * is optional, so a reader needs fallbacks.
   */
  x?: string[];
  y?: { name: string; data: number[] }[];
  total_in?: number;
  total_out?: number;
  total_net?: number;
}
export const getFinanceIncomeExpendCompareLineChartByDay = (params: Range, loading?: Loading) =>
  get<FlowByDay>('/finance/income_expend_compare/line_chart/by_day', params, loading);

/** What money came in or went out for. */
export const getAnalysisFinanceFlowSummary = (
  params: { flow_type: 'in' | 'out'; start_date: number; end_date: number },
  loading?: Loading,
) => get<{ list: AmountShare[] }>('/analysis/finance_flow/summary', params, loading);

export interface CampusFlow {
  org: Campus;
  in: number;
  out: number;
}
/**
 * Paging is required in full here, and `org` is the only grouping.
 */
export const getDashboardIncomeExpendCompareDetail = (
  params: Range & Paging & { group_by: 'org' },
  loading?: Loading,
) => get<{ list: CampusFlow[] }>('/dashboard/income_expend_compare/detail', params, loading);
