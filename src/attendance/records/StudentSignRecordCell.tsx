/*
 * Draws one lesson of a student: class and time on the left, the marks of the outcome over the
 * amount charged on the right. The marks are decided one by one, so a check, the state of a
 * make-up lesson and an absence tag can stand side by side. The amount comes from amountText,
 * which picks the unit by use_type.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Tag } from '../../common/controls/Tag';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import { hasMakeup } from '../../lessons/LessonStudent';
import type { StudentSignRecord } from '../StudentSignRecord';

/** "-1.50": class hours or yuan; "0.00" if the lesson was free. Nothing is taken off a card for a time. */
function amountText({ use_type, used_count = 0 }: StudentSignRecord['sign']) {
  // Negating 0 gives -0, and `|| 0` makes a plain 0 of it. A null count, which the default doesn't
  // replace, ends as 0 in the same way. 1.5 reads "-1.50".
  if (use_type === 'class_hour') return `${new QXTwoFloatDecimal(-used_count || 0)}`;
  if (use_type === 'fee') return new QXPriceYuanDecimal(-used_count || 0).toYuanString();
  // A use_type that is missing or is neither of the two ends here as well, and the line stays
  // empty.
  return '';
}

/** How a student attended a lesson. */
export const StudentSignRecordCell = ({ item }: { item: StudentSignRecord }) => {
  const { class_name, lesson_time, sign, makeup } = item;
  // A make-up lesson shows as done only once it is signed; until then it counts as under way. The
  // amount is muted when used_count is 0 or missing.
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {class_name}
        </Text>
        <Text style={styles.time}>{lesson_time}</Text>
      </View>
      <View style={styles.outcome}>
        <View style={styles.marks}>
          {sign.signed && (
            <View aria-label={LocalizedString('已签到')}>
              <Check size={20} strokeWidth={2.4} color={color.blue} />
            </View>
          )}
          {hasMakeup(item) &&
            (makeup?.signed ? (
              <Tag title="已补课" tone="blue" />
            ) : (
              <Text style={styles.waiting}>{LocalizedString('补课中')}</Text>
            ))}
          <AbsenceTag tag={sign.tag} makeup={makeup} />
        </View>
        <Text style={[text.amount, !sign.used_count && styles.nothing]}>{amountText(sign)}</Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flex: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  time: { ...text.body, color: color.ink2 },
  outcome: { alignItems: 'flex-end' },
  marks: { height: 24, gap: 6, flexDirection: 'row', alignItems: 'center' },
  waiting: { ...text.state, color: color.amber },
  nothing: { color: color.mute },
});
