import { useRef } from 'react';
import { type ApiError, type Loading, tellFailure } from '../../app/api';
import { useEvent } from '../../app/events';
import { hideLoading, showLoading } from '../../app/NativeUtils/feedback';
import { type LoadOptions, useLoad } from '../../common/load/useLoad';
import type { Filters } from '../filters/StudentFilterSection';
import { tagsAfter } from '../StudentApi/tags';
import {
  getStudentsWithStudentIds,
  type StudentsUnderLetters,
} from '../StudentDatabaseUtils/getStudentsWithStudentIds';
import { refreshOrgAllStudents } from '../StudentDatabaseUtils/refreshOrgAllStudents';

interface Shown<Reply> extends StudentsUnderLetters {
  /** Those that chose these students. */
  filters: Filters;
  reply: Reply;
}
export interface ForWhat {
  /** To look at them. Otherwise they are chosen for a change, and those whom the user can't change are left out. */
  reads?: boolean;
}
/** What a list of them draws. */
export interface OrgStudents<Reply = unknown> extends ForWhat {
  data?: Shown<Reply>;
  error?: ApiError;
  reload: () => void;
  applyFilters: (filters: Filters) => void;
}

/**
 * Students from the local copy, under letters: the server only says which ones, by the filters in
 * force. Those change together with the rows; after a failure, of which the user is told, the old
 * ones stand. `idsFor` tells nothing itself.
 */
export function useOrgStudents<Reply extends { student_ids?: number[] }>(
  idsFor: (filters: Filters) => Promise<Reply>,
  { reads, ...options }: LoadOptions & ForWhat = {},
) {
  const wanted = useRef<Filters>(undefined);

  async function load(loading: Loading): Promise<Shown<Reply>> {
    const filters = wanted.current ?? list.data?.filters ?? {};
    if (loading) showLoading('加载中...');
    try {
      const [reply] = await Promise.all([idsFor(filters), refreshOrgAllStudents()]);
      return {
        filters,
        reply,
        ...(await getStudentsWithStudentIds(
          reply.student_ids ?? [],
          (one) => !!reads || !one.read_only,
        )),
      };
    } catch (error) {
      tellFailure(error as ApiError);
      throw error;
    } finally {
      if (wanted.current === filters) wanted.current = undefined;
      if (loading) hideLoading();
    }
  }
  const list = useLoad(load, options);

  useEvent('student_tag_changed', (changed) =>
    list.change((data) => {
      const { tags: before = [], ...filters } = data.filters;
      const tags = tagsAfter(before, changed);
      return { ...data, filters: { ...filters, ...(tags.length && { tags }) } };
    }),
  );

  return {
    ...list,
    reads,
    applyFilters(filters: Filters) {
      wanted.current = filters;
      list.reload();
    },
  };
}
