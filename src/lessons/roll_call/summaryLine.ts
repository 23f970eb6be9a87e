/*
 * Turns the counts in a day's reply into one line of text in the app's language.
 */
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import type { LessonsOfDay } from '../LessonApi/timetable';
import { MARKS, marks } from '../marks';

/** How the roll call of a day stands; empty when there is nothing to sum up. */
export function summaryLine(day: LessonsOfDay) {
  if (!day.sign_statistic_desc) return '';
  const total = day.should_sign_count ?? 0;
  const parts = [
    ...marks.map((chinese) => {
      // The key completes the field's name: ask_for_leave reads all_ask_for_leave_tag_count.
      const { key, english } = MARKS[chinese];
      return { count: day[`all_${key}_tag_count`], chinese, english };
    }),
    { count: day.all_no_tag_count, chinese: '未标记', english: 'Untagged' },
  ].filter(({ count }) => count);

  if (LANGUAGE_IS_EN) {
    const told = parts.map(({ count, english }) => `,${count} ${english}`).join('');
    return `${total} Total${told || ',Full attendance🌞'}`;
  }
  // Counts of zero are gone by now. A total of 12 with 2 on leave gives 共12人次，请假2.
  const told = parts.map(({ count, chinese }) => `，${chinese}${count}`).join('');
  return `共${total}人次${told || '，全部出勤🌞'}`;
}
