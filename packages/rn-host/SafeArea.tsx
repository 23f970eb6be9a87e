import { createContext, type ReactNode, useContext } from 'react';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { AppElement } from './AppRegistry';
import { useWindowDimensions } from './Dimensions';

export const SafeAreaInsetsContext = createContext<EdgeInsets>({
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
});

/** By place, for one size of the device: reading them has the browser style the whole page. */
const known = new WeakMap<Element, { size: object; insets: EdgeInsets }>();

/** What the edges of the device take from a place, by the shell's style sheet. */
function insetsOf(place: Element, size: object): EdgeInsets {
  const before = known.get(place);
  if (before?.size === size) return before.insets;
  const style = getComputedStyle(place);
  const inset = (side: string) => Number.parseFloat(style.getPropertyValue(`--safe-${side}`)) || 0;
  const [top, right, bottom, left] = ['top', 'right', 'bottom', 'left'].map(inset);
  const insets = { top, right, bottom, left };
  known.set(place, { size, insets });
  return insets;
}

/** Stands in for the provider of react-native-safe-area-context, which only knows the whole page. */
export function SafeAreaProvider({ of, children }: { of?: Element; children?: ReactNode }) {
  const app = useContext(AppElement);
  const place = (of ?? app)?.closest('.tab') ?? document.body; // only tabs have edges of their own
  const insets = insetsOf(place, useWindowDimensions());
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>;
}

export const useSafeAreaInsets = () => useContext(SafeAreaInsetsContext);
