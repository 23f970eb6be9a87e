/*
 * Describes and fetches what a receipt prints for one order. The order's head, its card items,
 * goods and wallet items, the payments and the print setting arrive in one reply. Nearly every
 * field is optional, so whoever prints it has to cope with each part being absent.
 */
import { get, type Loading } from '../../app/api';
import type { ReceiptPrintSetting } from '../../org/OrgApi/print';
import type { OrderHeader, OrderSundries, StudentOrderItem } from '../StudentOrder';

/**
 * The fields taken from an order's item are all optional, since a line need not be on a card;
 * title, type and amount are there for each line.
 */
interface ReceiptItem
  extends Partial<
    Pick<
      StudentOrderItem,
      | 'lesson_count'
      | 'free_lesson_count'
      | 'days'
      | 'free_days'
      | 'yuan'
      | 'origin_amount'
      | 'expire_date'
    >
  > {
  title: string;
  /** A card category, or something that isn't on a card. */
  type: string;
  amount: number;
}

export interface ReceiptPayment {
  client_sn?: string;
  finish_time?: number;
  account_desc?: string;
  method?: string;
  amount?: number;
  op_user?: { name: string };
}

/** All that a receipt can say. Money is fen, but `yuan` is yuan. */
export interface OrderReceipt {
  org?: { name?: string; address?: string; tel?: string };
  receipt_no?: string;
  order?: Partial<
    Pick<
      OrderHeader,
      | 'student'
      | 'create_time'
      | 'amount'
      | 'paid_amount'
      | 'move_from_amount'
      | 'in_arrear'
      | 'note'
      | 'unified_collection_code_info_json'
    >
  > & { op_user_name?: string; is_cancelled?: boolean };
  card_items?: ReceiptItem[];
  sundry_items?: {
    /**
     * The picked fields describe the goods, and `amount` is added as the sum for the line, in fen.
     */
    items?: (Pick<OrderSundries['items'][number], 'title' | 'sundry_specs' | 'count' | 'unit'> & {
      amount: number;
    })[];
  };
  /**
   * Money put on a wallet has no title here, just its sum.
   */
  wallet_items?: { amount: number }[];
  point_name?: string;
  point_reward_amount?: number;
  payments?: ReceiptPayment[];
  print_setting?: ReceiptPrintSetting;
  /** The user may change it. */
  show_print_setting?: boolean;
}
export const studentOrderReceipt = (params: { student_order_id: number }, loading?: Loading) =>
  get<OrderReceipt>('/student_orders/v2/order_receipt', params, loading);
