/*
 * Works out the deduction texts of a lesson and draws one such text as a small outlined chip. The
 * two are separate, so a caller can show the whole list or just its first entry.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { COUNTED, unitOf } from '../../../common/CardCategory';
import { MaybeButton } from '../../../common/controls/MaybeButton';
import type { Lesson } from '../../Lesson';

/**
 * Just the two fields that are read, so a caller need not have a whole lesson.
 */
type Deducting = Pick<Lesson, 'type' | 'support_card_categories'>;

/** What one sign takes off a card, for each kind of card that counts. An unknown count is left out. */
export function deductionsOf({ type, support_card_categories = {} }: Deducting) {
  if (type === 'trial' || type === 'makeup') return [];
  // The result follows the order of COUNTED, not that of the lesson's data. A count of 0 is kept:
  // a fee of 0 gives 0元, while a category without a count adds nothing.
  return COUNTED.flatMap((category) => {
    const count = support_card_categories[category]?.count;
    return count === undefined ? [] : [{ category, title: `${count}${unitOf(category)}` }];
  });
}

interface Props {
  title: string;
  /** Changes it. */
  onPress?: () => void;
}

export const ConsumeChip = ({ title, onPress }: Props) => (
  <MaybeButton style={styles.chip} hitSlop={11} onPress={onPress}>
    <Text style={styles.text}>{title}</Text>
  </MaybeButton>
);

/**
 * The radius is half the height, which makes the ends round. With the `hitSlop` of 11 on each
 * side, the 22 high chip can be pressed over a height of 44.
 */
const styles = StyleSheet.create({
  chip: {
    height: 22,
    paddingHorizontal: 8,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.blue,
    borderRadius: 11,
  },
  text: { ...text.tag, color: color.blue },
});
