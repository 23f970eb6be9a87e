/*
 * Draws the right end of a student's row: the mark of their attendance, the tag of an absence,
 * whom the sign counts for, and icons for what is attached. A makeup goes before a plain sign, so
 * a student with both shows only the makeup. A note that is emphasized gets no icon here, as
 * StudentNotes writes it out in the row.
 */
import Camera from 'lucide-react-native/icons/camera';
import Signature from 'lucide-react-native/icons/signature';
import StickyNote from 'lucide-react-native/icons/sticky-note';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { CheckDisc } from '../../../common/controls/CheckDisc';
import { AbsenceTag } from '../../AbsenceTag';
import { hasMakeup, type LessonStudent } from '../../LessonStudent';
import { MakeupMark } from '../../MakeupMark';

/** Whether a student is there, whom the sign counts for, and what came with it. */
export function SignState({ student }: { student: LessonStudent }) {
  const { signed, tag, makeup, opsign_user, sign_note, sign_note_emphasize } = student;
  return (
    <>
      {hasMakeup(student) ? <MakeupMark makeup={makeup} /> : signed && <CheckDisc on />}
      <AbsenceTag tag={tag} />
      {!!opsign_user?.name && (
        <View style={styles.by}>
          <Text style={styles.name}>(</Text>
          <Text style={[styles.name, styles.short]} numberOfLines={1}>
            {opsign_user.name}
          </Text>
          <Text style={styles.name}>)</Text>
        </View>
      )}
      {!!student.photo_image_uri && <Camera {...icon.note} />}
      {!!sign_note && !sign_note_emphasize && <StickyNote {...icon.note} />}
      {!!student.handwrite_image_uri && <Signature {...icon.note} />}
    </>
  );
}

/**
 * Only the name is held to 62, with its brackets in texts of their own, so a long name is cut
 * between them and the closing one stays.
 */
const styles = StyleSheet.create({
  by: { flexDirection: 'row' },
  name: { ...text.caption, color: color.blue },
  short: { maxWidth: 62 },
});
