/*
 * Draws a filled triangle on a dark, half transparent disc.
 */
import Play from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';

/** Lies on a picture that stands for a video. */
export const PlayMark = () => (
  <View style={styles.disc}>
    <Play size={12} color={color.card} fill={color.card} />
  </View>
);

/**
 * The left padding of 2 moves the centred triangle right by 1, as its shape looks off centre
 * otherwise.
 */
const styles = StyleSheet.create({
  disc: {
    width: 25,
    height: 25,
    paddingLeft: 2,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000073',
  },
});
