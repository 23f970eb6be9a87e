import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Shares the width out evenly: buttons with the primary one at the right, or two figures. */
export const SideBySide = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    {Children.map(children, (child) => child && <View style={styles.part}>{child}</View>)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  part: { flex: 1 },
});
