/*
 * Draws one lesson as a pressable row, with a dot on a dashed line at the left and the texts at
 * the right. Each row draws its own piece of the line above and below the dot, so rows stacked
 * without a gap look joined. The parent tells the row whether it stands at an end and what a press
 * does.
 */
import Image from 'lucide-react-native/icons/image';
import Video from 'lucide-react-native/icons/video';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getLessonTimeInfo } from '../../common/CommonUtils/lessonTexts';
import { Tag } from '../../common/controls/Tag';
import type { RecentLessonContent } from '../LessonApi/content';

interface Props {
  content: RecentLessonContent;
  /** The lesson that this was opened from. */
  isCurrent: boolean;
  /**
   * Hides the piece above the dot. A single row is both first and last, and shows a bare dot.
   */
  first: boolean;
  last: boolean;
  onPress: () => void;
}

/** What was taught in a lesson, as a point on the line that joins it with the others. */
export function RecentContentRow({ content, isCurrent, first, last, onPress }: Props) {
  // What is left in `lesson` is used for its times. The number goes before the topic when there is
  // one: `lesson_no` 3 with topic 色彩 reads 3.色彩, while 0 or no number leaves the topic alone.
  const { lesson_no, teach_content = {}, ...lesson } = content;
  // A lesson may come without content or attachments; the defaults then give an empty topic and no
  // icons.
  const { topic = '', attachments = [] } = teach_content;
  // One match is enough, so three pictures still show a single icon.
  const has = (type: string) => attachments.some((one) => one.type === type);
  // The content names its times `lesson_start_time` and `lesson_end_time`; they are renamed here
  // to the fields that are handed to getLessonTimeInfo.
  const times = { start_time: lesson.lesson_start_time, end_time: lesson.lesson_end_time };
  return (
    <CustomButton style={styles.row} onPress={onPress}>
      <View style={styles.line}>
        <View style={[styles.above, first && styles.none]} />
        <View style={styles.dot} />
        <View style={[styles.below, last && styles.none]} />
      </View>
      <View style={styles.texts}>
        <Text style={text.caption}>{getLessonTimeInfo(times, 'MM月DD日(周dd)')}</Text>
        <View style={styles.heading}>
          {isCurrent && <Tag title="本节" tone="blue" />}
          <Text style={[text.name, styles.topic]} numberOfLines={1}>
            {lesson_no ? `${lesson_no}.${topic}` : topic}
          </Text>
          {has('image') && <Image {...icon.note} />}
          {has('video') && <Video {...icon.note} />}
        </View>
        {!!teach_content.content && <Text style={styles.content}>{teach_content.content}</Text>}
      </View>
    </CustomButton>
  );
}

/**
 * A View without width whose left border is the visible line. `as const` keeps 'dashed' a literal
 * type, which the style type asks for once this is spread.
 */
const dashed = {
  width: 0,
  borderLeftWidth: 1,
  borderStyle: 'dashed',
  borderColor: color.arrow,
} as const;

/**
 * `none` paints the line in the card's colour instead of removing it, so the piece keeps its space
 * and the dot stays at the same height in the first row. `below` stretches with `flex: 1` to
 * whatever height the texts give the row.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: space.inside, gap: 12, flexDirection: 'row' },
  line: { alignItems: 'center' },
  above: { ...dashed, height: 14 },
  below: { ...dashed, flex: 1 },
  none: { borderColor: color.card },
  dot: { width: 8, height: 8, marginVertical: 2, borderRadius: 4, backgroundColor: color.blue },
  texts: { flex: 1, gap: 2, paddingVertical: 10 },
  heading: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  topic: { flexShrink: 1 },
  content: { ...text.body, color: color.ink2 },
});
