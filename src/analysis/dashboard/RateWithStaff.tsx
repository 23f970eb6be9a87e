/*
 * Draws an overall rate above a short list of staff. The list is cut to its first three entries
 * but never sorted, so callers must pass it in order. They can send it through rated first, which
 * keeps that order.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Figure } from '../../common/controls/Figure';
import { drawEach } from '../../common/list/drawEach';

/**
 * The rate is ready-made text with two decimals. rated compares it with exactly 0.00%, so 0% or a
 * missing rate would stay in the list.
 */
export interface RatedStaff {
  id?: number;
  name: string;
  avatar_uri?: string;
  /** "96.75%" */
  rate?: string;
}

interface Props {
  /** Of nothing there is none. */
  rate?: string;
  /** The best come first. */
  staff?: RatedStaff[];
}

/** A rate, and the three who have done best. */
export const RateWithStaff = ({ rate, staff = [] }: Props) => (
  <View>
    {rate ? (
      <Figure value={rate} />
    ) : (
      <Text style={styles.none}>{LocalizedString('暂无数据')}</Text>
    )}
    {staff.length > 0 && <Text style={styles.caption}>top员工</Text>}
    {drawEach(staff.slice(0, 3), ({ name, avatar_uri, rate }) => (
      <View style={styles.row}>
        <Avatar size={24} uri={avatar_uri} />
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={text.amount}>{rate}</Text>
      </View>
    ))}
  </View>
);

/** Without those who have nothing to show for it. */
export const rated = (staff: RatedStaff[]) => staff.filter(({ rate }) => rate !== '0.00%');

/**
 * The name takes the width that is left in the row, so a long one is cut to one line and the rate
 * stays at the right.
 */
const styles = StyleSheet.create({
  none: { ...text.body, color: color.ink2 },
  caption: { ...text.small, marginTop: 8, marginBottom: 2 },
  row: { height: 36, gap: 10, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.body, flex: 1 },
});
