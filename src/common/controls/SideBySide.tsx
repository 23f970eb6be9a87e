import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props {
  gap?: number;
  children: ReactNode;
}

/** Shares the width out evenly: buttons with the primary one at the right, or two figures. */
export const SideBySide = ({ gap = 8, children }: Props) => (
  <View style={[styles.row, { gap }]}>
    {Children.map(children, (child) => child && <View style={styles.part}>{child}</View>)}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  part: { flex: 1 },
});
