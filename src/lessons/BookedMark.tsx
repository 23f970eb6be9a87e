import { StyleSheet } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

/** Before the time of a lesson that students book themselves. */
export const BookedMark = () => <Text style={styles.mark}>约</Text>;

const styles = StyleSheet.create({
  mark: {
    ...text.tag,
    width: 18,
    borderRadius: 9,
    fontSize: 11,
    lineHeight: 18,
    textAlign: 'center',
    color: color.card,
    backgroundColor: color.blue,
  },
});
