import { useRef } from 'react';
import { ApiError } from '../../app/api';
import { isUnanswered } from '../../app/request1';
import { keepIds } from '../../app/sender';
import { ask } from '../ask';

interface Doubt {
  /** What may have happened: "可能已入账". */
  done: string;
  /** The page or list that shows it. */
  seen: string;
}

/**
 * For what must not be booked twice. Without a reply it may have been: sent again as it is, it counts
 * once; before anything else is sent the user is asked, and told where to look. Without a doubt
 * nobody is: what is sent next takes the place of the last one.
 */
export function useSendOnce(doubt?: Doubt) {
  const unanswered = useRef<{ text: string; sendAgain: () => Promise<unknown> }>(undefined);
  /**
   * Resolves with whether it was sent. `complete` does what comes between form and request: it checks
   * and asks for the rest. Sent again, a form goes out with the answers that it had.
   */
  return async <Sent>(
    form: Sent,
    send: (sent: Sent) => Promise<unknown>,
    complete = async (): Promise<Sent | undefined> => form,
  ) => {
    const text = JSON.stringify(form);
    const last = unanswered.current;
    let request = last?.text === text ? last.sendAgain : undefined;
    if (!request) {
      if (last && doubt && !(await ask(questionOf(doubt)))) return false;
      const sent = await complete();
      if (!sent) return false;
      request = () => send(sent);
    }
    try {
      await request();
      unanswered.current = undefined;
      return true;
    } catch (error) {
      const isOpen = error instanceof ApiError && isUnanswered(error);
      unanswered.current = isOpen ? { text, sendAgain: keepIds(request) } : undefined;
      throw error;
    }
  };
}

const questionOf = ({ done, seen }: Doubt) =>
  `上次提交未收到回复，${done}，请先查看${seen}。确定再次提交？`;
