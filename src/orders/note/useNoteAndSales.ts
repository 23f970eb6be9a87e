/*
 * Prepares the note and the sales shares of something saved for display, and gives two functions
 * that open their editors. What is shown comes from `told`, but an editor opens with what `latest`
 * answers at the moment of the tap. `partsOf` shapes both, so display and editors get the same
 * form of data.
 */
import { useNavigation } from '@react-navigation/native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import type { SavedOrder } from '../SavedOrder';
import type { OrderHeader } from '../StudentOrder';

/**
 * Every part may be absent; `partsOf` then gives an empty text or list, so editors need no checks
 * of their own.
 */
type Told = Partial<Pick<OrderHeader, 'note' | 'attachments' | 'achievement' | 'commissions'>>;

/** As their editors take them. */
export const partsOf = ({ note = '', attachments = [], achievement, commissions = [] }: Told) => ({
  noteObject: { note, attachments },
  achievements: (achievement?.owner ?? []).map(({ percent, user_id: id, ...person }) => ({
    ...person,
    id,
    percent: `${new QXTwoFloatDecimal(percent).toNumber()}`,
  })),
  commissions: commissions.map(({ amount, user }) => ({
    amount: new QXPriceFenDecimal(amount),
    user_id: user.id,
    user_name: user.name,
  })),
});

/**
 * The note of something saved and who has sold it, with the ways to change them: all that
 * `StudentOrderNoteAndSaleStatistics` needs.
 */
export function useNoteAndSales(
  told: Told,
  saved: SavedOrder,
  latest: () => Promise<Told | undefined>,
) {
  const navigation = useNavigation();
  const { sales_statistics_type: mode } = getLocalOrg();
  const setOrderNote = useOneAtATime(async () => {
    // `told` may be older than what is saved, and an editor opened with it would start from
    // outdated values. Without an answer no page opens.
    const fresh = await latest();
    if (!fresh) return;
    // `saved` carries `from` and the id, by which the note page finds out how to send. Spread
    // last, its keys win.
    jumpPage(navigation, 'set_order_note_and_image', { ...partsOf(fresh).noteObject, ...saved });
  });
  const setOrderAchievementOrCommission = useOneAtATime(async () => {
    const fresh = await latest();
    if (!fresh) return;
    const { achievements, commissions } = partsOf(fresh);
    // Only one of the two lists is edited, depending on how the organisation counts sales. Any
    // mode other than `achievement` leads to the commissions.
    if (mode === 'achievement') {
      jumpPage(navigation, 'set_sales_statistics', { achievements, ...saved });
    } else jumpPage(navigation, 'sel_sales_commission', { commissions, ...saved });
  });
  return {
    ...partsOf(told),
    salesStatisticsType: mode,
    setOrderNote,
    setOrderAchievementOrCommission,
  };
}
