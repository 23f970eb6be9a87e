import { useLeave } from '../../app/navigation';
import { sender, sendingEnds } from '../../app/sender';
import { ask } from '../ask';
import { useOneAtATime } from './useOneAtATime';

/**
 * The way out of a form with much to fill in, for the arrow as for the system's back:
 * `<Page onBack={leave}>`. It asks first once something has changed. What is being sent comes first:
 * it may leave by itself. Typed texts are asked about without this.
 */
export function useLeaveForm(isChanged: () => boolean, question = '确定放弃已填写的内容？') {
  const leave = useLeave();
  const end = useOneAtATime(async (asks = true) => {
    if (isChanged() && !(await sendingEnds())) return;
    if (asks && isChanged() && !(await ask(question, { destructive: true }))) return;
    leave();
  });
  return (asks?: boolean) => (sender().isEnding ? leave() : end(asks));
}
