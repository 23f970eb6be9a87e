/*
 * Stacks a lesson's facts in three rows: its time, its class, and notes on teacher, course and
 * room. Everything comes from the `lesson` prop, and apart from it only the window's width decides
 * what shows. `LessonNote` draws nothing without a text, so a missing teacher or room leaves no
 * lone icon.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import MapPin from 'lucide-react-native/icons/map-pin';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, NARROW, text } from '../app/look';
import { Text } from '../app/Text';
import { formatTime } from '../common/CommonUtils/dateTexts';
import { StudentAvatarView } from '../common/controls/StudentAvatarView';
import { placeName } from '../resources/Classroom';
import { BookedMark } from './BookedMark';
import type { Lesson } from './Lesson';
import { LessonNote } from './LessonNote';

/** When a lesson of a day takes place, whose it is, and who teaches it where. */
export function LessonFacts({ lesson }: { lesson: Lesson }) {
  // `class` is a reserved word and can't name a variable, hence `of`.
  const { class: of, classroom } = lesson;
  // Follows rotation and resizing, as the hook renders again; a width of exactly `NARROW` still
  // shows the course.
  const isNarrow = useWindowDimensions().width < NARROW;
  return (
    <View style={styles.facts}>
      <View style={styles.line}>
        {!!lesson.appointment_status && <BookedMark />}
        <Text style={lesson.suspended ? styles.suspended : text.lessonTime}>
          {formatTime(lesson.start_time, 'HH:mm')}-{formatTime(lesson.end_time, 'HH:mm')}
        </Text>
      </View>
      <View style={styles.line}>
        {of.type === '1v1' && (
          <StudentAvatarView style={styles.face} uri={of.student?.avatar_uri} />
        )}
        <Text style={styles.name} numberOfLines={1}>
          {of.name}
        </Text>
      </View>
      <View style={styles.notes}>
        <LessonNote icon={UserRound} text={lesson.teacher_name} />
        {/* most classes are named after their course: it gives way to the room */}
        {!isNarrow && <LessonNote icon={BookOpen} text={of.course_name} />}
        <LessonNote icon={MapPin} text={classroom?.name && placeName(classroom)} yields />
      </View>
    </View>
  );
}

/**
 * The face's radius is half its side, 11 of 22, which makes it a circle. `name` may shrink, so a
 * long one is cut short within the row.
 */
const styles = StyleSheet.create({
  facts: { flex: 1, gap: 3 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  suspended: { ...text.lessonTime, textDecorationLine: 'line-through', color: color.mute },
  face: { width: 22, height: 22, borderRadius: 11 },
  name: { ...text.name, flexShrink: 1 },
  notes: { gap: 8, flexDirection: 'row' },
});
