import { useEffect, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { IS_ANDROID } from './NativeUtils/system';

/** Props of the field that a modal is opened for: it has the focus from the start. */
export function useModalFocus(wanted = true) {
  const ref = useRef<TextInputInstance>(null);
  useEffect(() => {
    if (!wanted || !IS_ANDROID) return;
    const timer = setTimeout(() => ref.current?.focus(), 100); // any earlier, no keyboard comes
    return () => clearTimeout(timer);
  }, [wanted]);
  return { ref, autoFocus: wanted && !IS_ANDROID };
}
