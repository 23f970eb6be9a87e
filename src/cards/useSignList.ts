/*
 * Joins a request that the caller supplies to the shared paged list, 40 rows at a time, and makes
 * each row open the student's attendance. Which card the lessons concern is up to `load`.
 */
import { useNavigation } from '@react-navigation/native';
import type { Loading, Paging } from '../app/api';
import { jumpPage } from '../app/navigation';
import { usePagedList } from '../common/list/usePagedList';
import type { CardSignRecord } from './CardSignRecord';

type Load = (paging: Paging, loading: Loading) => Promise<{ signs?: CardSignRecord[] }>;

/** Lessons that concern a card, page by page. Each opens how the student attended. */
export function useSignList(load: Load) {
  const navigation = useNavigation();
  return usePagedList({
    load,
    rows: ({ signs }) => signs ?? [],
    // Rows are told apart by lesson, so a lesson should occur only once in a list.
    id: ({ lesson }) => lesson.id,
    open: ({ lesson, student_id }) =>
      jumpPage(navigation, 'student_sign_detail', { lesson_id: lesson.id, student_id }),
    size: 40,
  });
}
