import { mayBeDone } from '../../app/sender';
import { ask } from '../ask';

/** Whether a note may be saved: a colleague's that was written meanwhile isn't lost without a question. */
export async function mayReplaceNote(written: string, given: string, now: string) {
  if (mayBeDone() || written === given || ['', given, written].includes(now)) return true;
  return ask(`备注已改为“${now}”，是否覆盖？`, { destructive: true });
}
