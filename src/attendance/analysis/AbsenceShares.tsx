import { sumBy } from 'es-toolkit/math';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import type { Absences } from '../../students/StudentApi/attendance';

/** Why lessons were missed, by share. */
export function AbsenceShares({ not_tag_count, ask_for_leave_count, absent_count }: Absences) {
  const rows = [
    { title: '未标记', count: not_tag_count ?? 0, ink: color.edge },
    { title: '请假', count: ask_for_leave_count ?? 0, ink: color.orange },
    { title: '旷课', count: absent_count ?? 0, ink: color.red },
  ].filter(({ count }) => count);
  if (!rows.length) return null;
  const total = sumBy(rows, ({ count }) => count);
  return (
    <Card title="未出勤原因占比">
      {rows.map(({ title, count, ink }) => (
        <View key={title} style={styles.row}>
          <Text style={styles.title}>{title}</Text>
          <View style={styles.track}>
            <View
              style={[styles.bar, { width: `${(count / total) * 100}%`, backgroundColor: ink }]}
            />
          </View>
          <Text style={text.amount}>{count}</Text>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { height: 32, gap: 12, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.body, width: 44 },
  track: { flex: 1 },
  bar: { height: 12, borderRadius: 6 },
});
