import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { NamedStudent } from '../students/Student';

/** A payment, or an entry of the school's flow of money. Times are Unix seconds. */
export interface FinancePayment {
  id: number;
  /** "income" and "expense" were entered by hand. */
  type: string;
  /** Fen; below zero the money went out. */
  amount: number;
  status?: 'PAID' | 'REFUNDED';
  client_sn?: string;
  subject?: string;
  method: string;
  way: string;
  account_desc?: string;
  student?: NamedStudent;
  finish_time: number;
  op_user?: { name: string };
  note?: string;
  attachments?: AttachmentItem[];
}
