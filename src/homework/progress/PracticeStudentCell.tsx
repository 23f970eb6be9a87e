/*
 * Draws one student's line in the list of a day's practice: avatar, name, a note on corrections,
 * and the progress at the right. `Progress` picks a word, stars, a check or a bar by `status`.
 * Whether stars are used is the same for the whole list, so it comes through the `HasStars`
 * context rather than with each item.
 */
import Check from 'lucide-react-native/icons/check';
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { Stars } from '../../common/controls/Stars';
import type { PracticeProgress } from '../AssignmentDetailApi';

/** Stars tell how well the day's practice was done. */
export const HasStars = createContext(false);

/** How far a student is with a day's practice. */
export function PracticeStudentCell({ item }: { item: PracticeProgress }) {
  // A count that is absent reads as 0, which shows as fully corrected. That text appears only
  // where `show_correction` is set, so the default alone never claims it.
  const { student, status, need_correction_count = 0 } = item;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student.avatar_uri} />
      <Text style={styles.name} numberOfLines={1}>
        {student.name}
        {item.show_correction && (
          <Text style={[text.small, !need_correction_count && styles.marked]}>
            {need_correction_count ? `（${need_correction_count}个待批改）` : '（完成批改）'}
          </Text>
        )}
      </Text>
      <Progress {...item} />
      {status !== 'not_start' && <Arrow />}
    </View>
  );
}

/**
 * The two settled states return early; whatever other status remains is treated as under way and
 * gets the bar with its figures.
 */
function Progress({ status, star = 0, completed_count = 0, total_count = 0 }: PracticeProgress) {
  const hasStars = use(HasStars);
  if (status === 'not_start') {
    return <Text style={styles.idle}>{LocalizedString('未开始')}</Text>;
  }
  if (status === 'completed') {
    // Three stars are drawn whatever the result; `star` sets how many are lit, none when it is
    // absent.
    if (hasStars) return <Stars count={3} lit={star} />;
    return <Check {...icon.small} color={color.blue} accessibilityLabel="已完成" />;
  }
  // Kept between 0 and 1 so that the bar stays inside its track: 1 of 2 gives 50%, 5 of 4 would
  // still give 100%. A total of 0 gives an empty bar instead of a division by zero.
  const share = total_count ? Math.min(1, completed_count / total_count) : 0;
  return (
    <>
      <View style={styles.track}>
        <View style={[styles.bar, { width: `${share * 100}%` }]} />
      </View>
      <Text style={text.amount}>
        {completed_count}/{total_count}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flex: 1, marginLeft: 4 },
  marked: { color: color.purple },
  idle: { ...text.body, color: color.mute },
  track: { width: 56, height: 4, borderRadius: 2, backgroundColor: color.ring },
  bar: { height: 4, borderRadius: 2, backgroundColor: color.blue },
});
