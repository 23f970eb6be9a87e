import { type Group, get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { SentNote } from '../orders/note/Note';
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

export const financePaymentChangeNote = (params: SentNote & { payment_id: number }) =>
  post('/finance/payment/change_note.json', params, LOADING);
