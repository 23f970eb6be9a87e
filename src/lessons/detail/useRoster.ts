import { useMemo, useState } from 'react';
import { useStable } from '../../app/useStable';
import { useLoad } from '../../common/load/useLoad';
import { useSearch } from '../../common/search/useSearch';
import { getLessonDetail, getSearchLessonStudent } from '../LessonApi/detail';
import { add, type Edit, inOrder, type RosterStudent } from './roster';

export type Roster = ReturnType<typeof useRoster>;

const MINUTE = 60_000;

/** A lesson with its roll call, kept fresh while the page is in front, and the search in it. */
export function useRoster(lesson_id: number) {
  const search = useSearch(async (kw) => {
    const { students = [] } = await getSearchLessonStudent({ lesson_id, kw });
    edit(add(students));
    return students;
  });
  const { change, ...loaded } = useLoad(
    (loading) => {
      search.close();
      return getLessonDetail({ id: lesson_id }, loading);
    },
    { again: true, every: MINUTE },
  );
  const edit = useStable((fresh: Edit) =>
    change(({ lesson, ...detail }) => ({
      ...detail,
      lesson: { ...lesson, students: fresh(lesson.students ?? []) },
    })),
  );

  const [busy, setBusy] = useState<number[]>([]);
  /** Keeps a student's row busy until something has been done with them, or has failed. */
  async function during(id: number, action: () => Promise<void>) {
    setBusy((ids) => [...ids, id]);
    try {
      await action();
    } finally {
      setBusy((ids) => ids.filter((one) => one !== id));
    }
  }

  const rows = loaded.data?.lesson.students;
  const students = useMemo(
    () =>
      inOrder(rows ?? []).map(
        (one): RosterStudent => (busy.includes(one.id) ? { ...one, busy: true } : one),
      ),
    [rows, busy],
  );
  /** The search names students; their rows are those of the roll call. */
  const found = useMemo(
    () => search.found?.flatMap(({ id }) => students.find((one) => one.id === id) ?? []),
    [search.found, students],
  );
  return { ...loaded, students, edit, during, search: { ...search, found } };
}
