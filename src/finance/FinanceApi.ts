import { type Group, get, type Loading, type Paging } from '../app/api';
import type { FinancePayment } from './FinancePayment';

/** A month of the flow. The totals are fen and those of the whole month; expenses are below zero. */
export interface FlowPeriod extends Group<FinancePayment> {
  /** Its first day. */
  month: string;
  total_income: number;
  total_expense: number;
}
export const getFinanceFlowByMonth = (params: Paging & { month?: string }, loading?: Loading) =>
  get<{ periods: FlowPeriod[]; advanced_financial_data_analysis?: boolean }>(
    '/finance/flow_by_month',
    params,
    loading,
  );
