/*
 * Draws a letter on a ground as wide as the list, with the text in the page's column.
 */
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  letter: string;
  /** The rows under it stand on cards. */
  overCards?: boolean;
}

/** The usual header of a `CommonLetterList`. */
export const LetterHeader = ({ letter, overCards }: Props) => (
  <View style={styles.ground}>
    <View style={layout.column}>
      <Text style={[styles.letter, overCards && styles.overCards]}>{letter}</Text>
    </View>
  </View>
);

/**
 * The ground is filled because rows scroll under a header that stays at the top. The line height
 * alone makes the header 37 points high.
 */
const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  letter: { ...text.body, lineHeight: 37, paddingHorizontal: space.inside, color: color.ink2 },
  overCards: { paddingHorizontal: space.text },
});
