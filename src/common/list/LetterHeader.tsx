import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';

/** The usual header of a `CommonLetterList`. */
export const LetterHeader = ({ letter }: { letter: string }) => (
  <View style={styles.ground}>
    <View style={layout.column}>
      <Text style={styles.letter}>{letter}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  letter: { ...text.body, lineHeight: 37, paddingHorizontal: space.inside, color: color.ink2 },
});
