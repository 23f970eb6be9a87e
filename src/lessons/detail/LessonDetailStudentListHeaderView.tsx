/*
 * Draws the top of the student list: the sign-in summary, chips for the 点评 and 作品 counts, and a
 * strip for leave requests that wait. The numbers come from `detail`, while the summary is a
 * finished text from the parent. Searching is handed back to the parent, but the chips and the
 * strip open their pages themselves with the lesson's id. Parts whose count is zero are left out,
 * and the card's padding and corners change to suit what remains.
 */
import { useNavigation } from '@react-navigation/native';
import CalendarX from 'lucide-react-native/icons/calendar-x-2';
import Image from 'lucide-react-native/icons/image';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, NARROW, radius, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Arrow } from '../../common/controls/Arrow';
import type { LessonReply } from '../LessonApi/detail';
import { CountChip } from './CountChip';

interface Props {
  detail: LessonReply;
  /**
   * Shown as it is; nothing here works it out from the students.
   */
  lesson_sign_desc: string;
  /**
   * Reached from the search chip, which is drawn just when `detail.enable_search` is set.
   */
  onSearchPress: () => void;
}

/** The head of the roll call: who has come, and what waits for the teacher. */
export function LessonDetailStudentListHeaderView({ detail, ...props }: Props) {
  const navigation = useNavigation();
  // The hook renders again when the window changes size, so turning the device switches between
  // the wide and the narrow look.
  const isNarrow = useWindowDimensions().width < NARROW;
  // With the default of 0 the sums and comparisons below work on numbers. Without it, one missing
  // count would make the sum NaN and hide both chips.
  const { teacher_review_count = 0, student_work_count = 0 } = detail;
  // `ask_for_leave` may be missing as a whole; the empty object keeps the destructuring from
  // throwing, and the count then becomes 0.
  const { ask_for_leave_count = 0 } = detail.ask_for_leave ?? {};
  const lesson_id = detail.lesson.id;
  // Gives back a handler instead of jumping at once, so calling it while rendering is harmless:
  // the jump waits for the press. Both chips open the same page and differ just in `type`. Mind
  // the spelling: the type is `student_works`, the count is `student_work_count`.
  const openRecords = (type: 'teacher_review' | 'student_works') => () =>
    jumpPage(navigation, 'teacher_review_and_student_work', { lesson_id, type });

  return (
    <View style={[layout.column, styles.place]}>
      <View
        style={[
          styles.card,
          !ask_for_leave_count && styles.gap,
          !detail.lesson.students?.length && styles.alone,
        ]}
      >
        <View style={[styles.summary, isNarrow && styles.narrow]}>
          <Text style={[styles.desc, isNarrow && styles.small]}>{props.lesson_sign_desc}</Text>
          {detail.enable_search && <ActionChip title="搜索" onPress={props.onSearchPress} />}
        </View>
        {teacher_review_count + student_work_count > 0 && (
          <View style={styles.chips}>
            {teacher_review_count > 0 && (
              <CountChip
                icon={MessageSquareText}
                title={`点评(${teacher_review_count})`}
                onPress={openRecords('teacher_review')}
              />
            )}
            {student_work_count > 0 && (
              <CountChip
                icon={Image}
                title={`作品(${student_work_count})`}
                onPress={openRecords('student_works')}
              />
            )}
          </View>
        )}
        {ask_for_leave_count > 0 && (
          <CustomButton
            style={styles.leave}
            onPress={() => jumpPage(navigation, 'lesson_ask_for_leave', { lesson_id })}
          >
            <CalendarX {...icon.small} size={18} strokeWidth={2} color={color.amber} />
            <Text style={styles.waiting}>
              <Text style={styles.amber}>{ask_for_leave_count}名</Text>请假待处理
            </Text>
            <Text style={styles.amber}>去处理</Text>
            <Arrow color={color.amber} />
          </CustomButton>
        )}
      </View>
    </View>
  );
}

/**
 * The card is rounded at the top alone, so that the list can join on below; `alone` rounds the
 * bottom too when there are no students. `gap` adds 8 at the bottom when the leave strip is
 * missing, as the tinted strip otherwise ends flush with the card. `flex: 1` in `desc` and
 * `waiting` takes the free width and pushes what follows to the right edge.
 */
const styles = StyleSheet.create({
  place: { paddingHorizontal: space.card, backgroundColor: color.bg },
  card: {
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: color.card,
  },
  gap: { paddingBottom: 8 },
  alone: { borderRadius: radius.card },
  summary: {
    paddingTop: 16,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  desc: { ...text.tabName, flex: 1 },
  narrow: { paddingTop: 12, gap: 4 },
  small: { fontSize: 12, lineHeight: 18 },
  chips: { paddingHorizontal: space.inside, marginTop: 12, gap: 8, flexDirection: 'row' },
  leave: {
    height: 40,
    marginTop: 14,
    paddingHorizontal: space.inside,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.leaveTint,
  },
  waiting: { ...text.body, flex: 1 },
  amber: { ...text.bodyName, color: color.amber },
});
