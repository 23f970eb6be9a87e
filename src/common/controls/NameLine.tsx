import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  name?: string;
  look?: StyleProp<TextStyle>;
  /** Nothing else on the page says it in full: a long one takes several lines. */
  whole?: boolean;
  /** After the name: tags, as a rule. */
  children?: ReactNode;
}

/** A name with its tags on one line. A long name gives way to them. */
export const NameLine = ({ name, look = text.name, whole, children }: Props) => (
  <View style={[styles.line, whole && styles.whole]}>
    <Text style={[look, styles.name]} numberOfLines={whole ? undefined : 1}>
      {name}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  whole: { flexWrap: 'wrap' },
  name: { flexShrink: 1 },
});
