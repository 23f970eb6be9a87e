/*
 * Draws the time, class, campus, teacher, course and room of a trial. It serves both trials still
 * waiting to be sent and records from the server, which is why each field of `trial` is optional
 * and the type names only what is drawn.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import MapPin from 'lucide-react-native/icons/map-pin';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { WithFigures } from '../../common/controls/WithFigures';
import { BookedMark } from '../../lessons/BookedMark';
import { LessonNote } from '../../lessons/LessonNote';

interface Props {
  trial: {
    /**
     * The line with the time needs both ends, and a 0 counts as missing. Only the start supplies
     * the date: a lesson from 23:30 to 00:30 appears under its first day as `23:30-00:30`.
     */
    start_time?: number;
    end_time?: number;
    class?: { name?: string };
    classroom?: { name?: string };
    teacher_name?: string;
    /**
     * Trials from the one-to-one form carry no course, so this is `undefined` for them.
     */
    course_name?: string;
    /** The campus, when it is another one. */
    org_name?: string;
    /** There when students book the lesson themselves. */
    appointment_status?: string;
  };
}

/** When and where somebody tries a lesson. */
export const TrialFacts = ({ trial }: Props) => (
  <View style={styles.facts}>
    {!!trial.start_time && !!trial.end_time && (
      <View style={styles.line}>
        {!!trial.appointment_status && <BookedMark />}
        <Text>
          <WithFigures style={text.small}>
            {formatTime(trial.start_time, 'YYYY年MM月DD日')}
          </WithFigures>
          <Text style={text.dayFigure}>
            {' '}
            {formatTime(trial.start_time, 'HH:mm')}-{formatTime(trial.end_time, 'HH:mm')}
          </Text>
        </Text>
      </View>
    )}
    <NameLine name={trial.class?.name}>
      {!!trial.org_name && <Tag tone="blue" name={trial.org_name} />}
    </NameLine>
    <View style={styles.notes}>
      <LessonNote icon={UserRound} text={trial.teacher_name} />
      <LessonNote icon={BookOpen} text={trial.course_name} />
      <LessonNote icon={MapPin} text={trial.classroom?.name} yields />
    </View>
  </View>
);

/**
 * `flex: 1` on `facts` takes the width that siblings leave over, such as the absence tag and the
 * check mark in a record's row.
 */
const styles = StyleSheet.create({
  facts: { flex: 1, gap: 2 },
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  notes: { gap: 12, flexDirection: 'row' },
});
