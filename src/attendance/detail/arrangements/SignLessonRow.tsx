/*
 * Draws one lesson as a pressable row: name, time, teacher and place, with an arrow beside them.
 * The whole lesson goes back to `onPress`, so the caller decides where a press leads. `boxed`
 * changes only the look, setting the row off as a filled, rounded box.
 */
import MapPin from 'lucide-react-native/icons/map-pin';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, radius, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { getLessonTimeInfo } from '../../../common/CommonUtils/lessonTexts';
import { Arrow } from '../../../common/controls/Arrow';
import { NameLine } from '../../../common/controls/NameLine';
import { Tag } from '../../../common/controls/Tag';
import { LessonNote } from '../../../lessons/LessonNote';
import { placeName } from '../../../resources/Classroom';
import type { SignLesson } from '../../SignDetail';

interface Props {
  lesson: SignLesson;
  /**
   * Falls back to the lesson's own class name when left out or undefined; an empty string does not
   * trigger the default.
   */
  name?: string;
  /** A lesson that the one on the card has to do with. */
  boxed?: boolean;
  /**
   * Gets the lesson and not just its id, since `openLesson` of useArrangements also looks at
   * `org_name`.
   */
  onPress: (lesson: SignLesson) => void;
}

/** A lesson that a sign has to do with. */
export function SignLessonRow({ lesson, name = lesson.class?.name, boxed, onPress }: Props) {
  // For an empty `org_name` the `!!` below yields false, which React draws as nothing, so no empty
  // tag appears.
  const { classroom, org_name } = lesson;
  return (
    <CustomButton
      style={[styles.row, boxed ? styles.boxed : styles.plain]}
      onPress={() => onPress(lesson)}
    >
      <View style={styles.texts}>
        <NameLine name={name}>{!!org_name && <Tag name={org_name} tone="grey" />}</NameLine>
        <Text style={text.body}>{getLessonTimeInfo(lesson)}</Text>
        <View style={styles.notes}>
          <LessonNote icon={UserRound} text={lesson.teacher_name} />
          <LessonNote icon={MapPin} text={classroom?.name && placeName(classroom)} />
        </View>
      </View>
      <Arrow />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, flexDirection: 'row' },
  plain: { paddingHorizontal: space.inside, paddingVertical: 4 },
  boxed: {
    marginHorizontal: space.inside,
    padding: 12,
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  texts: { flex: 1, gap: 2 },
  notes: { columnGap: 12, flexDirection: 'row', flexWrap: 'wrap' },
});
