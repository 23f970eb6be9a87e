import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import type { LessonsOfDay } from '../LessonApi/timetable';

/** How the roll call of a day stands; empty when there is nothing to sum up. */
export function summaryLine(day: LessonsOfDay) {
  if (!day.sign_statistic_desc) return '';
  const total = day.should_sign_count ?? 0;
  const parts = [
    { count: day.all_ask_for_leave_tag_count, chinese: '请假', english: 'Ask For Leave' },
    { count: day.all_absent_tag_count, chinese: '旷课', english: 'Absent' },
    { count: day.all_no_tag_count, chinese: '未标记', english: 'Untagged' },
  ].filter(({ count }) => count);

  if (LANGUAGE_IS_EN) {
    const told = parts.map(({ count, english }) => `,${count} ${english}`).join('');
    return `${total} Total${told || ',Full attendance🌞'}`;
  }
  const told = parts.map(({ count, chinese }) => `，${chinese}${count}`).join('');
  return `共${total}人次${told || '，全部出勤🌞'}`;
}
