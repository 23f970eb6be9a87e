import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface LayerProps {
  isFront: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** One of several views over one another. Only the front one is in sight; the others stay ready. */
export const Layer = ({ isFront, style, children }: LayerProps) => (
  <View style={[StyleSheet.absoluteFill, style, !isFront && styles.behind]} aria-hidden={!isFront}>
    {children}
  </View>
);

const styles = StyleSheet.create({ behind: { opacity: 0, pointerEvents: 'none' } });
