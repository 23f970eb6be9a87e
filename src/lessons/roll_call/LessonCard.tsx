import isEqual from 'fast-deep-equal';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, radius, space } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import type { Lesson } from '../Lesson';
import { LessonFacts } from '../LessonFacts';
import { LessonProgress } from './LessonProgress';

/** A lesson of a day. It opens in a window of its own. A reply that says the same draws nothing. */
export const LessonCard = memo(
  ({ lesson }: { lesson: Lesson }) => (
    <CustomButton
      style={styles.card}
      onPress={() => pushPage('lesson_detail', { lesson_id: lesson.id })}
    >
      <LessonFacts lesson={lesson} />
      <LessonProgress lesson={lesson} />
    </CustomButton>
  ),
  isEqual,
);

export const CARD_HEIGHT = 104;

const styles = StyleSheet.create({
  card: {
    flex: 1,
    height: CARD_HEIGHT,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
});
