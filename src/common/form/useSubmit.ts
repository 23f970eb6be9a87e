import { sender } from '../../app/sender';
import { useOneAtATime } from './useOneAtATime';

/**
 * For what is sent: one submission at a time. It counts as being sent from the tap on, with what it looks
 * up first, so no step back drops it. A refused one leaves the form as it is.
 */
export const useSubmit = <Args extends unknown[]>(send: (...args: Args) => Promise<void>) =>
  useOneAtATime(async (...args: Args) => {
    const page = sender();
    page.isSubmitted = true;
    try {
      await send(...args);
    } catch (error) {
      page.isRefused = true;
      throw error;
    } finally {
      page.isSubmitted = false;
    }
  });
