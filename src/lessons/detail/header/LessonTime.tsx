import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { getLessonTimeInfo } from '../../../common/CommonUtils/lessonTexts';
import type { Lesson } from '../../Lesson';

interface Props {
  lesson: Lesson;
  onConsumeBtn: (category: 'class_hour' | 'fee') => void;
}

/** When the lesson is, and what one sign takes off a card. */
export const LessonTime = ({ lesson, onConsumeBtn }: Props) => (
  <View style={styles.line}>
    <Text style={[text.body, lesson.suspended && styles.struck]}>
      {getLessonTimeInfo(lesson, 'YYYY年MM月DD日(周dd)')}
    </Text>
    {deductionsOf(lesson).map(({ category, title }) => (
      <CustomButton
        key={category}
        style={styles.chip}
        hitSlop={11}
        onPress={() => onConsumeBtn(category)}
      >
        <Text style={styles.chipText}>{title}</Text>
      </CustomButton>
    ))}
  </View>
);

function deductionsOf({ type, support_card_categories = {} }: Lesson) {
  if (type === 'trial' || type === 'makeup') return [];
  const { class_hour, fee } = support_card_categories;
  return [
    { category: 'class_hour' as const, title: class_hour && `${class_hour.count}课时` },
    { category: 'fee' as const, title: fee && `${fee.count}元` },
  ].filter(({ title }) => title);
}

const styles = StyleSheet.create({
  line: { marginTop: 8, gap: 8, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  struck: { textDecorationLine: 'line-through' },
  chip: {
    height: 22,
    paddingHorizontal: 8,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.blue,
    borderRadius: 11,
  },
  chipText: { ...text.tag, color: color.blue },
});
