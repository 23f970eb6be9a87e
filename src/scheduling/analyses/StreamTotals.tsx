/*
 * Draws the two summaries that stand above the grouped figures: the students who moved most often,
 * and the reasons for leaving with a bar each. Both draw nothing for a missing or empty list, so
 * the card around them needs no check of its own.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Person } from '../../common/controls/Person';
import { drawEach } from '../../common/list/drawEach';
import type { StreamAnalysis } from '../MovementApi';

/** Who has changed classes again and again. */
export const OftenMoved = ({
  students = [],
}: {
  students?: StreamAnalysis['cursotop3_studentsr'];
}) =>
  students.length > 0 && (
    <View style={styles.list}>
      <Text style={text.small}>多次转班top3学员</Text>
      {drawEach(students, ({ student }) => (
        <Person of={student} />
      ))}
    </View>
  );

interface Reasons {
  reasons?: StreamAnalysis['quit_reason_rank'];
  /** How many students left in all. */
  total: number;
}

/** Why students left classes, each with its share. */
export function QuitReasons({ reasons = [], total }: Reasons) {
  // Reasons without a count, and every reason when the total is 0, are filtered out below, which
  // also keeps the division from 0. With 3 of 12 the bar takes 25%; a count above the total stops
  // at 100%.
  if (!reasons.length) return null;
  return (
    <View style={styles.list}>
      <Text style={text.small}>退班原因分析</Text>
      {drawEach(
        reasons.filter(({ count }) => count && total),
        ({ reason, count = 0 }) => (
          <View>
            <Text style={text.row}>{reason}</Text>
            <View style={styles.line}>
              <View style={styles.track}>
                <View style={[styles.bar, { width: `${Math.min(1, count / total) * 100}%` }]} />
              </View>
              <Text style={text.amount}>{count}</Text>
            </View>
          </View>
        ),
      )}
    </View>
  );
}

/**
 * The track takes the width the count beside it leaves, and the bar's percentage is a share of
 * that track, not of the whole line.
 */
const styles = StyleSheet.create({
  list: { gap: 12 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  track: { flex: 1 },
  bar: { height: 6, borderRadius: 3, backgroundColor: color.blue },
});
