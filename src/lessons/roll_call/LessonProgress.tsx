/*
 * Draws the right end of a lesson's card. A word from lessonState comes first; without one, a
 * lesson of today or earlier gets the ring. Counts of students may follow. Whether the lesson is
 * to come is settled once here and passed on, so that word, ring and counts agree.
 */
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Ring } from '../../common/controls/Ring';
import { moveDay } from '../../common/time/Day';
import { useToday } from '../../common/time/useToday';
import type { Lesson } from '../Lesson';
import { lessonState } from './lessonState';

/** At the right of a lesson: how far its roll call is, or who is to come from tomorrow on. */
export function LessonProgress({ lesson }: { lesson: Lesson }) {
  const { start_time_str = '', appointment_status: booking, suspended } = lesson;
  const { student_count = 0, signed_count = 0 } = lesson;
  const { ask_for_leave_tag_count: leave = 0, absent_tag_count: absent = 0 } = lesson;
  const max = lesson.class.max_student_count;
  // Compared as text, which works because the date leads: '2026-09-17 09:00' sorts after
  // '2026-09-17'. A missing start is '' and so counts as not to come.
  const isToCome = start_time_str >= moveDay(useToday(), 1);
  const isGroup = lesson.class.type !== '1v1';
  const state = lessonState(lesson, isToCome);
  // A group to come is counted unless suspended or not yet open for booking; later only a booking
  // in progress is. Five students of at most 12 read 5/12, and without a maximum just 5.
  const isCounted = isToCome
    ? isGroup && !suspended && booking !== 'not_started'
    : booking === 'in_progress';
  return (
    <View style={styles.progress}>
      {state ? (
        <Text style={[text.bodyName, { color: state.ink }]}>{state.text}</Text>
      ) : (
        !isToCome && (
          <Ring
            signed={signed_count}
            leave={leave}
            absent={absent}
            total={student_count}
            caption={LocalizedString('签到')}
          />
        )
      )}
      {isCounted && (
        <Text style={text.small}>
          {LocalizedString('学员')}{' '}
          <Text style={text.ringFigure}>{max ? `${student_count}/${max}` : student_count}</Text>
        </Text>
      )}
      {isToCome && isGroup && leave > 0 && <Text style={styles.leave}>{leave}请假</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { alignItems: 'flex-end' },
  leave: { ...text.small, color: color.red },
});
