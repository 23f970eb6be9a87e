import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { CardCategory } from '../common/CardCategory';
import type { FinancePayment } from '../finance/FinancePayment';
import type { NamedStudent } from '../students/Student';

export type AchievementType = 'reg' | 'renew' | 'cross' | 'experience_course';

export type OrderStatus =
  | 'app_unpaid'
  | 'mini_unpaid'
  | 'cancel'
  | 'in_refund'
  | 'refund'
  | 'success'
  | 'in_arrear'
  | 'need_stu_info'
  | 'hide';

interface Discounted {
  discount_type?: 'cut' | 'percent';
  /** Fen taken off, or the percentage that is paid. */
  discount_value?: number;
}

/** Something ordered for a card. Money is fen, but `yuan` is yuan. */
export interface StudentOrderItem extends Discounted {
  id: number;
  title: string;
  type: CardCategory;
  achievement_type?: AchievementType;
  card_type_spec_name?: string;
  custom_spec?: boolean;
  lesson_count?: number;
  free_lesson_count?: number;
  used_lesson_count?: number;
  days?: number;
  free_days?: number;
  yuan?: number;
  origin_amount: number;
  amount: number;
  start_date?: string;
  expire_date?: string;
  free_ask_for_leave_count?: number;
}

export interface OrderCardEntry {
  item: StudentOrderItem;
  /** Once the order is handed over. */
  student_card?: { id: number };
  can_change_discount?: boolean;
  can_allocation?: boolean;
  already_allocation?: boolean;
}

export interface OrderSundries extends Discounted {
  items: {
    id: number;
    title: string;
    sundry_specs?: string;
    count: number;
    unit: string;
    wait_received_count: number;
    received_count: number;
  }[];
  origin_total_amount: number;
  total_amount: number;
  can_change_discount?: boolean;
  show_stock_record_menu?: boolean;
  show_item_received_info?: boolean;
  total_received_count: number;
}

export interface OrderHeader {
  id: number;
  status: 'unpaid' | 'paid';
  amount: number;
  paid_amount: number;
  in_arrear: boolean;
  /** Came off other cards; it counts like money that was paid. */
  move_from_amount: number;
  total_can_refund_amount: number;
  student?: NamedStudent;
  note?: string;
  attachments?: AttachmentItem[];
  achievement?: { owner: { user_id: number; name: string; mobile: string; percent: number }[] };
  commissions?: { amount: number; user: { id: number; name: string } }[];
  create_time: number;
  point_reward_amount?: number;
  reward_point_record?: { point: number };
}

/** An order with all that can still be done to it. Times are Unix seconds. */
export interface StudentOrder {
  order: OrderHeader;
  top_status: OrderStatus;
  /** Then an unpaid order is cancelled. */
  deadline?: number;
  buttons: ('to_pay' | 'in_arrear')[];
  top_menu: ('change_order' | 'log' | 'refund' | 'cancel')[];
  order_change_count: number;
  card_items: OrderCardEntry[];
  sundry_items?: OrderSundries;
  wallet_items?: { amount: number }[];
  refund_info?: { total_refund_record_count: number; total_refund_amount: number };
  move_out_info?: { total_move_out_record_count: number; total_move_out_amount: number };
  move_out_from_info?: {
    student: NamedStudent;
    card_type: { name: string };
    total_move_out_count: number;
    total_move_out_amount: number;
    total_service_charge: number;
    should_supplemented_amount: number;
    should_refund_amount: number;
  };
  order_payments: { payments: FinancePayment[] };
  op_user?: { name: string };
  /** A part of it can be collected first. */
  can_partial_receivables?: boolean;
  /** It can be handed over before anything is paid. */
  attend_class_before_order?: boolean;
  can_change_note?: boolean;
  can_change_achievement_or_commission?: boolean;
  point_name?: string;
}
