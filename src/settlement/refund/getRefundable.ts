import type { Loading } from '../../app/api';
import {
  getStudentCardsCanRefundList,
  getStudentOrderCanRefundList,
  type RefundableRights,
} from '../../orders/StudentOrderApi';

/** Whose purchases can be refunded: a card's, or else an order's. */
export interface RefundSource {
  student_card_id?: number;
  student_order_id?: number;
}

/** What can still be refunded. */
export async function getRefundable(
  { student_card_id, student_order_id }: RefundSource,
  loading?: Loading,
): Promise<{ order_rights?: RefundableRights[] }> {
  if (student_card_id) return getStudentCardsCanRefundList({ student_card_id }, loading);
  if (student_order_id) return getStudentOrderCanRefundList({ student_order_id }, loading);
  return {};
}
