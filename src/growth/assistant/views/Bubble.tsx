/*
 * Draws its children in a rounded box on the left, as wide as they need but at most 85% of the
 * space; TextMessage and LoadingView both stand in it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space } from '../../../app/look';

/** Around what the agent only says. */
export const Bubble = ({ children }: { children: ReactNode }) => (
  <View style={styles.bubble}>{children}</View>
);

const styles = StyleSheet.create({
  bubble: {
    maxWidth: '85%',
    marginHorizontal: space.card,
    marginBottom: space.card,
    paddingHorizontal: 14,
    paddingVertical: 10,
    gap: 8,
    alignSelf: 'flex-start',
    borderRadius: 12,
    backgroundColor: color.card,
  },
});
