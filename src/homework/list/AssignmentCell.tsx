/*
 * Condenses an assignment into a title with its tag, a line of content, and a state at the side.
 * `send_time` decides that state: with it the progress and any deadline are shown, without it the
 * note that sending is still to come.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dateFormattingMethod } from '../../common/CommonUtils/dateTexts';
import { Tag } from '../../common/controls/Tag';
import type { ListedAssignment } from '../AssignmentsApi';

/** An assignment as a whole: what it is, for whom, and how far it is. */
export function AssignmentCell({ item }: { item: ListedAssignment }) {
  const isCheckIn = item.assignment_type === 'daka';
  // A check-in counts days, as in 3/7天, with 0 for a missing number; other types count students,
  // as in 12/20.
  const [done, all] = isCheckIn
    ? [item.current_daka_days ?? 0, `${item.total_daka_days ?? 0}天`]
    : [item.submit_count, item.student_count];
  // Without a `create_time` this is falsy and is filtered out below, so no slash is left hanging
  // after the class name.
  const made = item.create_time && dateFormattingMethod(item.create_time, 1);
  return (
    <View style={styles.cell}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <View style={styles.title}>
            {isCheckIn ? <Tag tone="blue" title="打卡" /> : <Tag tone="orange" title="普通" />}
            <Text style={[text.name, styles.name]}>{item.title}</Text>
          </View>
          {!!item.content && (
            <Text style={text.small} numberOfLines={1}>
              {item.content}
            </Text>
          )}
        </View>
        <View style={styles.state}>
          {item.send_time ? (
            <>
              <Text style={text.dayFigure}>
                {done}
                <Text style={text.small}>/{all}</Text>
              </Text>
              {!!item.deadline_desc && <Text style={text.caption}>{item.deadline_desc}</Text>}
            </>
          ) : (
            <Text style={styles.waits}>待发送</Text>
          )}
        </View>
      </View>
      <Text style={text.caption}>{[item.format_class_name, made].filter(Boolean).join(' / ')}</Text>
    </View>
  );
}

/**
 * The texts take the width that the state leaves, so a long title wraps and doesn't push the
 * figures aside.
 */
const styles = StyleSheet.create({
  cell: { gap: 4 },
  top: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 4 },
  title: { gap: 6, flexDirection: 'row' },
  name: { flex: 1, marginTop: -2 },
  state: { alignItems: 'flex-end' },
  waits: { ...text.state, color: color.absent },
});
