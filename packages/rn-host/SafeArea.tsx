import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { AppElement } from './AppRegistry';
import { useWindowDimensions } from './Dimensions';

export const SafeAreaInsetsContext = createContext<EdgeInsets>({
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
});

/** What the edges of the device take from an element, by the shell's style sheet. */
function insetsOf(element: Element): EdgeInsets {
  const style = getComputedStyle(element);
  const inset = (side: string) => Number.parseFloat(style.getPropertyValue(`--safe-${side}`)) || 0;
  return { top: inset('top'), right: inset('right'), bottom: inset('bottom'), left: inset('left') };
}

/** Stands in for the provider of react-native-safe-area-context, which only knows the whole page. */
export function SafeAreaProvider({ of, children }: { of?: Element; children?: ReactNode }) {
  const app = useContext(AppElement);
  const element = of ?? app ?? document.body;
  const size = useWindowDimensions();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the edges change with the size
  const insets = useMemo(() => insetsOf(element), [element, size]);
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>;
}

export const useSafeAreaInsets = () => useContext(SafeAreaInsetsContext);
