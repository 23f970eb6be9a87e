import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { LayerProps } from './Layer';

/** The same. The browser keeps what it has worked out for the layers behind, and passes them by. */
export const Layer = ({ isFront, style, children }: LayerProps) => (
  <View style={[StyleSheet.absoluteFill, style, isFront ? FRONT : BEHIND]}>{children}</View>
);

const FRONT = { zIndex: 1 };
const BEHIND = { contentVisibility: 'hidden' } as ViewStyle;
