import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useEvent } from '../../app/events';
import type { TabName } from '../../app/Org';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';

/**
 * Runs whenever the screen comes back from under another page, not when it first appears. Pages that
 * a home tab opens have windows of their own: there the shell tells when the tab shows again.
 */
export function useShownAgain(action: () => void) {
  const { name } = useRoute();
  const { isTab } = useAppWindow();
  const shown = useRef(false);
  const run = useStable(action);
  useFocusEffect(
    useCallback(() => {
      if (shown.current) run();
      shown.current = true;
    }, [run]),
  );
  useEvent(`viewWillAppear_${name as TabName}`, () => {
    if (isTab) run();
  });
}
