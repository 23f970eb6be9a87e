import { useNavigation } from '@react-navigation/native';
import { pick } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import type { Gone } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { getClassLessonsByMonth, refreshClassLessonInfo } from '../../classes/ClassLessonApi';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useCursorMonths } from '../../common/list/usePagedList';
import type { Lesson } from '../../lessons/Lesson';

/** What can change for a lesson and all later ones at once. */
const planOf = (lesson: Lesson) =>
  pick(lesson, ['end_time', 'teacher_name', 'classroom', 'support_card_categories']);

/** The lessons of a class by month, from the month that is its query. */
export function useClassLessons(class_id: number) {
  const navigation = useNavigation();

  /** One that has moved or gone changes the numbers of others; its plan may have become theirs. */
  async function refresh(lesson_id: number): Promise<Lesson | Gone> {
    const fresh = await refreshClassLessonInfo({ lesson_id });
    const old = list.groups.flatMap((month) => month.list).find(({ id }) => id === lesson_id);
    if (!old) return fresh;
    const isThere =
      'id' in fresh && fresh.start_time === old.start_time && fresh.suspended === old.suspended;
    if (!isThere) list.reload('', false);
    else if (!isEqual(planOf(fresh), planOf(old))) list.reload(list.query, false);
    return fresh;
  }
  const list = useCursorMonths({
    query: '',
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
    refresh,
  });
  return list;
}
