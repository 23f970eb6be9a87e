import { useNavigation } from '@react-navigation/native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { SavedOrder } from '../SavedOrder';
import type { OrderHeader } from '../StudentOrder';

type Told = Partial<Pick<OrderHeader, 'note' | 'attachments' | 'achievement' | 'commissions'>>;

/**
 * The note of something saved and who has sold it, with the ways to change them: all that
 * `StudentOrderNoteAndSaleStatistics` needs.
 */
export function useNoteAndSales(
  { note = '', attachments = [], achievement, commissions: sums }: Told,
  saved: SavedOrder,
) {
  const navigation = useNavigation();
  const { sales_statistics_type: mode } = getLocalOrg();
  const achievements = (achievement?.owner ?? []).map(({ percent, user_id: id, ...person }) => ({
    ...person,
    id,
    percent: `${new QXTwoFloatDecimal(percent).toNumber()}`,
  }));
  const commissions = (sums ?? []).map(({ amount, user }) => ({
    amount: new QXPriceFenDecimal(amount),
    user_id: user.id,
    user_name: user.name,
  }));
  return {
    noteObject: { note, attachments },
    salesStatisticsType: mode,
    achievements,
    commissions,
    setOrderNote: () =>
      jumpPage(navigation, 'set_order_note_and_image', { note, attachments, ...saved }),
    setOrderAchievementOrCommission: () =>
      mode === 'achievement'
        ? jumpPage(navigation, 'set_sales_statistics', { achievements, ...saved })
        : jumpPage(navigation, 'sel_sales_commission', { commissions, ...saved }),
  };
}
