/*
 * Shows an order's note and sales, and puts a permission check in front of both edits. The editing
 * hook gets the order, the place it is edited from and a way to fetch the order afresh. Whatever
 * it returns goes on to the view, except its two setters, which setNote and credit wrap so that
 * staff without the right get a toast instead.
 */
import { toastNoOperationPermission } from '../../app/NativeUtils/feedback';
import { useNoteAndSales } from '../note/useNoteAndSales';
import type { StudentOrder } from '../StudentOrder';
import { StudentOrderNoteAndSaleStatistics } from '../StudentOrderNoteAndSaleStatistics';
import { there } from '../there';

interface Props {
  detail: StudentOrder;
  latest: () => Promise<StudentOrder | undefined>;
}

/** The note of an order, and who has sold it. */
export function OrderNoteAndSales({ detail, latest }: Props) {
  const { order, can_change_note, can_change_achievement_or_commission: canCredit } = detail;
  const saved = { from: 'student_order_detail', student_order_id: order.id } as const;
  const { setOrderNote, setOrderAchievementOrCommission, ...told } = useNoteAndSales(
    order,
    saved,
    async () => (await latest())?.order,
  );
  // Only the view loses the statistics type for a benefit order; credit still words its toast by
  // the hook's own value.
  const isBenefit = !!there(detail.benefit_group_goods);

  function setNote() {
    if (!can_change_note) return toastNoOperationPermission('您无权添加/修改备注');
    setOrderNote();
  }
  function credit() {
    if (canCredit) return setOrderAchievementOrCommission();
    const isShare = told.salesStatisticsType === 'achievement';
    toastNoOperationPermission(isShare ? '您无权修改业绩归属' : '您无权修改定额提成');
  }

  return (
    <StudentOrderNoteAndSaleStatistics
      {...told}
      salesStatisticsType={isBenefit ? undefined : told.salesStatisticsType}
      is_click_not_enable={order.is_history_order}
      setOrderNote={setNote}
      setOrderAchievementOrCommission={credit}
    />
  );
}
