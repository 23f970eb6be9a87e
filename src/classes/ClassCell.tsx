/*
 * Draws a class as a list row: its name, a line of counts, and the facts from ClassFacts.
 * `countsLine` makes the text of the counts from the class alone, without any rendering, and
 * `WithFigures` then gets that text together with a style for figures.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { formatTime } from '../common/CommonUtils/dateTexts';
import { Arrow } from '../common/controls/Arrow';
import { StudentAvatarView } from '../common/controls/StudentAvatarView';
import { Tag } from '../common/controls/Tag';
import { WithFigures } from '../common/controls/WithFigures';
import { ClassFacts } from './ClassFacts';
import type { SchoolClass } from './SchoolClass';

/** How many students and lessons a class has. */
export function countsLine(of: SchoolClass) {
  const { student_count = 0, lesson_count = 0, lessons_count_of_recent_week = 0 } = of;
  // A deleted class is worded like a closed one: it tells all lessons arranged, not those of the
  // coming week.
  const isOver = of.closed || of.deleted;
  const lessons = isOver
    ? `已安排${lesson_count}节课`
    : `后续一周有${lessons_count_of_recent_week}节课`;
  // Students are counted only for groups, and for an open group only if its lessons can't be
  // booked. An open group of 12 with 3 lessons ahead reads "12名学员,后续一周有3节课"; a closed one-to-one
  // class with 20 lessons reads "已安排20节课".
  const hasStudents = of.type === 'group' && (isOver || !of.appointment_enable);
  return hasStudents ? `${student_count}名学员,${lessons}` : lessons;
}

/** A class as a row of a list. */
export function ClassCell({ item }: { item: SchoolClass }) {
  // The grey name, the mark and the closing date depend on `closed` alone, so a class that is
  // merely deleted gets none of them.
  const { name, student, closed, close_time } = item;
  return (
    <View style={styles.row}>
      <View style={styles.lines}>
        <View style={styles.line}>
          {!!student?.avatar_uri && (
            <StudentAvatarView style={styles.face} uri={student.avatar_uri} />
          )}
          <Text style={[text.name, styles.name, closed && styles.closed]} numberOfLines={1}>
            {name}
          </Text>
          {closed && <Text style={styles.over}>(已完结)</Text>}
        </View>
        <View style={styles.line}>
          <WithFigures style={styles.counts} figure={text.amount}>
            {countsLine(item)}
          </WithFigures>
          {item.appointment_enable && <Tag title={LocalizedString('约课')} tone="blue" />}
          {closed && !!close_time && (
            <Text style={styles.time}>{formatTime(close_time, 'YYYY-MM-DD')}完结</Text>
          )}
        </View>
        <ClassFacts {...item} />
      </View>
      <Arrow />
    </View>
  );
}

/**
 * The name shrinks so that a long one leaves room for the mark behind it. The mark's margin of -6
 * cancels the gap of 6 in the line, which sets it right against the name, and the automatic margin
 * pushes the closing date to the far end.
 */
const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  lines: { flex: 1, gap: 2 },
  line: { minHeight: 24, gap: 6, flexDirection: 'row', alignItems: 'center' },
  face: { width: 22, height: 22, borderRadius: 11 },
  name: { flexShrink: 1 },
  closed: { color: color.mute },
  over: { ...text.body, marginLeft: -6, color: color.mute },
  counts: { ...text.body, flexShrink: 1, color: color.ink2 },
  time: { ...text.small, marginLeft: 'auto', color: color.mute },
});
