import { createElement, type FunctionComponent } from 'react';
import { unstable_createElement } from 'react-native-web';

// react-native-svg for a browser, which draws the same elements by itself. The package's own web
// version, with its parsers for phones, would be an eighth of what loads before the first screen.

interface Props extends Record<string, unknown> {
  onPress?: () => void;
}

const element =
  (tag: string): FunctionComponent<Props> =>
  ({ onPress, ...props }) => {
    const create = props.style || tag === 'svg' ? unstable_createElement : createElement;
    return create(tag, onPress ? { ...props, onClick: onPress } : props);
  };

export const Circle = element('circle');
export const Defs = element('defs');
export const LinearGradient = element('linearGradient');
export const Path = element('path');
export const Polygon = element('polygon');
export const Stop = element('stop');
export const Svg = element('svg');
export default Svg;
