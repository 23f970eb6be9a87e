import { type Ref, useContext, useImperativeHandle, useState } from 'react';
import { Tabs } from '../../common/controls/Tabs';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import type { Student } from '../Student';
import { getStudentSearch, type StudentSearch as Params } from '../StudentApi/lists';
import { findStudents } from '../StudentDatabaseUtils/findStudents';
import { StudentChoice, StudentLine } from './StudentLine';
import type { ForWhat } from './useOrgStudents';

export interface StudentSearchHandle {
  show: () => void;
}
interface Props extends ForWhat {
  placeholder: string;
  /** Sent with every search. */
  params?: Pick<Params, 'class_id' | 'lesson_id' | 'exclude_student_id'>;
  /** It can look in other campuses, too. */
  allCampuses?: boolean;
  /** Without those whose own page is closed to the user. */
  onlyOpen?: boolean;
  /** `done` closes the search. */
  onPress: (student: Student, done: () => void) => void;
  ref?: Ref<StudentSearchHandle>;
}

const SCOPES = [
  { id: 0, name: '当前校区' },
  { id: 1, name: '所有校区' },
] as const;

const idOf = ({ id }: Student) => id;

/** Where a student's name begins in a row, after a check or without. */
export const AFTER_CHECK = 104;
export const useTextAt = () => (useContext(StudentChoice) ? AFTER_CHECK : 72);

/**
 * The search over a page with students: at every letter it shows whom the local copy knows, then what
 * the server finds. It stands apart from the page, which isn't drawn again while somebody types.
 */
export function StudentSearch({
  placeholder,
  params,
  allCampuses,
  reads,
  onlyOpen,
  onPress,
  ref,
}: Props) {
  const [search_all, setScope] = useState<0 | 1>(0);
  const search = useSearch(
    async (kw, paging) => {
      if (!kw) return [];
      const scope = allCampuses && { search_all };
      return (await getStudentSearch({ kw, ...paging, ...params, ...scope })).students ?? [];
    },
    {
      paged: true,
      known: findStudents,
      keeps: ({ id, read_only, followed_by }) =>
        id !== params?.exclude_student_id && (!!reads || !read_only) && !(onlyOpen && followed_by),
    },
  );
  useImperativeHandle(ref, () => ({ show: search.show }));

  return (
    <CommonSearchView
      {...search}
      placeholder={placeholder}
      closeBtnText="关闭"
      additionalView={
        allCampuses && (
          <Tabs
            tabs={SCOPES}
            chosen={search_all}
            onChange={(scope) => {
              setScope(scope);
              search.again();
            }}
          />
        )
      }
      row={StudentLine}
      id={idOf}
      textAt={useTextAt()}
      staysOpen
      open={(student) => onPress(student, search.close)}
    />
  );
}
