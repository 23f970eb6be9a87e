import { StyleSheet, View } from 'react-native';
import type { HeaderRowProps } from './HeaderRow';

/** The browser knows by itself how much room the buttons need. */
export const HeaderRow = ({ left, right, centred, children }: HeaderRowProps) => (
  <View style={styles.row}>
    <View style={[styles.side, centred && styles.grows]}>{left}</View>
    {children}
    <View style={[styles.side, centred && styles.grows, styles.end]}>{right}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { height: 44, paddingHorizontal: 8, flexDirection: 'row', alignItems: 'center' },
  side: {
    flexBasis: 0,
    minWidth: 'max-content',
    flexDirection: 'row',
    alignItems: 'center',
    pointerEvents: 'box-none', // on a tablet it lies over the middle
  } as object,
  grows: { flexGrow: 1 },
  end: { justifyContent: 'flex-end' },
});
