import { isEqual } from 'es-toolkit';
import { toast } from '../../app/NativeUtils/feedback';

/**
 * For a form that spends, returns or replaces what it has shown: whether that is still so. If a colleague was
 * quicker, nothing is done twice, or undone unseen: the user is told what has changed, and begins anew.
 */
export function isAsShown(shown: unknown, now: unknown, what: string) {
  if (isEqual(shown, now)) return true;
  toast(`${what}已变化，请返回后重试`);
  return false;
}
