/*
 * Draws the name of a student with what sets them apart in this lesson: a notice that they will be
 * removed, one badge for how they came in, and pills for a pause, a review and activities. The
 * line wraps, so that many pills go below instead of squeezing the name away.
 */
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { LessonStudent } from '../../LessonStudent';

/** How a student came into this lesson. Only the first one shows. */
const ORIGINS = [
  ['have_makeup_origins', '补'],
  ['have_temp_class', '临'],
  ['have_temp_shift', '调'],
  ['have_trial_lesson', '试听'],
] as const;

/** The first line of a student's row. */
export function StudentName({ student }: { student: LessonStudent }) {
  const { name, should_hide, reviewed, pause, activity_count = 0 } = student;
  // The order of ORIGINS decides: with both have_makeup_origins and have_temp_class set, 补 shows
  // and 临 doesn't. The empty array lets the destructuring pass when none is set, and origin is
  // then undefined.
  const [, origin] = ORIGINS.find(([key]) => student[key]) ?? [];
  return (
    <View style={styles.line}>
      <Text style={[text.name, styles.name]} numberOfLines={1}>
        {name}
      </Text>
      {should_hide && <Text style={styles.leaving}>（课卡用完，将移除）</Text>}
      {origin && (
        <View style={[styles.origin, origin === '试听' && styles.trial]}>
          <Text style={[styles.originText, origin === '试听' && styles.trialText]}>{origin}</Text>
        </View>
      )}
      {pause && <Pill title="休学中" />}
      {reviewed && <Pill title="已点评" />}
      {activity_count > 0 && <Pill title={`跟进+${activity_count}`} />}
    </View>
  );
}

const Pill = ({ title }: { title: string }) => (
  <View style={styles.pill}>
    <Text style={text.tabBar}>{title}</Text>
  </View>
);

const mark = {
  height: 18,
  borderRadius: 9,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

/**
 * At 18 by 18 with a radius of 9, a badge of one character is a circle; 试听 has two and is widened
 * to 28.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 5, rowGap: 2 },
  name: { flexShrink: 1, minWidth: 32 },
  leaving: { fontSize: 11, lineHeight: 14, color: '#EA0000' },
  origin: { ...mark, width: 18, backgroundColor: '#DAE7FC' },
  originText: { fontSize: 10, lineHeight: 14, color: '#4688F1', ...fontMediumBold() },
  trial: { width: 28, backgroundColor: color.red },
  trialText: { color: color.card },
  pill: { ...mark, paddingHorizontal: 7, backgroundColor: color.bg },
});
