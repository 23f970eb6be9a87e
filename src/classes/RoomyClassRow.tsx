/*
 * Shows a class in short beside a tag that tells how many places are left, that it is full, or
 * just its number of students if it has no limit.
 */
import { StyleSheet, View } from 'react-native';
import { Tag } from '../common/controls/Tag';
import { CommonClassInfoView } from './CommonClassInfoView';
import type { RoomyClass } from './MembershipApi';

interface Props {
  item: RoomyClass & { in_class_student_count?: number };
}

/** A class that a student could join, with the room it has left. */
export const RoomyClassRow = ({ item }: Props) => (
  <View style={styles.row}>
    <View style={styles.info}>
      <CommonClassInfoView classInfo={item} badge />
    </View>
    <Tag {...roomOf(item)} />
  </View>
);

/**
 * The missing value has to be tested before the number. With 18 of 20 places taken and 2 left the
 * tag reads "余2名额(18/20)"; with 0 left, or fewer, it turns red.
 */
function roomOf({ remain_student_count: room, max_student_count = 0, ...one }: Props['item']) {
  // `??` keeps a real count of 0, where `||` would go on to the next field.
  const count = one.in_class_student_count ?? one.student_count ?? 0;
  if (room === undefined) return { title: `学员${count}`, tone: 'blue' } as const;
  const taken = `(${count}/${max_student_count})`;
  if (room <= 0) return { title: `学员已满 ${taken}`, tone: 'red' } as const;
  return { title: `余${room}名额${taken}`, tone: 'blue' } as const;
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  info: { flex: 1 },
});
