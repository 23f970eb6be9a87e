import { useRef } from 'react';
import { ApiError } from '../../app/api';
import { isUnanswered } from '../../app/request1';
import { ask } from '../ask';

/**
 * For what must not be booked twice. Without a reply it may have been: sent again as it is, it counts
 * once; before anything else is sent the user is asked, and told where to look.
 */
export function useSendOnce(question: string) {
  const unanswered = useRef('');
  /** Resolves with whether it was sent. */
  return async <Sent>(sent: Sent, send: (sent: Sent) => Promise<unknown>) => {
    const text = JSON.stringify(sent);
    const isOther = !!unanswered.current && unanswered.current !== text;
    if (isOther && !(await ask(question))) return false;
    try {
      await send(sent);
      return true;
    } catch (error) {
      unanswered.current = error instanceof ApiError && isUnanswered(error) ? text : '';
      throw error;
    }
  };
}
