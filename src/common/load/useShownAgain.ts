import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useEvent } from '../../app/events';
import type { TabName } from '../../app/Org';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';

/**
 * Runs whenever the screen comes out from under another page, also if it was laid there, but not when
 * it is opened. Pages that a home tab opens have windows of their own: there the shell tells when the
 * tab shows again.
 */
export function useShownAgain(action: () => void) {
  const { name } = useRoute();
  const { isTab } = useAppWindow();
  const navigation = useNavigation();
  const [isLaidUnder] = useState(() => !navigation.isFocused());
  const shown = useRef(isLaidUnder);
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
