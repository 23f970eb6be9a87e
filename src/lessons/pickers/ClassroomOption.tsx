/*
 * Shows one room as an option row, with a tag when it is taken and a second line when there is
 * more to tell. The picker decides what is chosen and what a tap does; those props go straight
 * through to OptionRow.
 */
import Paperclip from 'lucide-react-native/icons/paperclip';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { OptionRow } from '../../common/controls/OptionRow';
import { type Classroom, placeName } from '../../resources/Classroom';
import { ConflictTag } from './ConflictTag';

interface Props {
  classroom: Classroom;
  chosen: boolean;
  several?: boolean;
  onPress: () => void;
}

/** A classroom or venue in a picker. */
export function ClassroomOption({ classroom, ...row }: Props) {
  const { note, attachments = [], conflict } = classroom;
  // A note or an attachment is enough for the second line. Made a boolean because an empty string
  // left by && would be rendered as text outside a Text, which React Native rejects.
  const hasMore = !!note || attachments.length > 0;
  return (
    <OptionRow heavy name={placeName(classroom)} right={conflict && <ConflictTag />} {...row}>
      {hasMore && (
        <View style={styles.note}>
          <Text style={[text.small, styles.text]} numberOfLines={1}>
            描述：{note}
          </Text>
          {attachments.length > 0 && <Paperclip {...icon.note} />}
        </View>
      )}
    </OptionRow>
  );
}

const styles = StyleSheet.create({
  note: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  text: { flexShrink: 1 },
});
