import { StyleSheet, View } from 'react-native';
import type { HeaderSideProps } from './HeaderSide';

/** The browser knows by itself how much room the content needs. */
export const HeaderSide = ({ end, grows, children }: HeaderSideProps) => (
  <View style={[styles.side, grows && styles.grows, end && styles.end]}>{children}</View>
);

const styles = StyleSheet.create({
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
