import { sum } from 'es-toolkit/math';
import { use, useId } from 'react';
import { WayBack } from '../../app/Page';
import { sender } from '../../app/sender';
import { useStable } from '../../app/useStable';
import { useLeaveForm } from './useLeaveForm';

/** What a text of several lines is worth; other fields are soon typed again. */
export const TEXT = 3;
const isMuch = () => sum([...sender().typed.values()]) >= TEXT;

/**
 * For the fields of forms: tells the page that somebody types. With a text or several fields to lose,
 * it asks before it is left, until they are sent.
 */
export function useTyped(worth = 1) {
  const id = useId();
  const changeWayBack = use(WayBack);
  const leave = useStable(useLeaveForm(isMuch));
  return () => {
    if (!changeWayBack) return; // a sheet asks nothing
    sender().typed.set(id, worth);
    changeWayBack(leave);
  };
}
