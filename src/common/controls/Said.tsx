import Quote from 'lucide-react-native/icons/quote';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  children: string;
  /** How many lines show at most. */
  lines?: number;
}

/** What somebody said last. The quotation mark stands before the first line, and the others begin under it. */
export const Said = ({ children, lines }: Props) => (
  <View style={styles.said}>
    <Quote size={13} color={color.arrow} fill={color.arrow} style={styles.mark} />
    <Text style={text.body} numberOfLines={lines}>
      {ROOM_FOR_MARK}
      {children}
    </Text>
  </View>
);

const ROOM_FOR_MARK = '\u3000\u2009';

const styles = StyleSheet.create({
  said: { marginTop: 4 },
  mark: { position: 'absolute', top: 4, left: 0 },
});
