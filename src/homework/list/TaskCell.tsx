/*
 * Draws one task row: its title with the day, its type, its classes and, where it makes sense, a
 * bar of how many have handed in. The same cell serves the day list and its search, whose results
 * lack the day and the counts, so those parts are left out when their data is missing.
 */
import Users from 'lucide-react-native/icons/users';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { NameLine } from '../../common/controls/NameLine';
import type { TaskRow } from '../AssignmentsApi';
import { TaskTag } from '../TaskTag';

/** A search finds assignments as a whole: without a day, and without how many have done it. */
type Shown = Pick<TaskRow, 'assignment'> & Partial<TaskRow>;

/** What there is to do on a day, for whom, and how many have done it. */
export function TaskCell({ item }: { item: Shown }) {
  const { assignment, assignment_instance: day, submit_count, not_submit_count = 0 } = item;
  const { title, class_name, assignment_type, submit_online } = assignment;
  // 3 handed in and 1 still open make 4, so the bar is 75% wide. With nobody to count, `all` is 0
  // and the `all &&` below yields 0% instead of dividing by zero.
  const all = (submit_count ?? 0) + not_submit_count;
  // The test is for undefined, not for falsy, so a task with 0 handed in still shows its empty
  // bar. Tasks not submitted online have no bar unless they are a practice.
  const isCounted = submit_count !== undefined && (submit_online || assignment_type === 'practice');
  return (
    <View style={styles.cell}>
      <NameLine name={day?.order_index ? `${title} 第${day.order_index}天` : title}>
        <TaskTag type={assignment_type} />
      </NameLine>
      <View style={styles.line}>
        <Users {...icon.note} />
        <Text style={[text.small, styles.classes]} numberOfLines={1}>
          {class_name}
        </Text>
      </View>
      {isCounted && (
        <View style={styles.line}>
          <View style={styles.track}>
            <View style={[styles.done, { width: `${all && (submit_count / all) * 100}%` }]} />
          </View>
          <Text style={text.small}>{`已提交${submit_count}/${all}`}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { gap: 4 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  classes: { flex: 1 },
  track: {
    flex: 1,
    height: 4,
    marginRight: 6,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundColor: color.ring,
  },
  done: { height: 4, borderRadius: 2, backgroundColor: color.blue },
});
