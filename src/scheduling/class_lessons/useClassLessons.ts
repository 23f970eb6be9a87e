/*
 * Loads the lessons of a class page by page, grouped by month, and opens a lesson when its row is
 * tapped. useCursorMonths keeps the cursor and the chosen month and hands both to load for each
 * page.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { getClassLessonsByMonth } from '../../classes/ClassLessonApi';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useCursorMonths } from '../../common/list/usePagedList';
import type { Lesson } from '../../lessons/Lesson';

/** The lessons of a class by month, from the month that is its query. */
export function useClassLessons(class_id: number) {
  const navigation = useNavigation();

  return useCursorMonths({
    query: '',
    // An empty month is left out of the request altogether. Each period gets its month again as
    // "YYYY-MM" text in period_str, and a reply without periods counts as an empty list.
    load: async (paging, loading, month) => {
      const params = { class_id, ...paging, ...(month && { month }) };
      const { periods = [], ...reply } = await getClassLessonsByMonth(params, loading);
      const months = periods.map((one) => ({
        ...one,
        period_str: dayjs(one.month).format('YYYY-MM'),
      }));
      return { ...reply, periods: months };
    },
    id: (lesson: Lesson) => lesson.id,
    open: ({ id: lesson_id }) =>
      jumpPage(navigation, 'lesson_detail', { lesson_id, is_from_class_detail: true }),
  });
}
