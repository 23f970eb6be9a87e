/*
 * Shows one student of the birthday list, with the day of the birthday and the age reached. The
 * day is put into words when it is near, and as month and day otherwise.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { Avatar } from '../../common/controls/Avatar';
import { moveDay, todayIs } from '../../common/time/Day';
import type { BirthdayStudent } from './BirthdayApi';

/**
 * The index is the number of days to go, so today must stay first.
 */
const NEAR = ['今天', '明天', '后天'];

export function dayText({
  count_down,
  birthday,
}: Pick<BirthdayStudent, 'count_down' | 'birthday'>) {
  // A count of -1 or 364 finds no word here and goes on to the date.
  if (count_down !== undefined && NEAR[count_down]) return NEAR[count_down];
  if (!birthday) return '';
  const day = dayjs(birthday).format('YYYY-MM-DD');
  // Yesterday is told by the date, not by the count. Any other day loses its year: "2027-05-01"
  // becomes "05-01".
  return day === moveDay(todayIs(), -1) ? '昨天' : day.slice(5);
}

/** A student, and when they turn how old. */
export const BirthdayRow = ({ item }: { item: BirthdayStudent }) => (
  <View style={styles.row}>
    <Avatar size={40} uri={item.avatar_uri} />
    <Text style={styles.name} numberOfLines={1}>
      {item.name}
    </Text>
    <View style={styles.day}>
      <Text style={styles.when}>{dayText(item)}</Text>
      <Text style={text.small}>{item.age ?? 0}岁生日</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flex: 1 },
  day: { alignItems: 'flex-end' },
  when: { ...text.bodyName, color: color.amber },
});
