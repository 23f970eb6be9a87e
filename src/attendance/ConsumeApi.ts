import { get, LOADING, type Loading, post } from '../app/api';
import type { SignDetail } from './SignDetail';

/** What takes something off a card without a lesson: a free deduction, or a booked venue. */
export type ConsumeType = 'simple_consume' | 'booking_consume';

export const getSignSimpleConsumeDetail = (
  params: { simple_consume_id: number },
  loading?: Loading,
) => get<SignDetail>('/sign/simple_consume/detail', params, loading);
export const getSignBookingConsumeDetail = (
  params: { booking_consume_id: number },
  loading?: Loading,
) => get<SignDetail>('/sign/booking_consume/detail', params, loading);

export const requestChangeStudentCardConsumeNote = (type: ConsumeType, id: number, note: string) =>
  post(`/signs/${type}/change_note.json`, { [`${type}_id`]: id, note }, LOADING);

/** The count has two places. */
export const requestChangeSimpleConsumeUseCount = (simple_consume_id: number, used_count: string) =>
  post('/signs/simple_consume/change_use_count.json', { simple_consume_id, used_count }, LOADING);
export const requestChangeBookingConsumeUseCount = (
  booking_consume_id: number,
  used_count: string,
) =>
  post('/signs/booking_consume/change_use_count.json', { booking_consume_id, used_count }, LOADING);

/** In whole Unix seconds. */
export const requestChangeSimpleConsumeTime = (params: {
  simple_consume_id: number;
  consume_time: number;
}) => post('/sign/simple_consume/change_time.json', params, LOADING);

export const requestCancelSimpleConsume = (params: { simple_consume_id: number }) =>
  post('/sign/simple/cancel.json', params, LOADING);
export const requestCancelBookingConsume = (params: { booking_consume_id: number }) =>
  post('/signs/booking_consume/cancel_booking.json', params, LOADING);
