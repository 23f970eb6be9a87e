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
export const ClipPath = element('clipPath');
export const Defs = element('defs');
export const Ellipse = element('ellipse');
export const G = element('g');
export const Line = element('line');
export const LinearGradient = element('linearGradient');
export const Mask = element('mask');
export const Path = element('path');
export const Polygon = element('polygon');
export const Polyline = element('polyline');
export const Rect = element('rect');
export const Stop = element('stop');
export const Svg = element('svg');
export const Text = element('text');
export const TSpan = element('tspan');
export default Svg;
