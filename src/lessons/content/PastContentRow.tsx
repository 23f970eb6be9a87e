/*
 * Draws an earlier content and, under it, its writer and the time of writing to the second.
 * `isFound` goes on to `ContentText`, where it keeps the attachments from taking touches. Without
 * a user the name is empty, but the dot and the time stay.
 */
import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { PastContent, TeachContent } from '../LessonApi/content';
import { ContentText } from './ContentText';

/** The texts may be missing: other things that were written before show as these do. */
type Past = Partial<TeachContent> & Pick<PastContent, 'id' | 'user' | 'create_time'>;

export const PastContentRow = ({ item, isFound }: { item: Past; isFound?: boolean }) => (
  <>
    <ContentText content={item} playAudioKey={`assignments:${item.id}`} isFound={isFound} />
    <Text style={styles.writer}>
      {`${item.user?.name ?? ''} · ${formatTime(item.create_time, 'YYYY年MM月DD日 HH:mm:ss')}`}
    </Text>
  </>
);

const styles = StyleSheet.create({ writer: { ...text.caption, marginTop: 12 } });
