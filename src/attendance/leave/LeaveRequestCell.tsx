/*
 * Draws one leave request as a row: student, result tag, lesson, time and reason. It handles no
 * taps itself; AskForLeaveList gives it to the list as the row and says there what opening one
 * does.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { getLessonClassName, getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import type { LeaveRequest } from '../../lessons/LeaveRequest';
import { LeaveTag } from '../../lessons/leave/LeaveTag';

/** Who asks to miss which lesson, and why. */
export function LeaveRequestCell({ item }: { item: LeaveRequest }) {
  // The prompt to act and its arrow appear only while result is 'waiting'. The reason is tested
  // with !! because an empty string would otherwise end up directly inside a View, where React
  // Native allows no bare text.
  const { student, lesson, ask_for_reason, result } = item;
  return (
    <View style={styles.cell}>
      <Avatar size={40} uri={student.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[text.name, styles.wide]} numberOfLines={1}>
            {student.name}
          </Text>
          <LeaveTag result={result} />
        </View>
        <View style={styles.line}>
          <Text style={[text.body, styles.wide]} numberOfLines={1}>
            {getLessonClassName(lesson)}
          </Text>
          {result === 'waiting' && (
            <>
              <Text style={text.small}>去处理</Text>
              <Arrow />
            </>
          )}
        </View>
        <Text style={text.small}>{getLessonTimeInfo(lesson)}</Text>
        {!!ask_for_reason && <Text style={text.small}>理由：{ask_for_reason}</Text>}
      </View>
    </View>
  );
}

/**
 * wide lets the name and the class take the free width, so that long ones are cut to one line and
 * the tag or arrow keeps its place.
 */
const styles = StyleSheet.create({
  cell: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 2 },
  line: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  wide: { flex: 1 },
});
