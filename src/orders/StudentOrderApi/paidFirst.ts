import { get, LOADING, type Loading, post } from '../../app/api';
import type { StudentCard } from '../../cards/StudentCard';
import type { Student } from '../../students/Student';

/** A student who may be the one that somebody has paid for. */
export interface RelatedStudent {
  id: number;
  student: Student;
  is_same_mobile?: boolean;
}
export const studentOrderRelatedStudent = (params: { student_name?: string; mobile?: string }) =>
  get<{ list?: RelatedStudent[] }>('/student_orders/v2/related_student', params, LOADING);

/** The cards of a student that a purchase could renew. */
export const requestStudentCardsRelatedCards = (
  params: { student_id: number; card_type_id: number },
  loading?: Loading,
) => get<{ card_dicts?: StudentCard[] }>('/student_cards/related_cards', params, loading);

/** Gives a paid order its student, and what was bought to them. */
export const requestStudentOrderBindStudent = (params: {
  student_id: number;
  student_order_id: number;
  student_card_id?: number;
}) => post('/student_orders/bind_student.json', params, LOADING);

export const requestCancelStudentOrderBindStudent = (params: { student_order_id: number }) =>
  post('/student_orders/bind_student_and_order_info/cancel.json', params, LOADING);
