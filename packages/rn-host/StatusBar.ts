/*
 * Merges the wishes of all mounted StatusBars over a base that the static setters change, and
 * writes the result to the body's data attribute. Each change has to be followed by tellShell.
 */
import { useEffect } from 'react';
import type { StatusBarProps } from 'react-native';

const base: { -readonly [Name in keyof StatusBarProps]: StatusBarProps[Name] } = {};
/** The newest one on screen rules. */
const shown: StatusBarProps[] = [base];

/** The shell draws the status bar by what it finds here. */
function tellShell() {
  // Later entries win, property by property: a base with "dark-content" under a wish of only
  // `hidden: true` gives "hidden".
  const { barStyle = 'default', hidden = false }: StatusBarProps = Object.assign({}, ...shown);
  document.body.dataset.statusBar = hidden ? 'hidden' : barStyle;
}

export function StatusBar({ barStyle, hidden }: StatusBarProps) {
  useEffect(() => {
    // Unset properties are left out, since an undefined one would overwrite an older wish.
    const wish = { ...(barStyle && { barStyle }), ...(hidden !== undefined && { hidden }) };
    shown.push(wish);
    tellShell();
    return () => {
      // Found by identity, so components may unmount in any order.
      shown.splice(shown.indexOf(wish), 1);
      tellShell();
    };
  }, [barStyle, hidden]);
  return null;
}

StatusBar.setBarStyle = (barStyle: StatusBarProps['barStyle']) => {
  base.barStyle = barStyle;
  tellShell();
};
StatusBar.setHidden = (hidden: boolean) => {
  base.hidden = hidden;
  tellShell();
};
