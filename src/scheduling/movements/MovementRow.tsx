import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import type { Student } from '../../students/Student';

interface Props {
  student: Pick<Student, 'name' | 'avatar_uri'>;
  /** At the right of the name: how it stands. */
  right?: ReactNode;
  /** What has happened. */
  children?: ReactNode;
  note?: string;
  /** Unix seconds: when it was recorded, and by whom. */
  time?: number;
  by?: string;
}

/** Something that has happened to a student. */
export const MovementRow = ({ student, right, children, note, time, by }: Props) => (
  <View style={styles.row}>
    <View style={styles.student}>
      <Avatar size={24} uri={student.avatar_uri} />
      <Text style={[text.row, styles.name]} numberOfLines={1}>
        {student.name}
      </Text>
      {right}
    </View>
    {children}
    {!!note && <Text style={text.small}>备注：{note}</Text>}
    {!!time && (
      <Text style={text.caption}>
        {formatTime(time, 'MM-DD HH:mm')}
        {!!by && `  ${by}操作`}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 6 },
  student: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
});
