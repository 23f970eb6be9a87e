/*
 * Draws a plain head and shoulders from two rounded shapes, sized in percentages so that they
 * follow whatever box `style` gives.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color } from '../../app/look';

/** The picture of somebody who has none. */
export const Nobody = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View style={[style, styles.box]}>
    <View style={styles.head} />
    <View style={styles.shoulders} />
  </View>
);

const white = { position: 'absolute', borderRadius: 99, backgroundColor: color.card } as const;

/**
 * The shoulders reach 126% of the height (66 + 60), and `overflow` cuts them off at the edge.
 */
const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: color.nobody },
  head: { ...white, left: '34%', top: '24%', width: '32%', height: '32%' },
  shoulders: { ...white, left: '20%', top: '66%', width: '60%', height: '60%' },
});
