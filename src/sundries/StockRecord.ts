import type { AttachmentItem } from '../common/attachments/AttachmentItem';

/** Somebody who took goods for the school's own use, or brought them back. */
interface Taker {
  id: number;
  name?: string;
  avatar_uri?: string;
}

/** Goods that came in or left, in the list of all such movements. */
export interface StockRecord {
  id: number;
  title: string;
  create_time?: number;
  apply_staff?: Taker;
  op_staff?: { name?: string };
  items?: { sundry_title: string; sundry_specs?: string; unit?: string; count: number }[];
}

/** The same on its own page. Money is fen. */
export interface StockRecordDetail {
  stock_record: {
    id: number;
    record_type: string;
    type_desc: string;
    /** Below 0 it went the other way. */
    total_amount?: number;
    abandoned?: boolean;
    abandoned_reason?: string;
    student_order_id?: number;
    handle_user?: { name?: string };
    /** A text. */
    handle_time?: string;
    op_user?: { name?: string };
    create_time?: number;
    note?: string;
    attachments?: AttachmentItem[];
  };
  stock_record_items?: { item_desc?: string; amount?: number }[];
  apply_staff?: Taker;
  payment?: { account_desc?: string };
  related_student_order?: { id: number };
  /** It belongs to a refund. */
  show_refund?: boolean;
  menu?: 'abandoned'[];
}

/** What a movement changed in the stock of one kind of goods. */
export interface StockRecordItem {
  /** Missing when the movement itself isn't there any more. */
  stock_record_id?: number;
  title: string;
  op_user?: { name?: string };
  create_time?: number;
  /** "+20本" */
  count_desc: string;
}

/** An order whose goods haven't all been handed out. */
export interface WaitReceivedSundry {
  student_order_id: number;
  student?: { name?: string };
  create_time?: number;
  items?: { title: string; sundry_specs?: string; unit?: string; wait_received_count: number }[];
}
