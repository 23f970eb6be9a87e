import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import { useStable } from '../app/useStable';

/**
 * What the phone's shell knows, read anew whenever the page is shown and by the function that comes
 * with it. An app may run in an older shell that can't tell: then the user hears so.
 */
export function useFromShell<Value>(read: () => Value | Promise<Value>) {
  const [value, setValue] = useState<Value>();
  const refresh = useStable(async () => {
    try {
      setValue(await read());
    } catch {
      toast('暂不支持');
    }
  });
  useFocusEffect(useCallback(() => void refresh(), [refresh]));
  return [value, refresh] as const;
}
