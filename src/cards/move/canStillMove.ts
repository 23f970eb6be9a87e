import { LOADING } from '../../app/api';
import { isAsShown } from '../../common/form/isAsShown';
import { getOrderRightsMoveOutList } from '../StudentCardApi/moving';
import type { MoveOut } from './MoveOutRow';

/** Whether a card still has what it had when a part was chosen: a colleague may have moved the same. */
export async function canStillMove({
  move_out_info: { student_card_id },
  order_rights,
}: Pick<MoveOut, 'move_out_info' | 'order_rights'>) {
  if (!order_rights) return true;
  const now = await getOrderRightsMoveOutList({ student_card_id }, LOADING);
  return isAsShown(order_rights, now.order_rights ?? [], '可转出数量');
}
