import { get, type Loading } from '../../app/api';
import type { Range } from '../frame/range';

/** What came in and went out each day, in fen: "流入" and "流出". */
export interface FlowByDay {
  x?: string[];
  y?: { name: string; data: number[] }[];
  total_in?: number;
  total_out?: number;
  total_net?: number;
}
export const getFinanceIncomeExpendCompareLineChartByDay = (params: Range, loading?: Loading) =>
  get<FlowByDay>('/finance/income_expend_compare/line_chart/by_day', params, loading);
