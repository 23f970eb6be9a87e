import { useMemo } from 'react';
import { useStable } from '../../app/useStable';

/**
 * Runs the newest action once the calls have paused for `delay` milliseconds, with what the last
 * call gave. It runs even when the screen has closed by then.
 */
export function useDebounce<Args extends unknown[]>(
  action: (...args: Args) => void,
  delay: number,
) {
  const newest = useStable(action);
  return useMemo(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    return (...args: Args) => {
      clearTimeout(timer);
      timer = setTimeout(newest, delay, ...args);
    };
  }, [newest, delay]);
}
