import type { ReadOnly } from '../app/api';
import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { CustomFieldDef } from '../common/CustomFieldDef';
import type { OrderCardEntry, OrderHeader, OrderSundries } from '../orders/StudentOrder';
import type { NamedStudent } from '../students/Student';

/** How far a request for payment has got. Money is fen. */
interface Progress {
  /** What each payer pays. */
  total_amount?: number;
  total_paid_amount?: number;
  paid_count?: number;
  /** 0 where anybody may pay. */
  should_paid_count?: number;
  create_time?: number;
}

/** A request for payment as the list shows it. */
export interface ReceiptOrderRow extends Progress {
  id: number;
  /** A line for each purchase. */
  item_descs?: string[];
}

/** What the school asks of parents: the same purchases at one price for each who pays. */
export interface ReceiptOrder
  extends Progress,
    ReadOnly,
    Partial<Pick<OrderHeader, 'achievement' | 'commissions'>> {
  status?: 'closed';
  /** What may be done now. */
  top_menu?: ('close' | 'delete')[];
  create_staff?: { name: string };
  card_items?: OrderCardEntry[];
  sundry_items?: OrderSundries;
  note?: string;
  attachments?: AttachmentItem[];
  /** What each payer is asked for. */
  fields?: CustomFieldDef[];
  student_list?: ReceiptOrderPayer[];
  /** The card that leads parents there. */
  shareWXMini?: { userName?: string; path?: string; title?: string };
}

export interface ReceiptOrderPayer {
  student: NamedStudent;
  /** Once they have begun to pay. */
  student_order_id?: number;
  status?: 'paid';
}

export function payerState({ status, student_order_id }: ReceiptOrderPayer) {
  if (status === 'paid') return '已付';
  return student_order_id ? '支付中' : '待付';
}
