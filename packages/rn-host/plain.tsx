import { Children, type ReactNode, use } from 'react';
import type { TextProps, ViewProps } from 'react-native';
import {
  Text as FullText,
  View as FullView,
  StyleSheet,
  unstable_createElement,
} from 'react-native-web';
import InText from 'react-native-web/dist/exports/Text/TextAncestorContext.js';
import { keepDates } from './keepDates';
import { MiddleText } from './MiddleText';

// Most boxes and texts are only drawn. Here they are one element each; react-native-web's own, with their
// hooks for layout, gestures, links and references, remain where one of those is asked for.

/**
 * What an element takes as it is, beside `aria-` and `onPointer` properties. `inert` comes and goes on
 * pages that are swiped: were it missing here, each would be drawn from scratch.
 */
const ANY = ['style', 'children', 'role', 'testID', 'pointerEvents', 'accessibilityLabel', 'inert'];
const OF_BUTTONS = ['tabIndex', 'disabled', 'onClick', 'onClickCapture', 'onKeyDown'];
const plain = new Set([...ANY, ...OF_BUTTONS]);

const isPlain = (props: object) =>
  Object.entries(props).every(
    ([name, value]) => value === undefined || plain.has(name) || /^(aria-|onPointer)/.test(name),
  );

export const View = (props: ViewProps) =>
  use(InText) || !isPlain(props) ? (
    <FullView {...props} />
  ) : (
    unstable_createElement('div', { ...props, style: [styles.view$raw, props.style] })
  );

export function Text({ allowFontScaling, ...props }: TextProps) {
  const { numberOfLines = 0, ...rest } = props;
  const words = isWords(rest.children);
  if (rest.ellipsizeMode === 'middle' && words) {
    return <MiddleText {...props}>{Children.toArray(rest.children).join('')}</MiddleText>;
  }
  const children = words && numberOfLines !== 1 ? keepDates(rest.children) : rest.children;
  if (use(InText) || numberOfLines > 1 || !words || !isPlain(rest)) {
    return <FullText {...props}>{children}</FullText>;
  }
  const style = [styles.text$raw, numberOfLines === 1 && styles.line, rest.style];
  return unstable_createElement('div', { ...rest, children, style });
}

const isWords = (children: ReactNode): boolean =>
  Array.isArray(children) ? children.every(isWords) : typeof children !== 'object';

const base = {
  position: 'relative',
  flexShrink: 0,
  boxSizing: 'border-box',
  minWidth: 0,
  minHeight: 0,
  margin: 0,
  padding: 0,
  border: '0 solid black',
  backgroundColor: 'transparent',
  listStyle: 'none',
  textDecoration: 'none',
};

const styles = StyleSheet.create({
  // One class for each: react-native-web makes one for every property, but for names in "$raw".
  view$raw: {
    ...base,
    zIndex: 0,
    display: 'flex',
    flexDirection: 'column',
    alignContent: 'flex-start',
  } as object,
  text$raw: {
    ...base,
    display: 'inline',
    color: 'black',
    font: '14px System',
    textAlign: 'start',
    unicodeBidi: 'plaintext', // a name in another script runs its own way
    whiteSpace: 'pre-wrap',
    overflowWrap: 'break-word',
  } as object,
  line: {
    maxWidth: '100%',
    overflow: 'hidden',
    textOverflow: 'ellipsis',
    whiteSpace: 'nowrap',
  } as object,
});
