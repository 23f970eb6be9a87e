import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** "剩余6课时" */
  children?: string;
  style?: StyleProp<TextStyle>;
  /** How the numbers look. */
  figure?: StyleProp<TextStyle>;
}

/** Not those of a date. */
const NUMBER = /(?<![\d-])(\d+(?:\.\d+)?)(?![\d-])/;

/** What a number stands off from by a hair: not from a sign. */
const WORD = /[\u4e00-\u9fff]/;
const HAIR = '\u200a';

/** A text of the server in which the numbers stand out. It wraps: they are what people came for. */
export function WithFigures({ children = '', style, figure = text.dayFigure }: Props) {
  const parts = children.split(NUMBER);
  return (
    <Text style={[styles.text, style]} aria-label={children}>
      {parts.map((part, place) => {
        if (place % 2 === 0) return part;
        const [before, after] = [parts[place - 1], parts[place + 1]];
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text keep their places
          <Text key={place} style={figure}>
            {WORD.test(before.slice(-1)) && HAIR}
            {part}
            {WORD.test(after[0]) && HAIR}
          </Text>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { ...text.row, maxWidth: '100%' } });
