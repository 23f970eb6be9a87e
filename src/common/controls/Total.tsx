import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from './Arrow';

interface Props {
  caption: string;
  value: string | number;
  unit: string;
  /** Opens how it came about. */
  onPress?: () => void;
}

/** A sum on one line, such as what came in during the month: it stands in a `MonthHeader`. */
export const Total = ({ caption, value, unit, onPress }: Props) => (
  <CustomButton style={styles.row} disabled={!onPress} hitSlop={12} onPress={onPress}>
    <Text style={text.small}>{caption}</Text>
    <Text style={styles.value}>{value}</Text>
    <Text style={text.small}>{unit}</Text>
    {onPress && <Arrow />}
  </CustomButton>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 2, opacity: 1 },
  value: { ...text.amount, color: color.ink2 },
});
