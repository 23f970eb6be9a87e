import { useEffect, useMemo, useRef, useState } from 'react';
import { QUIETLY } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { useStable } from '../../app/useStable';
import { useLoad } from '../../common/load/useLoad';
import { useSearch } from '../../common/search/useSearch';
import { getLessonDetail, getSearchLessonStudent } from '../LessonApi/detail';
import type { LessonStudent } from '../LessonStudent';
import { type Edit, inOrder, type RosterStudent } from './roster';

export type EditedRoster = ReturnType<typeof useRoster>;

const MINUTE = 60_000;

/** A lesson with its roll call, kept fresh while the page is in front, and the search in it. */
export function useRoster(lesson_id: number) {
  const search = useSearch(
    async (kw) => (await getSearchLessonStudent({ lesson_id, kw })).students ?? [],
  );
  const { change, ...loaded } = useLoad((loading) => getLessonDetail({ id: lesson_id }, loading), {
    of: 'lesson.class',
    every: MINUTE,
  });
  const { type } = loaded.data?.lesson ?? {};
  const isForGuests = useRef(false);
  const goBack = useStable(useGoBack());
  useEffect(() => {
    if (!type && isForGuests.current) goBack(); // it has ended with the last of them
    isForGuests.current = type === 'trial' || type === 'makeup';
  }, [type, goBack]);
  /** What is done with a student shows on the roll call and in the search. */
  const edit = useStable((fresh: Edit) => {
    search.change(fresh);
    change(({ lesson, ...detail }) => ({
      ...detail,
      lesson: { ...lesson, students: fresh(lesson.students ?? []) },
    }));
  });

  /** What failed may have been done all the same: only the reply was lost. */
  const lookAgain = useStable(() => {
    loaded.reload(undefined, QUIETLY); // why it failed is being told
    if (search.visible) search.again();
  });

  const [busy, setBusy] = useState<number[]>([]);
  /** Keeps a student's row busy until something has been done with them, or has failed. */
  async function during(id: number, action: () => Promise<void>) {
    setBusy((ids) => [...ids, id]);
    try {
      await action();
    } catch (error) {
      lookAgain();
      throw error;
    } finally {
      setBusy((ids) => ids.filter((one) => one !== id));
    }
  }

  const rows = loaded.data?.lesson.students;
  const students = useMemo(() => withBusy(inOrder(rows ?? []), busy), [rows, busy]);
  const found = useMemo(() => search.found && withBusy(search.found, busy), [search.found, busy]);
  return { ...loaded, students, edit, during, search: { ...search, found } };
}

const withBusy = (students: LessonStudent[], busy: number[]) =>
  students.map((one): RosterStudent => (busy.includes(one.id) ? { ...one, busy: true } : one));
