import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, radius } from '../../../app/look';

interface Props {
  tint: keyof typeof color.discs;
  children: ReactNode;
}

/** A picture of the carousel: pieces of the app before a large disc. */
export const Scene = ({ tint, children }: Props) => (
  <View style={styles.scene} aria-hidden>
    <View style={styles.disc} />
    <View style={[styles.dot, { backgroundColor: color.discs[tint] }]} />
    {children}
  </View>
);

/** A piece of the app, with its distances from the picture's edges. */
export const Piece = ({
  style,
  children,
}: {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}) => <View style={[styles.piece, style]}>{children}</View>;

const styles = StyleSheet.create({
  scene: { width: 278, height: 300 },
  disc: {
    position: 'absolute',
    top: 11,
    width: 278,
    height: 278,
    borderRadius: 139,
    backgroundColor: color.mist,
  },
  dot: { position: 'absolute', right: 4, bottom: 14, width: 72, height: 72, borderRadius: 36 },
  piece: {
    position: 'absolute',
    borderRadius: radius.sheet,
    backgroundColor: color.card,
    boxShadow: '0 8px 24px #1F4E8C1F',
  },
});
