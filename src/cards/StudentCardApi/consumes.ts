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

/** The lessons of a class that somebody visited for once, paid with a card. */
export const getTempClassConsumes = (
  params: Paging & { student_card_id: number; class_id: number },
  loading?: Loading,
) => get<{ signs?: CardSignRecord[] }>('/student_cards/temp_student_consumes', params, loading);

/** What a lesson took off the card, or something without one: a deduction by hand, or a booking. */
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
  simple_consume?: Omit<SimpleConsume, 'use_type'>;
  booking_consume?: Omit<BookingConsume, 'use_type'>;
  booking_infos?: BookingInfos;
  signed?: boolean;
  tag?: SignTag;
  makeup?: object;
}
/** When it was used, or when that was last changed. */
export type ConsumeOrder = 'consume_time' | 'update_time';
export const getStudentCardConsumes = (
  params: Paging & { student_card_id: number; time_by: ConsumeOrder },
  loading?: Loading,
) => get<{ list?: CardConsumeItem[] }>('/student_cards/consume_list', params, loading);

export interface SimpleConsume {
  id: number;
  reason: string;
  consume_time: number;
  use_type: CardCategory;
  used_count?: number;
}
export const getSimpleConsumes = (
  params: Paging & { student_card_id: number },
  loading?: Loading,
) => get<{ list?: SimpleConsume[] }>('/student_cards/simple_consumes', params, loading);

/** A booked venue that a card paid for. */
interface BookingConsume {
  id: number;
  create_time: number;
  use_type: CardCategory;
  used_count?: number;
}
export interface BookingInfos {
  venue_name: string;
  /** What was booked there: "1号场 18:00-19:00". */
  item_descs: string[];
}
export interface BookingConsumeRow {
  booking_infos?: BookingInfos;
  booking_consume: BookingConsume;
}
export const getBookingConsumes = (
  params: Paging & { student_card_id: number },
  loading?: Loading,
) => get<{ list?: BookingConsumeRow[] }>('/student_cards/booking_consumes', params, loading);

declare module '../../app/events' {
  interface AppEvents {
    /** A deduction without a lesson was added, changed or cancelled. */
    add_simple_consume_success: undefined;
    /** The same for a booking that a card paid. */
    refresh_booking_consume_list: undefined;
  }
}
