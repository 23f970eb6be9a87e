/*
 * Draws a line of tinted boxes under a student's name, one for the campus and one for an
 * emphasized note. Each depends on its own field, so either can stand alone. A note without
 * emphasis is left to the icon in SignState.
 */
import StickyNote from 'lucide-react-native/icons/sticky-note';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { LessonStudent } from '../../LessonStudent';

/** What has to be seen before the student is: another campus, an important note. */
export function StudentNotes({ student }: { student: LessonStudent }) {
  const { org_name, sign_note, sign_note_emphasize } = student;
  // Without this, an empty line would still add its top margin of 4 to the row.
  if (!org_name && !sign_note_emphasize) return null;
  return (
    <View style={styles.line}>
      {!!org_name && (
        <View style={styles.org}>
          <Note text={org_name} />
        </View>
      )}
      {sign_note_emphasize && (
        <View style={[styles.org, styles.note]}>
          <StickyNote {...icon.note} color={color.blue} />
          <Note text={sign_note} />
        </View>
      )}
    </View>
  );
}

/**
 * One line, cut in the middle, so that both the beginning and the end of a long text can be read.
 */
const Note = (props: { text?: string }) => (
  <Text style={styles.text} numberOfLines={1} ellipsizeMode="middle">
    {props.text}
  </Text>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8, marginTop: 4 },
  org: {
    flexShrink: 1,
    height: 20,
    paddingHorizontal: 6,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.blueTint,
  },
  note: { paddingHorizontal: 8, borderRadius: 10 },
  text: { ...text.caption, flexShrink: 1, color: color.blue },
});
