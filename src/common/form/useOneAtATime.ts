import { useRef } from 'react';
import { ApiError } from '../../app/api';

/** Takes no further tap while it runs. What fails leaves the page as it is: the user has been told. */
export function useOneAtATime<Args extends unknown[]>(run: (...args: Args) => Promise<void>) {
  const busy = useRef(false);
  return async (...args: Args) => {
    if (busy.current) return;
    busy.current = true;
    try {
      await run(...args);
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
    } finally {
      busy.current = false;
    }
  };
}
