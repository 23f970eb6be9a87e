/*
 * Turns the refund and move-out totals of an order into at most two pressable rows, one for
 * refunds and one for moves, each with its own callback.
 */
import { ListRow } from '../../common/controls/ListRow';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { StudentOrder } from '../../orders/StudentOrder';

interface Props extends Pick<StudentOrder, 'refund_info' | 'move_out_info'> {
  didRefundRecord: () => void;
  didMoveOutRecord: () => void;
}

/** What has left an order since, as rows of its card. */
export function StudentOrderDetailRefundItem({ refund_info, move_out_info, ...open }: Props) {
  // A missing info object or count ends as 0. Comparing with > 0 below yields false rather than a
  // bare 0, which React Native can't render outside a Text.
  const { total_refund_record_count: refunds = 0, total_refund_amount } = refund_info ?? {};
  const { total_move_out_record_count: moves = 0, total_move_out_amount } = move_out_info ?? {};
  return (
    <>
      {refunds > 0 && (
        <ListRow
          title={`${refunds}笔退款（共退${yuanOf(total_refund_amount)}元）`}
          onPress={open.didRefundRecord}
        />
      )}
      {moves > 0 && (
        <ListRow
          title={`${moves}笔转出（转出${yuanOf(total_move_out_amount)}元）`}
          onPress={open.didMoveOutRecord}
        />
      )}
    </>
  );
}
