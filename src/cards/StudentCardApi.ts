import { get, type Loading, type Paging } from '../app/api';
import type { CardCategory } from '../common/CardCategory';
import type { SignTag } from '../lessons/LessonStudent';
import type { StudentCard } from './StudentCard';

export type PurchaseSource = 'student_order_item' | 'free' | 'move_in' | 'import';

/** Something on a card, as the card's page lists it. Counts are class hours, days or yuan. */
export interface PurchaseRow {
  id: number;
  status: 'not_start' | 'in_progress' | 'finished';
  remain_desc: string;
  expire_desc?: string;
  /** Where it came from. */
  new_order_rights_desc?: string;
  total_count: number;
  /** With what was used before it was recorded, which `used_lesson_count` tells apart. */
  used_count: number;
  used_lesson_count: number;
  move_out_count: number;
  rights_refund_count: number;
}

interface GuestConsume {
  /** Lessons that the student booked, or visited for once. */
  consume_type: 'appointment' | 'temp';
  class: { id: number; name: string };
  total_used_count: number;
}
interface ClassConsume {
  consume_type: 'class';
  /** The student's membership of the class. */
  id: number;
  current_class: { name: string; type: '1v1' | 'normal'; deleted?: boolean; closed?: boolean };
  last_action_type?: 'quit';
  org_name?: string;
  progress_desc?: string;
  total_used_count: number;
}
export type CardClassConsume = GuestConsume | ClassConsume;

export interface StudentCardDetailInfo {
  student_card: StudentCard;
  buttons: ('move_out' | 'free' | 'more')[];
  more_menu: (
    | 'renew_notify'
    | 'refund_v2'
    | 'cancel_terminate'
    | 'change_card_type'
    | 'enable_renew_prompt'
    | 'terminate'
  )[];
  order_rights: PurchaseRow[];
  normal_class_consume: CardClassConsume[];
  simple_consume_count: number;
  booking_consume_count: number;
}
export const getStudentCardDetail = (params: { student_card_id: number }, loading?: Loading) =>
  get<StudentCardDetailInfo>('/student_cards/v3/detail', params, loading);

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
  remain_income_recognition_amount: number;
  logs: { log: string; create_time: number }[];
}
export const requestStudentCardUsageDetail = (params: { rights_id: number }, loading?: Loading) =>
  get<OrderRightsUsageInfo>('/order_rights/v2/detail', params, loading);

/** What a lesson took off the card, or something without one. */
export interface CardConsumeItem {
  sign?: {
    lesson_id: number;
    student_id: number;
    use_type: CardCategory;
    used_count: number;
    /** Taken off in the lesson that made this one up. */
    makeup_used_count?: number;
  };
  lesson?: { lesson_name: string; lesson_time: string };
  simple_consume?: { id: number; reason: string; consume_time: number; used_count: number };
  signed?: boolean;
  tag?: SignTag | '';
  makeup?: object;
}
export const getStudentCardConsumes = (
  params: Paging & { student_card_id: number; time_by: 'consume_time' | 'update_time' },
  loading?: Loading,
) => get<{ list: CardConsumeItem[] }>('/student_cards/consume_list', params, loading);

export interface SimpleConsume {
  id: number;
  reason: string;
  consume_time: number;
  use_type: CardCategory;
  used_count: number;
}
export const getSimpleConsumes = (
  params: Paging & { student_card_id: number },
  loading?: Loading,
) => get<{ list: SimpleConsume[] }>('/student_cards/simple_consumes', params, loading);
