/*
 * Sets a small caption and its value at the right end of a row, on one baseline; where both don't
 * fit, the value wraps to a line below.
 */
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  caption: string;
  value: string;
}

/** What the rows above come to. */
export const ResultLine = ({ caption, value }: Props) => (
  <View style={styles.line}>
    <Text style={text.small}>{caption}</Text>
    <Text style={text.lessonTime}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: {
    paddingHorizontal: space.inside,
    paddingVertical: 14,
    columnGap: 4,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'flex-end',
  },
});
