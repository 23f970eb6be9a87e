import { useEffect, useRef, useState } from 'react';
import { LOADING, type Loading } from '../../app/api';
import { useStable } from '../../app/useStable';
import { type PointConvertInfo, requestRewardPointConvertInfo } from '../StudentOrderApi/forming';

interface Asked {
  student_id: number;
  /** The order that is being changed. */
  student_order_id?: number;
}

/** What the student's points could pay of a price. A failed request has no info. */
interface Known {
  price: number;
  student_id: number;
  info?: PointConvertInfo;
}

/**
 * Points that pay a part of an order. They belong to the price that they were asked for: with another
 * one they count again once its own reply is there.
 */
export function usePointOffset(asked: Asked, price: number, wasUsed: boolean, isTransfer: boolean) {
  const [known, setKnown] = useState<Known>();
  const [isWished, setIsWished] = useState(wasUsed);
  const isOff = isTransfer || price <= 0;
  const isUsed = isWished && !isOff;
  const newest = useRef(0);
  const { student_id } = asked;

  const refresh = useStable(async (loading?: Loading) => {
    const turn = ++newest.current;
    const request = requestRewardPointConvertInfo({ ...asked, discount_amount: price }, loading);
    const info = await request.catch(() => undefined);
    if (turn !== newest.current) return;
    setKnown({ price, student_id, info });
    if (info && !(info.show_convert && info.convertible)) setIsWished(false);
    return info;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another price is asked for anew
  useEffect(() => {
    if (!isOff) refresh();
  }, [refresh, isOff, price, student_id]);

  const isCurrent = known?.price === price && known.student_id === student_id;
  const info = isCurrent ? known.info : undefined;
  return {
    /** What is shown: while another price is being asked for, that of the last one. */
    info: isOff ? undefined : known?.info,
    isUsed,
    /** In fen. */
    amount: isUsed ? (info?.extra?.convertible_amount ?? 0) : 0,
    /** The last request has failed: the price may be lower than it seems. */
    isFailed: !isOff && isCurrent && !known.info,
    /** It isn't known yet what the points pay that are to be used. */
    isOpen: isUsed && !info,
    refresh,
    async toggle() {
      const fresh = await refresh(LOADING);
      if (fresh?.convertible) setIsWished((old) => !old);
    },
    sent:
      isUsed && info
        ? {
            convertible_point: info.convertible_point,
            convert_extra: { convertible_amount: info.extra?.convertible_amount ?? 0 },
          }
        : {},
  };
}
