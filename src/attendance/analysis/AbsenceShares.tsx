/*
 * Draws one bar for each reason that lessons were missed, as wide as its part of the sum. The
 * counts are put into the shape that absenceShares takes, reasons that never occurred are dropped,
 * and the rest make up the whole. With none left there is no card at all.
 */
import { sumBy } from 'es-toolkit/math';
import { StyleSheet, View } from 'react-native';
import { absenceShares } from '../../analysis/shares';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import type { StudentAbsences } from '../../students/StudentApi/attendance';

/** Why lessons were missed, by share. */
export function AbsenceShares(counts: StudentAbsences) {
  const { not_tag_count: not_tag = 0, ask_for_leave_count, absent_count } = counts;
  const told = { not_tag, ask_for_leave: ask_for_leave_count ?? 0, absent: absent_count ?? 0 };
  // Yielding an empty array drops a reason whose value is 0 or missing, and leaves value typed as
  // a number for the sum below.
  const rows = absenceShares(told).flatMap(({ value, ...one }) => (value ? { ...one, value } : []));
  if (!rows.length) return null;
  // With 1 untagged and 3 absent the total is 4, so the bars take 25% and 75% of their tracks.
  const total = sumBy(rows, ({ value }) => value);
  return (
    <Card title="未出勤原因占比">
      {rows.map(({ name, value, color }) => (
        <View key={name} style={styles.row}>
          <Text style={styles.title}>{name}</Text>
          <View style={styles.track}>
            <View
              style={[styles.bar, { width: `${(value / total) * 100}%`, backgroundColor: color }]}
            />
          </View>
          <Text style={text.amount}>{value}</Text>
        </View>
      ))}
    </Card>
  );
}

/**
 * The fixed title width lets all bars start at the same place, and their percentages refer to the
 * track, which fills what is left.
 */
const styles = StyleSheet.create({
  row: { height: 32, gap: 12, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.body, width: 44 },
  track: { flex: 1 },
  bar: { height: 12, borderRadius: 6 },
});
