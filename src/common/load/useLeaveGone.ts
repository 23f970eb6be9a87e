import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useIsHere, useLeave } from '../../app/navigation';
import { deeds, sender } from '../../app/sender';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';

/**
 * For a page that finds its subject gone: leaves it if the user has just removed that, from a page over
 * this one or by a post whose reply got lost. Answers whether it did; else the page tells what is gone.
 */
export function useLeaveGone() {
  const { isTab } = useAppWindow();
  const isHere = useIsHere();
  const leave = useLeave();
  /** How much had been done when another page last came over this one. */
  const before = useRef(Infinity);
  useFocusEffect(
    useCallback(
      () => () => {
        before.current = deeds.count;
      },
      [],
    ),
  );
  return useStable(() => {
    const isOwnDeed = sender().inDoubt || deeds.count > before.current;
    if (!isOwnDeed || isTab || !isHere()) return false;
    leave();
    return true;
  });
}
