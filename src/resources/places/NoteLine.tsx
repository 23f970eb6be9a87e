/*
 * Draws a small line with a place's description and a paperclip if it has attachments, or nothing
 * if it has neither. LearningStationList spreads a whole site into it, and only the two picked
 * fields are read.
 */
import Paperclip from 'lucide-react-native/icons/paperclip';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Classroom } from '../Classroom';

/** What students are told of a place, and whether there are pictures of it. */
export function NoteLine({ note, attachments = [] }: Pick<Classroom, 'note' | 'attachments'>) {
  // Either one is enough for the line to show. An empty note counts as none, and missing
  // attachments count as an empty list.
  if (!note && !attachments.length) return null;
  return (
    <View style={styles.line}>
      <Text style={[text.small, styles.note]}>
        {LocalizedString('描述')}: {note}
      </Text>
      {attachments.length > 0 && <Paperclip {...icon.note} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  note: { flexShrink: 1 },
});
