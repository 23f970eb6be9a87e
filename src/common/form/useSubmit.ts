import { useRef } from 'react';
import { ApiError } from '../../app/api';

/** One submission at a time. A failed one leaves the form as it is: the user has been told. */
export function useSubmit<Args extends unknown[]>(send: (...args: Args) => Promise<void>) {
  const busy = useRef(false);
  return async (...args: Args) => {
    if (busy.current) return;
    busy.current = true;
    try {
      await send(...args);
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
    } finally {
      busy.current = false;
    }
  };
}
