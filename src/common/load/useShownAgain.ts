import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useStable } from '../../app/useStable';

/** Runs whenever the screen comes back from under another page, not when it first appears. */
export function useShownAgain(action: () => void) {
  const shown = useRef(false);
  const run = useStable(action);
  useFocusEffect(
    useCallback(() => {
      if (shown.current) run();
      shown.current = true;
    }, [run]),
  );
}
