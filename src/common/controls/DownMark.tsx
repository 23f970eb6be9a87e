import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

/** After the name of what a menu drops from. */
export const DownMark = ({ ink = color.mute }: { ink?: string }) => (
  <View style={[styles.triangle, { borderTopColor: ink }]} />
);

const styles = StyleSheet.create({
  triangle: {
    borderWidth: 4.5,
    borderBottomWidth: 0,
    borderTopWidth: 5,
    borderColor: 'transparent',
  },
});
