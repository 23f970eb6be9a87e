/*
 * Shows which card gives up its value, how much leaves it, the fee if there is one, and the amount
 * available to the order.
 */
import { MOVED, type MoveOut, totalOf } from '../../cards/move/MoveOutRow';
import { unitOf } from '../../common/CardCategory';
import { Card } from '../../common/controls/Card';
import { PurchaseFacts } from '../PurchaseFacts';
import { Subtotal } from '../Subtotal';

/** What comes off a card to pay for an order. */
export function MovedOut({ student, student_card, ...moved }: MoveOut) {
  // Without a card the category falls back to class_hour, so the label and the unit below still
  // have a valid key.
  const { category = 'class_hour', name = '' } = student_card?.card_type ?? {};
  // The charge is in fen: 500 reads ¥5, and 0 drops its line.
  const { count, charge } = totalOf(moved.move_out_info.move_out_items);
  const amount = moved.sum_move_out_amount;
  return (
    <Card>
      <PurchaseFacts
        lines={[
          [['转出自: ', `${student?.name ?? ''}-${name}`]],
          [
            [`转出${MOVED[category].all}: `, `${count}${unitOf(category)}`],
            !!charge && ['手续费: ', `¥${charge / 100}`],
          ],
        ]}
      />
      <Subtotal label="转出金额:" prices={{ origin: amount, amount }} />
    </Card>
  );
}
