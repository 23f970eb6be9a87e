/*
 * Lists trial records page by page from whichever request the parent passes as `load`.
 * `usePagedList` is told how to load, identify and open a record, and its result goes straight
 * into `PagedList`.
 */
import { useNavigation } from '@react-navigation/native';
import type { Loading, Paging } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { TrialLessonRecord } from '../../org/OrgApi/trials';
import { TrailLessonListCell } from './TrailLessonListCell';

interface Props {
  load: (paging: Paging, loading: Loading) => Promise<TrialLessonRecord[] | undefined>;
  /** How many rows a page has. */
  size?: number;
}

/**
 * True if either id is missing, since the page that a row opens is addressed by both.
 */
const isOff = ({ lesson, student }: TrialLessonRecord) => !lesson?.id || !student?.id;

/** Students who try lessons. Each row leads to what became of it. */
export function Trials({ load, size }: Props) {
  const navigation = useNavigation();
  const list = usePagedList({
    // A reply without records becomes an empty list, so the hook gets an array either way.
    load: async (paging, loading) => (await load(paging, loading)) ?? [],
    rows: (records) => records,
    // Neither id is enough alone: a student may try several lessons, and a lesson may have several
    // students. The space keeps pairs apart, as lesson 1 with student 23 would otherwise read like
    // lesson 12 with student 3.
    id: ({ lesson, student }) => `${lesson?.id} ${student?.id}`,
    open: ({ lesson, student }) =>
      jumpPage(navigation, 'student_sign_detail', {
        lesson_id: lesson?.id,
        student_id: student?.id,
      }),
    size,
  });
  return <PagedList {...list} apart row={TrailLessonListCell} isOff={isOff} empty="暂无数据" />;
}
