/*
 * Shows the lesson's date and time, followed by a chip for each known deduction. A pressed chip
 * reports its category, so the parent knows which count to change. Without `onConsumeBtn` the
 * chips get undefined instead of an empty function, which keeps them from becoming buttons.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { NARROW, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import type { CountedCategory } from '../../../common/CardCategory';
import { getLessonTimeInfo } from '../../../common/CommonUtils/lessonTexts';
import type { Lesson } from '../../Lesson';
import { ConsumeChip, deductionsOf } from './ConsumeChip';

interface Props {
  /**
   * Gives the times, the deductions and `suspended`, which strikes the time out.
   */
  lesson: Lesson;
  /** Left out, the deduction is only told. */
  onConsumeBtn?: (category: CountedCategory) => void;
}

/** When the lesson is, and what one sign takes off a card. */
export const LessonTime = ({ lesson, onConsumeBtn }: Props) => {
  // Read from the window on each render, so the smaller text follows a change of its size.
  const isNarrow = useWindowDimensions().width < NARROW;
  return (
    <View style={styles.line}>
      <Text style={[text.body, isNarrow && styles.narrow, lesson.suspended && styles.struck]}>
        {getLessonTimeInfo(lesson, 'YYYY年MM月DD日(周dd)')}
      </Text>
      {deductionsOf(lesson).map(({ category, title }) => (
        <ConsumeChip
          key={category}
          title={title}
          onPress={onConsumeBtn && (() => onConsumeBtn(category))}
        />
      ))}
    </View>
  );
};

/**
 * The line may wrap, so chips that do not fit beside the time move below it.
 */
const styles = StyleSheet.create({
  line: { marginTop: 8, gap: 8, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  /** The deduction still stands beside it. */
  narrow: { fontSize: 12 },
  struck: { textDecorationLine: 'line-through' },
});
