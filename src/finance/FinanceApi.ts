import { type Group, get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { SentNote } from '../orders/note/Note';
import type { NamedStudent } from '../students/Student';
import type {
  AccountingType,
  FinancePayment,
  FlowCategory,
  PaymentLedger,
  PaymentReconciliation,
} from './FinancePayment';

/** A month of the flow. The totals are fen and those of the whole month; expenses are below zero. */
export interface FlowPeriod extends Group<FinancePayment> {
  /** Its first day. */
  month: string;
  total_income: number;
  total_expense: number;
}
export const getFinanceFlowByMonth = (params: Paging & { month?: string }, loading?: Loading) =>
  get<{ periods?: FlowPeriod[]; advanced_financial_data_analysis?: boolean }>(
    '/finance/flow_by_month',
    params,
    loading,
  );

export interface PaymentDetailReply {
  payment: FinancePayment;
  student_order?: { id: number; student?: NamedStudent };
  stock_record?: { id: number };
  financial_account?: FlowCategory;
  ledgers?: PaymentLedger[];
  payment_reconciliation?: PaymentReconciliation;
  view_config?: { can_reconciliation?: boolean };
  advanced_financial_data_analysis?: boolean;
}
export const getFinancePaymentDetail = (payment_id: number, loading?: Loading) =>
  get<PaymentDetailReply>('/finance/payment/detail', { payment_id }, loading);

/** An entry by hand, as forms send it. */
export interface SentEntry extends Partial<SentNote> {
  subject: string;
  type: 'income' | 'expense';
  /** Fen, above zero either way. */
  amount: number;
  financial_account_id: number;
  account_name: string;
  finish_time: number;
  accounting_type: AccountingType;
  /** One for all of it has no amount. */
  ledgers?: PaymentLedger[];
}
export const requestAddFinancePayment = (params: SentEntry) =>
  post('/finance/v2/add_income_or_expense.json', params, LOADING);
export const requestUpdateFinancePayment = (params: SentEntry & { payment_id: number }) =>
  post('/finance/income_or_expense/v2/update.json', params, LOADING);
export const requestDeletePayment = (payment_id: number) =>
  post('/finance/income_or_expense/deleted.json', { payment_id }, LOADING);

export const requestUpdateReconciliation = (params: {
  payment_id: number;
  status: 'confirmed' | 'exception';
  note: string;
}) => post('/payments/reconciliation/update.json', params, LOADING);

export const financePaymentChangeNote = (params: SentNote & { payment_id: number }) =>
  post('/finance/payment/change_note.json', params, LOADING);

/** What an entry by hand can be for. */
export const getFinanceCashFlowAccountList = (params: { manual_direction?: 'add' | 'sub' }) =>
  get<{ list?: FlowCategory[] }>('/finance/cash_flow/financial_account/list', params, LOADING);
