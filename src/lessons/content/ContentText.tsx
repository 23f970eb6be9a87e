import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import type { TeachContent } from '../LessonApi/content';

interface Props {
  content: Partial<TeachContent>;
  /** Tells the recordings of this content from those of others. */
  playAudioKey: string;
  /** A tap on an attachment is one on the row. */
  isFound?: boolean;
}

/** What a lesson teaches, as its students see it. */
export const ContentText = ({ content, playAudioKey, isFound }: Props) => (
  <View>
    <Text style={text.name}>{content.topic}</Text>
    {!!content.content && (
      <Text style={styles.content} selectable>
        {content.content}
      </Text>
    )}
    <AttachmentsView
      style={[styles.attachments, isFound && styles.still]}
      attachments={content.attachments}
      playAudioKey={playAudioKey}
    />
  </View>
);

const styles = StyleSheet.create({
  content: { ...text.tab, marginTop: 8, lineHeight: 24 },
  attachments: { marginTop: 12 },
  still: { pointerEvents: 'none' },
});
