/*
 * Heads the page with the status in its own colour, the tags, the latest log entry and the note.
 * Both the log and the note belong either to a deduction or to a lesson's sign, so one consume
 * value worked out at the start directs both presses. The note on screen comes from the loaded
 * detail, while editing starts from one asked for at the moment of the press.
 */
import { useNavigation } from '@react-navigation/native';
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { Tag } from '../../common/controls/Tag';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { SignDetail } from '../SignDetail';
import { type SignStatus, STATUS_COLORS, showsTag, statusText } from '../signStatus';
import { noteOf } from './loadDetail';
import type { Subject } from './Subject';

interface Props {
  status: SignStatus;
  detail: SignDetail;
  subject: Subject;
  /**
   * May resolve to undefined, in which case the note isn't opened for editing.
   */
  latest: () => Promise<SignDetail | undefined>;
}

/** How it stands, who changed it last, and what was noted. */
export function StudentSignDetailHeaderView({ status, detail, subject, latest }: Props) {
  const navigation = useNavigation();
  const { sign = {}, simple_consume, booking_consume, latest_log, read_only } = detail;
  const { lesson_id, student_id } = subject;
  // Holds the parameters that the log and note pages take. A simple_consume with id 5 gives
  // data_id 5 and consume_type 'simple_consume'; without one the booking is tried, and a lesson's
  // sign ends up with neither.
  const consume =
    (simple_consume && { data_id: simple_consume.id, consume_type: 'simple_consume' as const }) ??
    (booking_consume && { data_id: booking_consume.id, consume_type: 'booking_consume' as const });
  const note = noteOf(detail);

  // The deduction's log goes first, then the sign's. With neither a deduction nor a sign id the
  // press does nothing.
  function openLog() {
    if (consume) jumpPage(navigation, 'student_card_consume_log', consume);
    else if (sign.id) jumpPage(navigation, 'view_log', { sign_id: sign.id });
  }
  // Waiting for latest leaves a gap between the press and the new page in which a second press
  // could come, hence the wrapper around the whole action.
  const editNote = useOneAtATime(async () => {
    const fresh = await latest();
    if (!fresh) return;
    const noted = consume ?? { lesson_id, student_id };
    // A lesson's note is found by lesson and student, a deduction's by data_id and consume_type.
    // The text is taken from fresh and not from the note above, which may have been changed since
    // the page loaded.
    jumpPage(navigation, 'student_sign_note', { ...noted, note: noteOf(fresh) });
  });

  // The note line has three forms: an existing note that can be edited has an arrow, a read-only
  // one is plain text, and a missing one is an invitation to add it. Read-only without a note
  // shows no line at all.
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <Text style={[styles.status, { color: STATUS_COLORS[status].ink }]} role="heading">
          {LocalizedString(statusText(status, detail))}
        </Text>
        {simple_consume && <Tag title="自由扣课" tone="purple" white />}
        {booking_consume && <Tag title="场地预定" tone="purple" white />}
        {showsTag(status) && <AbsenceTag tag={sign.tag} white={status !== 'NotSigned'} />}
      </View>
      {!!latest_log && (
        <CustomButton style={styles.log} hitSlop={8} onPress={openLog}>
          <Text style={styles.logText}>{latest_log}</Text>
          <Arrow />
        </CustomButton>
      )}
      {(!!note || !read_only) && (
        <MaybeButton style={styles.note} hitSlop={8} onPress={read_only ? undefined : editNote}>
          {!note && <NotebookPen {...icon.small} size={16} color={color.blue} />}
          <Text style={[styles.noteText, !note && styles.add]}>
            {note ? `备注：${note}` : '添加备注'}
          </Text>
          {!!note && !read_only && <Arrow />}
        </MaybeButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: space.text, paddingBottom: 20, alignItems: 'flex-start' },
  line: { gap: 8, flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },
  status: text.loginTitle,
  log: { marginTop: 4, gap: 2, flexDirection: 'row', alignItems: 'center' },
  logText: { ...text.small, flexShrink: 1 },
  note: { maxWidth: '100%', marginTop: 8, gap: 4, flexDirection: 'row', alignItems: 'center' },
  noteText: { ...text.body, flexShrink: 1, lineHeight: 22 },
  add: { color: color.blue },
});
