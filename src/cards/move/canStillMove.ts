import { isEqual } from 'es-toolkit';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { getOrderRightsMoveOutList } from '../StudentCardApi/moving';
import type { MoveOut } from './MoveOutRow';

/** Whether a card still has what it had when a part was chosen: a colleague may have moved the same. */
export async function canStillMove({
  move_out_info: { student_card_id },
  order_rights,
}: Pick<MoveOut, 'move_out_info' | 'order_rights'>) {
  if (!order_rights) return true;
  const now = await getOrderRightsMoveOutList({ student_card_id }, LOADING);
  if (isEqual(now.order_rights ?? [], order_rights)) return true;
  toast('可转出数量已变化，请返回后重试');
  return false;
}
