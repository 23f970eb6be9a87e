/*
 * Requests for deductions made outside a lesson: listing them by day, making one, reading its
 * details, correcting its note, count or time, and cancelling it. Free deductions and venue
 * bookings have separate endpoints and id fields, yet both details come back as a `SignDetail`, so
 * one page can show either. The reads leave the loading indicator to the caller; the changes
 * always pass `LOADING`.
 */
import { type Group, get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { CardCategory } from '../common/CardCategory';
import type { Student } from '../students/Student';
import type { SignDetail } from './SignDetail';

/** What takes something off a card without a lesson: a free deduction, or a booked venue. */
export type ConsumeType = 'simple_consume' | 'booking_consume';

export interface SimpleConsumeRow {
  simple_consume: { id: number; use_type?: CardCategory; used_count?: number; reason?: string };
  student?: Pick<Student, 'name' | 'avatar_uri'>;
  student_card?: { card_type?: { name: string } };
}
export const getSignsSimpleConsumeListByDay = (params: Paging, loading?: Loading) =>
  get<{ periods?: Group<SimpleConsumeRow>[] }>(
    '/signs/simple_consume_list/by_day',
    params,
    loading,
  );

/** Takes something off a card without a lesson. */
export const signsSimple = (params: {
  /**
   * Both ids go along: the student, and which of the student's cards pays.
   */
  student_id: number;
  student_card_id: number;
  /** As it was typed; "1" for a card for a time. */
  used_count: string;
  reason: string;
}) => post('/signs/simple.json', params, LOADING);

export const getSignSimpleConsumeDetail = (
  params: { simple_consume_id: number },
  loading?: Loading,
) => get<SignDetail>('/sign/simple_consume/detail', params, loading);
export const getSignBookingConsumeDetail = (
  params: { booking_consume_id: number },
  loading?: Loading,
) => get<SignDetail>('/sign/booking_consume/detail', params, loading);

/**
 * The type picks both the path and the name of the id field: 'simple_consume' with id 7 posts {
 * simple_consume_id: 7, note } to /signs/simple_consume/change_note.json. The strings of
 * `ConsumeType` are therefore part of the server's interface and can't be renamed freely.
 */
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
  /**
   * A time can be changed here for a free deduction; bookings have no such request among these.
   */
  simple_consume_id: number;
  consume_time: number;
}) => post('/sign/simple_consume/change_time.json', params, LOADING);

export const requestCancelSimpleConsume = (params: { simple_consume_id: number }) =>
  post('/sign/simple/cancel.json', params, LOADING);
export const requestCancelBookingConsume = (params: { booking_consume_id: number }) =>
  post('/signs/booking_consume/cancel_booking.json', params, LOADING);
