import { get, LOADING, type Loading, post } from '../../app/api';
import type { MoveOutInfo } from '../../cards/StudentCardApi/moving';
import type { CardCategory } from '../../common/CardCategory';
import type { SentSundries } from '../../sundries/SundrySelection';
import type { SentAchievement, SentCommission } from '../attribution/Attribution';
import type { Discount } from '../Discount';
import type { SentNote } from '../note/Note';
import type { AchievementType, OrderHeader } from '../StudentOrder';

/** How an order that is sent names something for a card. Money is fen, but `yuan` is yuan. */
export interface SentCardItem {
  card_type_id: number;
  /** What it renews or upgrades. */
  student_card_id?: number;
  type: CardCategory;
  achievement_type: AchievementType | '';
  card_type_spec_id?: number;
  custom_spec: boolean;
  /** One of these by category; stored value with its gift. */
  lesson_count?: number;
  days?: number;
  yuan?: number;
  free_lesson_count?: number;
  free_days?: number;
  origin_amount?: number;
  aval_days?: number;
  start_date?: string;
  expire_date?: string;
  free_ask_for_leave_count?: number;
  used_lesson_count?: number;
  discount_type?: Discount['type'];
  discount_value?: number;
  pre_allocate_class_ids?: number[];
}

/** An order as its form sends it. What is left out is none; only classes stay as they were. */
export interface SentOrder extends Partial<SentNote> {
  student_id: number;
  leads_id?: number;
  card_items?: SentCardItem[];
  sundry_items?: SentSundries;
  achievement?: SentAchievement;
  commissions?: SentCommission[];
  /** The points that pay a part, and how much of it. */
  convertible_point?: number;
  convert_extra?: { convertible_amount: number };
}
/** What came off a card to pay for an order, and how a rest of it goes back. */
export interface SentMoveOut extends MoveOutInfo {
  /** The name of an own account. */
  refund_channel?: string;
  student_wallet_id?: number;
}

export interface SavedOrderReply {
  student_order: Pick<OrderHeader, 'id' | 'status'>;
}
export const requestStudentOrderCreate = (
  params: SentOrder & {
    move_out_info?: SentMoveOut;
    /** What goes on the student's wallet: then the order has nothing else. */
    wallet_items?: { origin_amount: number; yuan: number }[];
  },
) => post<SavedOrderReply>('/student_orders/create.json', params, LOADING);
export const requestStudentOrderChange = (params: SentOrder & { student_order_id: number }) =>
  post<SavedOrderReply>('/student_orders/change.json', params, LOADING);
/** Ends whatever is being collected for an order that is about to change. */
export const requestStudentOrderPreChange = (params: { student_order_id: number }) =>
  post('/student_orders/pre_change.json', params, LOADING);
/** Tells what somebody had paid for before it was known. */
export const requestBindStudentOrder = (params: SentOrder & { student_order_id: number }) =>
  post('/student_orders/bind_student_and_order_info.json', params, LOADING);

/** The orders that are still to be paid for some cards, and what to say of them. */
export const requestStudentOrderCheckNotPay = (student_card_ids: number[], loading?: Loading) =>
  get<{ list?: { id: number }[]; desc?: string }>(
    '/student_orders/check_not_pay',
    { student_card_ids: student_card_ids.join(',') },
    loading,
  );

/** How a student's points could pay a part of a price. */
export interface PointConvertInfo {
  /** The school lets points pay at all. */
  show_convert?: boolean;
  /** The student has enough of them. */
  convertible?: boolean;
  convertible_point?: number;
  total_point?: number;
  /** The least that can pay anything. */
  setting_point?: number;
  point_name?: string;
  extra?: { convertible_amount?: number };
}
export const requestRewardPointConvertInfo = (
  params: {
    student_id: number;
    /** The price, in fen. */
    discount_amount: number;
    /** An order that is being changed: the points that pay it are free. */
    student_order_id?: number;
  },
  loading?: Loading,
) => get<PointConvertInfo>('/students/reward_point/convert_info', params, loading);
