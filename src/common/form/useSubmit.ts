import { submit } from '../../app/sender';
import { useOneAtATime } from './useOneAtATime';

/** For what is sent: one submission at a time. A refused one leaves the form as it is. */
export const useSubmit = <Args extends unknown[]>(send: (...args: Args) => Promise<void>) =>
  useOneAtATime((...args: Args) => submit(() => send(...args)));
