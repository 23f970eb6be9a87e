import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

export const Card = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginBottom: 12,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderRadius: 6,
    backgroundColor: color.card,
  },
});
