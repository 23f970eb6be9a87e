import { useEffect, useState } from 'react';
import { afterPaint } from '../../app/afterPaint';

/** True once there is something, and it has been painted: the time for what nobody sees yet. */
export function useIsIdle(isThere = true) {
  const [isIdle, setIdle] = useState(false);
  useEffect(() => {
    if (isThere) return afterPaint(() => setIdle(true));
  }, [isThere]);
  return isIdle;
}
