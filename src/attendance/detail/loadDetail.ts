/*
 * Loads a detail with the request that its `data_type` calls for and passes it through `settled`
 * before returning it. `noteOf` picks the note out of such a detail.
 */
import type { Loading } from '../../app/api';
import { getSignBookingConsumeDetail, getSignSimpleConsumeDetail } from '../ConsumeApi';
import { getSignDetail } from '../SignApi';
import { type SignDetail, settled } from '../SignDetail';
import type { Subject } from './Subject';

function request({ lesson_id, student_id, data_type, data_id }: Subject, loading: Loading) {
  if (data_type === 'simple_consume') {
    return getSignSimpleConsumeDetail({ simple_consume_id: data_id }, loading);
  }
  if (data_type === 'booking_consume') {
    return getSignBookingConsumeDetail({ booking_consume_id: data_id }, loading);
  }
  // Any other `data_type` is taken as a sign, found by lesson and student and not by `data_id`.
  return getSignDetail({ lesson_id, student_id }, loading);
}

export const loadDetail = async (subject: Subject, loading: Loading) =>
  settled(await request(subject, loading));

/**
 * `??` skips only null and undefined, so an empty `reason` ends the search and gives ''.
 */
export const noteOf = ({ simple_consume, booking_consume, sign }: SignDetail) =>
  (simple_consume?.reason ?? booking_consume?.note ?? sign?.note) || '';
