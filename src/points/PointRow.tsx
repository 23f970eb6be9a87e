import { StyleSheet, View } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { Arrow } from '../common/controls/Arrow';

interface Props {
  title?: string;
  /** Under it. What isn't known is left out. */
  notes: (string | false | undefined)[];
  /** Below zero points have gone. */
  point: number;
  /** It leads on. Rows of a list where some do keep their amounts in one line. */
  opens?: boolean;
}

/** Points that came or went. */
export const PointRow = ({ title, notes, point, opens }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      {!!title && <Text style={text.name}>{title}</Text>}
      {notes.map(
        (note) =>
          !!note && (
            <Text key={note} style={text.small}>
              {note}
            </Text>
          ),
      )}
    </View>
    <Text style={[text.dayFigure, point < 0 && styles.gone]}>
      {point > 0 && '+'}
      {point}
    </Text>
    {opens !== undefined && <View style={styles.arrow}>{opens && <Arrow />}</View>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, gap: 8, flexDirection: 'row' },
  texts: { flex: 1, gap: 2 },
  gone: { color: color.red },
  arrow: { width: 16, height: 24, justifyContent: 'center' },
});
