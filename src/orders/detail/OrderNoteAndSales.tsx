import { useNavigation } from '@react-navigation/native';
import { toastNoOperationPermission } from '../../app/NativeUtils/feedback';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { StudentOrder } from '../StudentOrder';
import { StudentOrderNoteAndSaleStatistics } from '../StudentOrderNoteAndSaleStatistics';

/** The note of an order, and who has sold it. */
export function OrderNoteAndSales({ detail }: { detail: StudentOrder }) {
  const navigation = useNavigation();
  const { order, can_change_note, can_change_achievement_or_commission: canCredit } = detail;
  const { note = '', attachments = [], achievement } = order;
  const { sales_statistics_type: mode } = getLocalOrg();
  const isBenefit = Object.keys(detail.benefit_group_goods ?? {}).length > 0;
  const saved = { from: 'student_order_detail', student_order_id: order.id } as const;

  const achievements = (achievement?.owner ?? []).map(({ percent, user_id: id, ...person }) => ({
    ...person,
    id,
    percent: `${new QXTwoFloatDecimal(percent).toNumber()}`,
  }));
  const commissions = (order.commissions ?? []).map(({ amount, user }) => ({
    amount: new QXPriceFenDecimal(amount),
    user_id: user.id,
    user_name: user.name,
  }));

  function setNote() {
    if (!can_change_note) return toastNoOperationPermission('您无权添加/修改备注');
    jumpPage(navigation, 'set_order_note_and_image', { note, attachments, ...saved });
  }
  function credit() {
    if (mode === 'achievement') {
      if (!canCredit) return toastNoOperationPermission('您无权修改业绩归属');
      return jumpPage(navigation, 'set_sales_statistics', { achievements, ...saved });
    }
    if (!canCredit) return toastNoOperationPermission('您无权修改定额提成');
    jumpPage(navigation, 'sel_sales_commission', { commissions, ...saved });
  }

  return (
    <StudentOrderNoteAndSaleStatistics
      noteObject={{ note, attachments }}
      salesStatisticsType={isBenefit ? undefined : mode}
      achievements={achievements}
      commissions={commissions}
      is_click_not_enable={order.is_history_order}
      setOrderNote={setNote}
      setOrderAchievementOrCommission={credit}
    />
  );
}
