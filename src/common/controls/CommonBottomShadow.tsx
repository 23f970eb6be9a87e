import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { IS_ANDROID, IS_IOS } from '../../app/NativeUtils/system';

/** Lifts a bar at the bottom above what scrolls under it. Stands at the bar's top edge. */
export const CommonBottomShadow = ({ bottom = 0 }: { bottom?: number }) => (
  <View style={[styles.strip, { bottom }]} />
);

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: 1,
    backgroundColor: color.card,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 18,
    shadowColor: IS_IOS ? 'black' : '#888888',
    shadowOpacity: IS_IOS ? 1 : 0.3,
    elevation: IS_ANDROID ? 10 : undefined,
  },
});
