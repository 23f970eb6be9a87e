/*
 * Shows a course with its name, class type and note, each of the last two only if filled in. A
 * shared course gets a tag and no buttons, even when both callbacks are given. For other courses
 * the buttons need `onEdit` and `onDelete` together: with just one of them, neither button
 * appears. The card changes nothing itself but hands the whole course to the callback.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Tag } from '../../common/controls/Tag';
import type { Course } from '../Course';

interface Props {
  course: Course;
  /** Both are left out where the user can't change it. */
  onEdit?: (course: Course) => void;
  onDelete?: (course: Course) => void;
}

/** A course that the org keeps, or one that it shares with others and can't change. */
export const CourseCard = ({ course, onEdit, onDelete }: Props) => (
  <View>
    <View style={styles.line}>
      <Text style={[text.name, styles.name]}>{course.name}</Text>
      {course.shared && <Tag title={LocalizedString('共享')} tone="blue" />}
    </View>
    {!!course.class_type && <Text style={text.small}>适用班型:{course.class_type}</Text>}
    {!!course.note && (
      <Text style={text.small}>
        {LocalizedString('备注')}:{course.note}
      </Text>
    )}
    {!course.shared && onEdit && onDelete && (
      <View style={styles.buttons}>
        <ActionChip quiet title="删除" onPress={() => onDelete(course)} />
        <ActionChip title="修改" onPress={() => onEdit(course)} />
      </View>
    )}
  </View>
);

/**
 * The name may shrink, so that a long one makes room for the tag beside it.
 */
const styles = StyleSheet.create({
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  buttons: { marginTop: 12, gap: 8, flexDirection: 'row', justifyContent: 'flex-end' },
});
