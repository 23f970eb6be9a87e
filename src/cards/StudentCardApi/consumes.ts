import { get, type Loading, type Paging } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';
import type { SignTag } from '../../lessons/LessonStudent';
import type { CardSignRecord } from '../CardSignRecord';

/** The lessons that were missed at no cost, thanks to a purchase. */
export const getUseDetailLeaveRecord = (params: Paging & { order_rights_id: number }) =>
  get<{ signs?: CardSignRecord[] }>('/order_rights/free_ask_for_leave_count/used_detail', params);

/** The lessons of a class that were booked and paid with a card. */
export const getAppointmentConsumes = (
  params: Paging & { student_card_id: number; class_id: number },
  loading?: Loading,
) => get<{ signs?: CardSignRecord[] }>('/student_cards/appointment_consumes', params, loading);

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
