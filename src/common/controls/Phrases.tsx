import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** What isn't known is left out. */
  of: (string | false | undefined)[];
  look?: StyleProp<TextStyle>;
  toRight?: boolean;
}

/** Short texts on a line. One that has no room there goes to the next as a whole. */
export const Phrases = ({ of: phrases, look = text.small, toRight }: Props) => (
  <View style={[styles.line, toRight && styles.toRight]}>
    {phrases.map(
      (phrase, place) =>
        !!phrase && (
          // biome-ignore lint/suspicious/noArrayIndexKey: each has its place
          <Text key={place} style={[look, styles.phrase]}>
            {phrase}
          </Text>
        ),
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { flexShrink: 1, columnGap: 6, flexDirection: 'row', flexWrap: 'wrap' },
  toRight: { justifyContent: 'flex-end' },
  phrase: { flexShrink: 1 },
});
