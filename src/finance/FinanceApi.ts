import type { AmountShare } from '../analysis/AmountShare';
import type { Days } from '../analysis/frame/DaysFilter';
import { type Range, sentDays } from '../analysis/frame/range';
import {
  type Group,
  get,
  getExportFile,
  LOADING,
  type Loading,
  type Paging,
  post,
  type ReadOnly,
} from '../app/api';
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

export interface PaymentDetailReply extends ReadOnly {
  payment: FinancePayment;
  student_order?: { id: number; student?: NamedStudent };
  stock_record?: { id: number };
  financial_account?: FlowCategory;
  ledgers?: PaymentLedger[];
  payment_reconciliation?: PaymentReconciliation;
  view_config?: { can_reconciliation?: boolean; can_change_note?: boolean };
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

export type FlowType = 'inflow' | 'outflow';
type FlowRange = Range & { flow_type: FlowType };

/** What came in and what went out, in fen, and what the one or the other was for. */
export interface FlowAnalysis {
  inflow_amount?: number;
  outflow_amount?: number;
  net_inflow?: number;
  financial_account_distribution?: AmountShare[];
}
export const getFinancePaymentAnalysis = (params: FlowRange, loading?: Loading) =>
  get<FlowAnalysis>('/finance/payment/analysis', params, loading);

/** A fen amount for each month. */
export const getFinancePaymentAnalysisByMonth = (params: FlowRange, loading?: Loading) =>
  get<{ x?: string[]; y?: number[] }>('/finance/payment/analysis/by_month', params, loading);

/** Who sold for how much, or gets how much for it. */
export type SalesKind = 'sales_achievement' | 'sales_commission';

export interface SalesTotalRow {
  user: { id: number; name: string; avatar_uri?: string };
  amount: number;
}

export interface SaleOrderRow {
  student_order: {
    id: number;
    /** "unpaid", "cancelled", or it is paid. */
    status: string;
    create_time: number;
    student?: NamedStudent;
  };
  commission_amount?: number;
  achievement_amount?: number;
}

/** Of what was sold as "新签", "续签" …; left out, of everything. */
export interface SalesQuery extends Days {
  type?: string;
}

const isAchievement = (kind?: string) => kind === 'sales_achievement';

export const getFinancePaymentStatics = (
  kind: SalesKind | undefined,
  params: SalesQuery,
  loading?: Loading,
) =>
  get<Partial<Record<SalesKind, SalesTotalRow[]>>>(
    isAchievement(kind) ? '/finance/achievement_statics' : '/finance/commission_statics',
    sentDays(params),
    loading,
  );

export const getFinancePaymentBySale = (
  kind: SalesKind | undefined,
  params: SalesQuery & { user_id: number },
  loading?: Loading,
) =>
  get<{ achievement_orders?: SaleOrderRow[]; commission_orders?: SaleOrderRow[] }>(
    isAchievement(kind) ? '/finance/achievements_by_sale' : '/finance/commissions_by_sale',
    sentDays(params),
    loading,
  );

export const exportPaymentfStatics = (params: SalesQuery) =>
  getExportFile('/statics/sales_achievement_or_commission/excel', sentDays(params), LOADING);
