import { StyleSheet } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { MaybeButton } from '../../../common/controls/MaybeButton';
import type { Lesson } from '../../Lesson';

/** What one sign takes off a card, for each kind of card that counts. */
export function deductionsOf({ type, support_card_categories = {} }: Lesson) {
  if (type === 'trial' || type === 'makeup') return [];
  const { class_hour, fee } = support_card_categories;
  return [
    ...(class_hour ? [{ category: 'class_hour', title: `${class_hour.count}课时` } as const] : []),
    ...(fee ? [{ category: 'fee', title: `${fee.count}元` } as const] : []),
  ];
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
