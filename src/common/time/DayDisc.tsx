import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** The day of the month. */
  figure: string;
  ink: string;
  /** White on a disc of its ink. */
  isChosen: boolean;
  /** There is something on that day. */
  hasDot?: boolean;
}

/** A day of a calendar. */
export function DayDisc({ figure, ink, isChosen, hasDot }: Props) {
  const drawn = isChosen ? color.card : ink;
  return (
    <View style={[styles.disc, isChosen && { backgroundColor: ink }]}>
      <Text style={[styles.figure, { color: drawn }]}>{figure}</Text>
      {hasDot && <View style={[styles.dot, { backgroundColor: drawn }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  figure: { ...text.dayFigure, marginTop: -3 },
  dot: { position: 'absolute', bottom: 4, width: 4, height: 4, borderRadius: 2 },
});
