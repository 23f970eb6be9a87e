/*
 * Describes a purchase on a card and makes the calls that read or correct one. What is asked for
 * depends on the category: the end date has one path for fee and one for the other categories, the
 * count has a path per category, and a start date goes to a duration path. The changes are posted
 * with LOADING, while the detail leaves that to its caller. Nothing is kept here, so a page has to
 * await a call before it closes or shows the result.
 */
import { get, LOADING, type Loading, post } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';

export type PurchaseSource = 'student_order_item' | 'free' | 'move_in' | 'import';

/** A purchase with all that became of it. Times are Unix seconds, days "YYYY-MM-DD". */
export interface OrderRights {
  id: number;
  category: CardCategory;
  source_type: PurchaseSource;
  /** What is left and what there was, each by category. */
  remain_count?: number;
  remain_days?: number;
  remain_yuan?: number;
  lesson_count?: number;
  days?: number;
  yuan?: number;
  start_date?: string;
  expire_date?: string;
  start_used_date?: number;
  note?: string;
  op_user?: { name: string };
  create_time: number;
  student_order_id?: number;
  move_from_student_name?: string;
  move_from_card_type_name?: string;
  /**
   * The form that changes it treats absent and 0 alike, as no limit set yet.
   */
  free_ask_for_leave_count?: number;
  used_free_ask_for_leave_count?: number;
}

export interface OrderRightsUsageInfo {
  order_rights: OrderRights;
  student_card_free_allowed: boolean;
  can_change_expired_date: boolean;
  used_detail: {
    lesson_consume?: {
      total_used_count: number;
      used_classes: { class: { name: string }; used_count: number }[];
    };
    expired?: { total_used_count: number; expired_desc: string };
  };
  /** Amounts are fen. */
  refund_info?: { total_refund_count: number; total_refund_amount: number };
  move_out_info?: { total_move_out_count: number; total_move_out_amount: number };
  remain_income_recognition_amount?: number;
  logs: { log: string; create_time: number }[];
}
export const requestStudentCardUsageDetail = (params: { rights_id: number }, loading?: Loading) =>
  get<OrderRightsUsageInfo>('/order_rights/v2/detail', params, loading);

/**
 * Shared by the changes of end, start and count. The two leave calls stand apart: they name the id
 * order_rights_id and take no note.
 */
interface Change {
  rights_id: number;
  note?: string;
}

/** Whether there is an end, and the last day if so: "YYYY-MM-DD". */
export const requestChangeExpireDate = (
  category: CardCategory,
  params: Change & { swOn: 0 | 1; expire_date?: string },
) =>
  post(
    category === 'fee'
      ? 'order_rights/fee/change_expire_date.json'
      : '/order_rights/class_hour/change_expire_date.json',
    params,
    LOADING,
  );

export const requestOrderRightsDurationChangeStartDate = (
  params: Change & { start_date: string },
) => post('/order_rights/duration/change_start_date.json', params, LOADING);

/**
 * Keyed by category, so that a lookup by CardCategory needs no fallback. A category added to that
 * type needs its path here too.
 */
const COUNT_PATHS = {
  class_hour: '/order_rights/class_hour/change_lesson_count.json',
  duration: '/order_rights/duration/change_days.json',
  fee: '/order_rights/fee/change_yuan.json',
};
/** One of the three, by category. Below zero it is taken away. */
export const requestOrderRightsChangeFreeCount = (
  category: CardCategory,
  params: Change & { lesson_count?: number; days?: number; yuan?: number },
) => post(COUNT_PATHS[category], params, LOADING);

/**
 * Sends the new total and not a difference: to go from 4 to 2, pass 2.
 */
export const requestOrderRightsChangeAskForLeave = (params: {
  order_rights_id: number;
  free_ask_for_leave_count: number;
}) => post('/order_rights/free_ask_for_leave_count/update.json', params, LOADING);

/**
 * Lifts the limit, which is not the same as a limit of 0: the form refuses 0 and offers this
 * instead.
 */
export const requestOrderRightsCancelAskForLeave = (params: { order_rights_id: number }) =>
  post('/order_rights/free_ask_for_leave_count/cancel.json', params, LOADING);
