import { useFocusEffect } from '@react-navigation/native';
import { isEqual } from 'es-toolkit';
import { useCallback, useState } from 'react';
import { useStable } from '../../app/useStable';
import { tell } from '../../common/ask';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import type { Sums } from './collected';
import type { WayKey } from './ways';

interface Choice {
  /** Only this much is collected now, in fen. */
  part?: number;
  /** The yuan that the wallet is to pay, as typed; nothing while it isn't used. */
  typed?: string;
  way?: WayKey;
}

/**
 * What is to be collected, and how. It holds for the sums that the user saw: what has come in since may
 * be the very money that they were about to take, so they are told and choose anew.
 */
export function useChoice(sums: Sums, isTold: boolean) {
  const [made, setMade] = useState<{ choice: Choice; sums: Sums }>();
  const isVoid = !!made && !isEqual(made.sums, sums);
  const choice: Choice = made && !isVoid ? made.choice : {};

  const drop = useStable(() => {
    const came = made ? sums.paid - made.sums.paid : 0;
    setMade(undefined);
    tell(
      came > 0
        ? `已收到${moneyOf(came)}，还需${moneyOf(sums.due)}`
        : '订单金额或钱包余额已变化，请重新收款',
    );
  });
  useFocusEffect(
    useCallback(() => {
      if (isVoid && isTold) drop();
    }, [isVoid, isTold, drop]),
  );

  /** An answer to a question that was asked before the sums changed is void, too. */
  const choose = (more: Choice) =>
    setMade((old) => ({
      choice: { ...(isEqual(old?.sums, sums) && old?.choice), ...more },
      sums,
    }));
  return { ...choice, choose };
}
