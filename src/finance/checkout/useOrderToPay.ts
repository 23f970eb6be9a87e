import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ApiError } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { useStable } from '../../app/useStable';
import { tell } from '../../common/ask';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import type { StudentOrder } from '../../orders/StudentOrder';
import { getOrgPaySetting, getStudentOrderDetailV3 } from '../../orders/StudentOrderApi';
import { isCancelled, isPaid, sumsOf } from './collected';
import { type Checkout, useOrderPaid } from './useOrderPaid';

const POLL = 2000;
const NOTHING = { due: 0, paid: 0, balance: 0 };

const endOf = (detail: StudentOrder) =>
  isPaid(detail) ? '订单已支付' : isCancelled(detail) && '订单已取消';

/** The order of a checkout. It may be paid or cancelled elsewhere meanwhile, and leads away from here then. */
export function useOrderToPay(checkout: Checkout) {
  const { student_order_id } = checkout;
  const goBack = useGoBack();
  const leavePaid = useOrderPaid(checkout);

  /** While the page itself takes money, it hears of that from the reply. */
  const [isPaying, setIsPaying] = useState(false);
  const load = useLoad(
    async (loading) => {
      const [detail, setting] = await Promise.all([
        getStudentOrderDetailV3({ student_order_id }, loading),
        getOrgPaySetting({ student_order_id }, loading),
      ]);
      return { detail, setting, sums: sumsOf(detail, setting) };
    },
    { every: isPaying ? undefined : POLL, until: ({ detail }) => !!endOf(detail) },
  );
  const { detail, setting = {}, sums = NOTHING } = load.data ?? {};

  const end = detail && !isPaying && endOf(detail);
  const leave = useStable(() => (detail && isPaid(detail) ? leavePaid() : goBack()));
  useFocusEffect(
    useCallback(() => {
      if (end) tell(end).then(leave);
    }, [end, leave]),
  );

  /**
   * Sends what takes money, and resolves with whether that has led away from here. After a failure the
   * order is looked at: the money may be there all the same. `isDone` tells what else can be seen there.
   */
  const take = useSubmit(
    async (pay: () => Promise<boolean>, isDone?: (detail: StudentOrder) => boolean) => {
      setIsPaying(true);
      try {
        if (await pay()) return;
      } catch (error) {
        const fresh = await load.reload();
        if (!(error instanceof ApiError)) throw error;
        if (fresh && isDone?.(fresh.detail)) return leavePaid();
      }
      setIsPaying(false);
    },
  );

  return { load, setting, sums, isOpen: !isPaying && !end, take, leavePaid };
}
