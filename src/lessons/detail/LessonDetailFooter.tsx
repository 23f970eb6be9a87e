/*
 * Lists up to three groups of students who aren't on the roll call itself, with their number; a
 * tap opens the group's page for this lesson.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import type { LessonReply } from '../LessonApi/detail';

/** Who could be on the roll call, or was. */
export function LessonDetailFooter({ detail }: { detail: LessonReply }) {
  const navigation = useNavigation();
  const { lesson, temp_shift_student_count, remove_student_count } = detail;
  // Name, count and page of each group. as const keeps the page names as literal types, so
  // jumpPage gets more than a plain string.
  const lists = [
    ['待插班学员', lesson.will_join_count, 'lesson_will_join_student_list'],
    ['临时调走学员', temp_shift_student_count, 'lesson_temp_shift_student_list'],
    ['被移除学员', remove_student_count, 'lesson_remove_student_list'],
  ] as const;
  // A count of 0 or a missing one hides its row: 2, 0 and undefined leave just 待插班学员（2名）. The !!
  // matters, because a bare 0 would be drawn as text outside a Text, which React Native doesn't
  // allow.
  return (
    <View style={styles.footer}>
      {lists.map(
        ([name, count, page]) =>
          !!count && (
            <CustomButton
              key={page}
              style={styles.list}
              onPress={() => jumpPage(navigation, page, { lesson_id: lesson.id })}
            >
              <Text style={styles.name}>
                {name}（{count}名）
              </Text>
              <Arrow />
            </CustomButton>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingVertical: space.card },
  list: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  name: { ...text.body, color: color.ink2 },
});
