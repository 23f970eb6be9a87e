import type { ReadOnly } from '../app/api';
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
export const discountIn = ({ discount_type: type, discount_value: value = 0 }: Discounted) =>
  type ? { type, value } : undefined;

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
  card_type_id?: number;
  /** How many days it is valid for. */
  aval_days?: number;
  /** What a parent bought it as in the mini program. */
  goods_info?: GoodsInfo;
  goods?: {
    head_attachment?: AttachmentItem[];
    /** Prices are yuan. */
    specs?: { price?: number | string }[];
  };
}

/** Something that a parent wrote about a student, as a text. */
export interface StudentInfo {
  title: string;
  value?: string;
}

export interface GoodsInfo {
  id: number;
  expire_days?: number;
  stu_info?: { name?: string; mobile?: string; relation?: string };
  student_info_list?: StudentInfo[];
}

export type ContractStatus =
  'wait_sign' | 'wait_certification' | 'filling_out' | 'refused' | 'succeed' | 'revoked';

export interface OrderCardEntry {
  item: StudentOrderItem;
  /** Once the order is handed over. */
  student_card?: { id: number };
  can_change_discount?: boolean;
  can_allocation?: boolean;
  already_allocation?: boolean;
  contract?: { contract_id?: number; status?: ContractStatus };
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
  /** Something can be handed out now. */
  show_received_menu?: boolean;
  show_item_received_info?: boolean;
  total_received_count: number;
}

/** A venue that was booked instead of cards. */
export interface CourtOrderItems extends Discounted {
  items: { id: number }[];
  venue_name?: string;
  /** A line for each time that was booked. */
  item_descs?: string[];
  origin_total_amount?: number;
  can_change_discount?: boolean;
  court_entry_records_count?: number;
  /** The first one, and how many. */
  min_booking_time?: number;
  booking_count?: number;
  guest?: { id?: number; name?: string; mobile?: string; format_sex?: string };
}

/** What a parent has told of a student. */
export interface ToldStudent {
  address?: string;
  age?: string;
  birthday?: string;
  sex?: string;
  school?: string;
  grade?: string;
}

/** People who buy together, at a lower price. */
export interface GroupBuyState {
  group_buy?: { status?: 'in_progress' | 'succeeded' | 'failed'; user_count?: number };
  group_buy_users?: {
    user?: { id: number; name?: string; avatar_uri?: string };
    group_buy_time?: number;
  }[];
}

/** What a group got together for besides cards. */
export interface BenefitGoods {
  id?: number;
  name?: string;
  group_buy_amount?: number;
  head_attachment?: AttachmentItem[];
  student_info_list?: StudentInfo[];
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
  /** When a later version took its place: it can't be changed any more. */
  to_history_time?: number;
  is_history_order?: boolean;
  goods_type?: string;
  buyer_info?: { name?: string };
  step_group_buy_info?: {
    store_user_name?: string;
    is_group_leader?: boolean;
    is_new_student?: boolean;
    group_status?: string;
    source?: string;
  };
  student_info_json?: ToldStudent & { buy_note?: string };
  /** It was paid by the school's one code for everything. */
  unified_collection_code_info_json?: ToldStudent & {
    description?: string;
    amount?: number;
    student_name?: string;
    student_mobile?: string;
  };
}

export type OrderButton = 'to_pay' | 'in_arrear' | 'need_stu_info' | 'need_stu_and_order_info';
export type OrderMenuKey = 'cancel_bind' | 'change_order' | 'log' | 'refund' | 'cancel';

/** An order with all that can still be done to it. Times are Unix seconds. */
export interface StudentOrder extends GroupBuyState, ReadOnly {
  order: OrderHeader;
  top_status: OrderStatus;
  /** Then an unpaid order is cancelled. */
  deadline?: number;
  buttons: OrderButton[];
  top_menu: OrderMenuKey[];
  order_change_count: number;
  card_items: OrderCardEntry[];
  sundry_items?: OrderSundries;
  wallet_items?: { amount: number }[];
  court_order_items?: CourtOrderItems;
  benefit_group_goods?: BenefitGoods;
  /** The card that invites others to the group. */
  shareWXMini?: { userName?: string; path?: string; title?: string };
  refund_info?: { total_refund_record_count: number; total_refund_amount: number };
  move_out_info?: { total_move_out_record_count: number; total_move_out_amount: number };
  move_out_from_info?: {
    student: NamedStudent & { deleted?: boolean };
    card_type: { name: string; type?: CardCategory };
    total_move_out_count: number;
    total_move_out_amount: number;
    total_service_charge: number;
    should_supplemented_amount: number;
    should_refund_amount: number;
  };
  order_payments: { payments: FinancePayment[] };
  op_user?: { name: string };
  /** Set when a request for payment led to it. */
  receipt_order_record?: { student_info_list?: StudentInfo[] };
  /** Who brought the buyer, and gets a share. */
  all_profit_sharing?: {
    store_user?: { name?: string; avatar_uri?: string };
    amount?: number;
    status?: 'no_start' | 'in_progress' | 'succeeded' | 'failed';
    fail_reason?: string;
  }[];
  view_config?: { print_order_receipt?: boolean };
  can_generate_contract?: boolean;
  /** A part of it can be collected first. */
  can_partial_receivables?: boolean;
  /** It can be handed over before anything is paid. */
  attend_class_before_order?: boolean;
  can_change_note?: boolean;
  can_change_achievement_or_commission?: boolean;
  point_name?: string;
}

/** An order as lists show it. */
export interface OrderRow
  extends Pick<
    StudentOrder,
    | 'order'
    | 'top_status'
    | 'sundry_items'
    | 'wallet_items'
    | 'court_order_items'
    | 'refund_info'
    | 'move_out_from_info'
  > {
  /** Some of what was bought may still wait for a class. */
  card_items: (StudentOrderItem & { need_allocation?: boolean })[];
}
