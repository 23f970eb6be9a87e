import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { jumpPage } from '../../app/navigation';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { chooseDay } from '../../common/time/chooseDay';
import { type Day, todayIs } from '../../common/time/Day';
import type { OwnPayment } from './OwnWay';

/** Money that the school has got itself, until it is recorded. */
export function useOwnPayment() {
  const navigation = useNavigation();
  const [own, setOwn] = useState<OwnPayment>({ method: '' });
  /** When a payment of today was first sent: tried again, it is the same one. */
  const triedAt = useRef<number>(undefined);
  const change = (changes: Partial<OwnPayment>) => setOwn((old) => ({ ...old, ...changes }));

  function timeOf(day: Day) {
    if (day !== todayIs()) return dayjs(day).endOf('day').unix();
    triedAt.current ??= dayjs().unix();
    return triedAt.current;
  }
  async function pickDay() {
    const day = await chooseDay('选择交易时间', own.day, { last: todayIs(), years: [100, 0] });
    triedAt.current = undefined;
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
