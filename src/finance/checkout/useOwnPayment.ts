/*
 * Keeps the details of a payment made outside the app in one state, which the day picker and the
 * note page both update through `change`.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage } from '../../app/navigation';
import { chooseDay } from '../../common/time/chooseDay';
import { todayIs } from '../../common/time/Day';
import { usePaymentTime } from '../usePaymentTime';
import type { OwnPayment } from './OwnWay';

/** Money that the school has got itself, until it is recorded. */
export function useOwnPayment() {
  const navigation = useNavigation();
  const [own, setOwn] = useState<OwnPayment>({ method: '' });
  const timeOf = usePaymentTime();
  // Merges into the state as it is at that moment, so the note page can call it later without
  // undoing other changes.
  const change = (changes: Partial<OwnPayment>) => setOwn((old) => ({ ...old, ...changes }));

  async function pickDay() {
    // Today is the last day on offer, so no payment is dated ahead.
    const day = await chooseDay('选择交易时间', own.day, { last: todayIs(), years: [100, 0] });
    change({ day });
  }
  const writeNote = () =>
    jumpPage(navigation, 'self_pay_note', {
      note: own.note,
      attachments: own.attachments,
      editNoteFinish: change,
    });

  return { own, change, timeOf, pickDay, writeNote };
}
