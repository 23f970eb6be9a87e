/*
 * Puts together the card at the top of the lesson page, from the title down to the scores. It
 * fetches nothing and keeps no state: it splits the reply among the smaller views and settles what
 * the reader may change. A right is passed on by handing over the callback, and withheld by
 * passing undefined, which turns the chip or row into plain text. Most parts leave themselves out
 * when they have no data.
 */
import { StyleSheet, View } from 'react-native';
import { color, HAIRLINE, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { CountedCategory } from '../../../common/CardCategory';
import { placeText, roomWord } from '../../../resources/Classroom';
import { lessonNumber } from '../../Lesson';
import type { LessonReply } from '../../LessonApi/detail';
import { BookingState } from './BookingState';
import { HeaderRow } from './HeaderRow';
import { LessonAssignments } from './LessonAssignments';
import { LessonContent } from './LessonContent';
import { LessonTeachers } from './LessonTeachers';
import { LessonTime } from './LessonTime';
import { LessonTranscripts } from './LessonTranscripts';

interface Props
  extends Pick<
    LessonReply,
    | 'lesson'
    | 'assignments'
    | 'transcripts'
    | 'view_config'
    | 'menu_view_configs'
    | 'read_only'
    | 'content_read_only'
  > {
  /** Changes what one sign deducts, for those who have that in the lesson's menu. */
  onConsumeBtn: (category: CountedCategory) => void;
  /**
   * Called when the meeting row is pressed, if `mayMeet` allows it.
   */
  clickMeeting: () => void;
}

/** What there is to know of the lesson itself. */
export function LessonDetailHeaderView({ lesson, view_config, ...props }: Props) {
  const { suspended, suspended_reason, classroom, meeting_desc } = lesson;
  // Whether anything follows below the dividing line. It repeats the conditions of the rows there,
  // so a new kind of row has to be added here as well, or it may stand without a line above it.
  const hasMore =
    [lesson.teachers, props.assignments, props.transcripts].some((list) => list?.length) ||
    !!classroom?.name ||
    !!meeting_desc;
  // The configs may be missing, which leaves `top_menu` undefined. The two rights below treat that
  // case differently.
  const { top_menu } = props.menu_view_configs ?? {};
  // Needs the entry to be listed, so without a menu the deduction can just be read.
  const mayCount = !props.read_only && top_menu?.includes('change_sign_use_count');
  // A missing menu allows the meeting, but a menu that does not list it forbids it. For someone
  // who may edit, no `top_menu` gives a meeting that can be pressed and a fixed deduction; an
  // empty one gives neither.
  const mayMeet = !props.read_only && (!top_menu || top_menu.includes('meeting'));
  // The label of the classroom row depends on the kind of area set in `view_config`.
  const place = roomWord(view_config?.area_type);
  return (
    <View style={layout.column}>
      <View style={styles.card}>
        <View style={styles.title} role="heading">
          {[`${lesson.class.name} `, lessonNumber(lesson)].map((part) => (
            <Text key={part} style={[styles.part, suspended && styles.struck]}>
              {part}
            </Text>
          ))}
        </View>
        <LessonTime lesson={lesson} onConsumeBtn={mayCount ? props.onConsumeBtn : undefined} />
        <BookingState lesson={lesson} />
        {suspended && !!suspended_reason && (
          <Text style={styles.reason}>停课原因：{suspended_reason}</Text>
        )}
        <LessonContent lesson={lesson} read_only={props.read_only || props.content_read_only} />
        {hasMore && <View style={styles.hairline} />}
        <LessonTeachers teachers={lesson.teachers} />
        {!!classroom?.name && (
          <HeaderRow label={place}>
            <Text style={styles.value}>{placeText(classroom)}</Text>
          </HeaderRow>
        )}
        {!!meeting_desc && (
          <HeaderRow label="会议" onPress={mayMeet ? props.clickMeeting : undefined}>
            <Text style={styles.value}>{meeting_desc}</Text>
          </HeaderRow>
        )}
        <LessonAssignments assignments={props.assignments} />
        <LessonTranscripts transcripts={props.transcripts} />
      </View>
    </View>
  );
}

/**
 * The title is a wrapping row of two texts, name and number, so the number can move to the next
 * line as one piece. `flexShrink` lets a long name break within the card instead of running out of
 * it.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, paddingHorizontal: space.inside, paddingTop: 18, paddingBottom: 8 },
  title: { flexDirection: 'row', flexWrap: 'wrap' }, // the number stays whole
  part: { ...text.title, flexShrink: 1 },
  struck: { textDecorationLine: 'line-through' },
  reason: { ...text.bodyName, marginTop: 8, color: color.red },
  hairline: { height: HAIRLINE, marginBottom: 4, backgroundColor: color.line },
  value: { ...text.body, flex: 1 },
});
