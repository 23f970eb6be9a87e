import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { MaybeButton } from '../../common/controls/MaybeButton';

interface Props {
  caption: string;
  value: string | number;
  unit: string;
  /** Opens how it came about. */
  onPress?: () => void;
}

/** A sum on one line, such as what came in during the month: it stands in a `MonthHeader`. */
export const Total = ({ caption, value, unit, onPress }: Props) => (
  <MaybeButton style={styles.row} hitSlop={13} onPress={onPress}>
    <Text style={text.small}>{caption}</Text>
    <Text style={styles.value}>{value}</Text>
    <Text style={text.small}>{LocalizedString(unit)}</Text>
    {onPress && <Arrow />}
  </MaybeButton>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: { ...text.amount, color: color.ink2 },
});
