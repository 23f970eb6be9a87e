import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { NamedStudent } from '../students/Student';

/** A payment, or an entry of the school's flow of money. Times are Unix seconds. */
export interface FinancePayment {
  id: number;
  /** "income" and "expense" were entered by hand. */
  type: string;
  /** Fen; below zero the money went out. */
  amount: number;
  status?: string;
  client_sn?: string;
  subject?: string;
  method: string;
  /** "self" came to one of the school's own accounts. */
  way: string;
  /** The name of that account, of an entry by hand. */
  channel?: string;
  account_desc?: string;
  financial_account?: FlowCategory;
  student?: NamedStudent;
  payment_reconciliation?: PaymentReconciliation;
  finish_time: number;
  create_time?: number;
  op_user?: { name: string };
  note?: string;
  attachments?: AttachmentItem[];
  accounting_type?: AccountingType;
}

/** Money that is entered by hand counts at once, or in batches. */
export type AccountingType = 'single' | 'multiple';

/** Whether a payment was found on its account. */
export interface PaymentReconciliation {
  status?: 'confirmed' | 'exception';
  note?: string;
  op_staff?: { name: string };
  create_time?: number;
}

/** What money comes from or goes to. */
export interface FlowCategory {
  id: number;
  name: string;
  deleted?: boolean;
  /** None of it counts later than on the day on which it came or went. */
  instant?: boolean;
  /** Where it counts. */
  account_desc?: string;
  after_financial_account?: { name: string };
  /** Where it stands until then. */
  before_financial_account?: { name: string };
}

/** Fen that count from a day on. */
export interface PaymentLedger {
  recg_time: number;
  amount?: number;
}

export const isByHand = ({ type }: { type?: string }) => type === 'income' || type === 'expense';
