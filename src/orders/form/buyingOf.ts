import type { Buying } from '../../students/AllocationApi';
import type { PurchaseToEdit } from '../purchase/PurchaseToEdit';

/** What a purchase is for, so that the school can tell which classes it could pay. */
export const buyingOf = (
  { card_type, student_card_id, is_upgrade_card }: PurchaseToEdit,
  student_id: number,
): Buying => ({
  student_id,
  ...(student_card_id && { student_card_id }),
  ...((!student_card_id || is_upgrade_card) && { card_type_id: card_type.id }),
});
