import { LOADING } from '../app/api';
import { getReceiptOrderDetail } from '../settlement/ReceiptOrderApi';
import type { SavedOrder } from './SavedOrder';
import { getStudentOrderDetailV3 } from './StudentOrderApi';

/** What is there already, as the server has it now; nothing for a form that is still being filled in. */
export async function savedNow(order: SavedOrder) {
  if (order.from === 'student_order_detail') {
    const { student_order_id } = order;
    return (await getStudentOrderDetailV3({ student_order_id }, LOADING)).order;
  }
  if (order.from === 'receipt_order_detail') return getReceiptOrderDetail(order.receipt_order_id);
}
