import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { PastContent } from '../LessonApi/content';
import { ContentText } from './ContentText';

export const PastContentRow = ({ item }: { item: PastContent }) => (
  <>
    <ContentText content={item} playAudioKey={`assignments:${item.id}`} />
    <Text style={styles.writer}>
      {`${item.user?.name ?? ''} · ${formatTime(item.create_time, 'YYYY年MM月DD日 HH:mm:ss')}`}
    </Text>
  </>
);

const styles = StyleSheet.create({ writer: { ...text.caption, marginTop: 12 } });
