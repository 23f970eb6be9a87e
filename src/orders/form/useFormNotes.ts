/*
 * Keeps note, achievements and commissions as state and hands them out twice: as `notes` for
 * whoever sends the form, and as `cells` for display. They are edited on other pages, which get
 * the present values and the state setters as parameters and so write straight back into this
 * form.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { jumpPage } from '../../app/navigation';
import type { OrderForm } from './formOf';

/**
 * The note of a form and who has sold what it asks for, until it is sent. `cells` is for
 * `StudentOrderNoteAndSaleStatistics`.
 */
export function useFormNotes(begun: Pick<OrderForm, 'note' | 'achievements' | 'commissions'>) {
  const navigation = useNavigation();
  // Read once, so the mode stays the same for as long as the form is open.
  const [mode] = useState(() => getLocalOrg().sales_statistics_type);
  // `begun` counts on the first render only; a later one doesn't reset what was entered.
  const [note, setNote] = useState(begun.note);
  const [achievements, setAchievements] = useState(begun.achievements);
  const [commissions, setCommissions] = useState(begun.commissions);

  // Any mode but 'achievement' leads to the commission page.
  const credit = () =>
    mode === 'achievement'
      ? jumpPage(navigation, 'set_sales_statistics', {
          achievements,
          setSalesStatisticsAchievements: setAchievements,
        })
      : jumpPage(navigation, 'sel_sales_commission', {
          commissions,
          setSalesCommissions: setCommissions,
        });
  return {
    mode,
    notes: { note, achievements, commissions },
    cells: {
      noteObject: note,
      salesStatisticsType: mode,
      achievements,
      commissions,
      setOrderNote: () =>
        jumpPage(navigation, 'set_order_note_and_image', { ...note, setNoteObj: setNote }),
      setOrderAchievementOrCommission: credit,
    },
  };
}
