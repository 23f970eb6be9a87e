import { useEffect, useState } from 'react';

/** True once there is something, and it has been painted: the time for what nobody sees yet. */
export function useIsIdle(isThere = true) {
  const [isIdle, setIdle] = useState(false);
  useEffect(() => {
    if (!isThere) return;
    const idle = requestIdleCallback(() => setIdle(true), { timeout: 500 });
    return () => cancelIdleCallback(idle);
  }, [isThere]);
  return isIdle;
}
