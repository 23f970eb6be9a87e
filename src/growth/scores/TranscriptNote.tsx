/*
 * Draws the block that closes a card of scores: the teacher's words with a hairline above them,
 * the attachments, and a last line with the author, the time and a mark for what only the school
 * sees.
 */
import { StyleSheet, View } from 'react-native';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { Transcript } from './Transcript';

/** Under the scores: what the teacher says to them, and who gave them when. */
export function TranscriptNote({ transcript }: { transcript: Transcript }) {
  // The default list lets the length be read when a transcript has no attachments.
  const { id, content, attachments = [], user, create_time, org_only_visible } = transcript;
  // A missing or zero time gives an empty text, which the filter below drops, so no dot is left
  // dangling after the name.
  const written = create_time ? `${formatTime(create_time, 'YYYY-MM-DD HH:mm')} 创建` : '';
  return (
    <View style={styles.note}>
      {(!!content || attachments.length > 0) && <View style={layout.hairline} />}
      {!!content && (
        <Text style={text.row} selectable>
          {content}
        </Text>
      )}
      <AttachmentsView attachments={attachments} playAudioKey={`transcripts:${id}`} />
      <Text style={styles.by}>
        {[user?.name, written].filter(Boolean).join(' · ')}
        {org_only_visible && '（仅机构内可见）'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { marginTop: 16, gap: 16 },
  by: { ...text.caption, color: color.ink2 },
});
