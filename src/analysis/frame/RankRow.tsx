import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';

interface Props {
  name: string;
  /** Who is ranked has a picture, if only the default one. */
  person?: { avatar_uri?: string };
  value: number;
  unit: string;
  /** The value that fills the line: the largest. */
  full: number;
  /** A few on a card, in place of a list. */
  small?: boolean;
  /** It opens what lies behind the value. */
  opens?: boolean;
}

/** Somebody's value, with a bar that compares it with the first. It stands in a list's row, or alone. */
export const RankRow = ({ name, person, value, unit, full, small, opens }: Props) => (
  <View style={styles.row}>
    {person && <Avatar size={small ? 30 : 40} uri={person.avatar_uri} />}
    <View style={styles.left}>
      <Text style={small ? styles.smallName : styles.name} numberOfLines={1}>
        {name}
      </Text>
      {value > 0 && full > 0 && (
        <View style={[styles.bar, { width: `${Math.min(1, value / full) * 100}%` }]} />
      )}
    </View>
    <Text style={styles.value}>
      <Text style={small ? text.amount : text.dayFigure}>{value}</Text> {LocalizedString(unit)}
    </Text>
    {opens !== undefined && <View style={styles.arrow}>{opens && <Arrow />}</View>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  left: { flex: 1, gap: 6 },
  name: { ...text.name, lineHeight: 22 },
  smallName: { ...text.bodyName, lineHeight: 20 },
  bar: { height: 4, borderRadius: 2, backgroundColor: color.blue },
  value: { ...text.small, minWidth: 74, textAlign: 'right' },
  arrow: { width: 16, marginLeft: -8 },
});
