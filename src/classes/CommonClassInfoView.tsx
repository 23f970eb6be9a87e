/*
 * Draws the name of a class, with a booking tag beside it where the caller asks for one and the
 * class can be booked, and below it what `ClassFacts` makes of the same object.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { text } from '../app/look';
import { Text } from '../app/Text';
import { Tag } from '../common/controls/Tag';
import { ClassFacts } from './ClassFacts';
import type { SchoolClass } from './SchoolClass';

interface Props {
  /**
   * Callers may pass a whole class, as the type asks for these fields alone. `ClassFacts` gets
   * whatever else the object holds, too, because it is spread.
   */
  classInfo: Pick<
    SchoolClass,
    'name' | 'appointment_enable' | 'teacher_name' | 'course_name' | 'classroom'
  >;
  /** Marks a class whose lessons students book. */
  badge?: boolean;
}

/** A class in short: its name, who teaches what, and where. */
export const CommonClassInfoView = ({ classInfo, badge }: Props) => (
  <View style={styles.lines}>
    <View style={styles.line}>
      <Text style={[text.name, styles.words]} numberOfLines={2}>
        {classInfo.name}
      </Text>
      {badge && classInfo.appointment_enable && <Tag title={LocalizedString('约课')} tone="blue" />}
    </View>
    <ClassFacts {...classInfo} />
  </View>
);

/**
 * `words` can shrink, so a long name wraps and is cut after two lines instead of pushing the tag
 * out of the row.
 */
const styles = StyleSheet.create({
  lines: { gap: 4 },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  words: { flexShrink: 1 },
});
