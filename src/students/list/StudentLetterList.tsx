import Users from 'lucide-react-native/icons/users';
import { type ReactNode, useContext, useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { Picture } from '../../app/Picture';
import { useStable } from '../../app/useStable';
import { Tabs } from '../../common/controls/Tabs';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { Loaded } from '../../common/load/Loaded';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import type { FilterSection } from '../filters/FilterSection';
import { StudentFilterHeaderView } from '../filters/StudentFilterHeaderView';
import type { Student } from '../Student';
import { getStudentSearch, type StudentSearch } from '../StudentApi/lists';
import { findStudents } from '../StudentDatabaseUtils/findStudents';
import { StudentChoice, StudentLine } from './StudentLine';
import { StudentRow } from './StudentRow';
import type { OrgStudents } from './useOrgStudents';

interface Props {
  list: OrgStudents;
  /** What it can be narrowed by. */
  sections?: FilterSection[];
  /** Sent with every search. */
  searchParams?: Pick<StudentSearch, 'class_id' | 'lesson_id'>;
  /** The search can look in other campuses, too. */
  allCampuses?: boolean;
  empty?: string;
  /** `done` closes the search, if the student was found there. */
  onPress: (student: Student, done: () => void) => void;
  /** Stands under the list. */
  children?: ReactNode;
}

const SCOPES = [
  { id: 0, name: '当前校区' },
  { id: 1, name: '所有校区' },
] as const;

const idOf = ({ id }: Student) => id;
const nothing = () => {};

/**
 * The org's students under their letters, as `useOrgStudents` brings them, with search and filters.
 * In a `StudentChoice` each has a check.
 */
export function StudentLetterList({
  list,
  sections,
  searchParams,
  allCampuses,
  empty = '没有满足条件的学员',
  onPress,
  children,
}: Props) {
  const [search_all, setScope] = useState<0 | 1>(0);
  const search = useSearch(
    async (kw, paging) => {
      const scope = allCampuses && { search_all };
      const { students = [] } = await getStudentSearch({
        kw,
        ...paging,
        ...searchParams,
        ...scope,
      });
      return students;
    },
    { paged: true, known: findStudents },
  );
  const press = useStable((student: Student) => onPress(student, nothing));
  const textAt = useContext(StudentChoice) ? 104 : 72;

  return (
    <Loaded {...list}>
      {({ students, letters, filters }) => (
        <>
          <StudentFilterHeaderView
            filters={filters}
            filter_options={sections}
            clickSearchBtn={search.show}
            didUpdateFilters={list.applyFilters}
          />
          <CommonLetterList
            dataSource={students}
            letters={letters}
            renderHeaderItem={(letter) => <LetterHeader letter={letter} overCards />}
            renderItem={({ item, index }) => (
              <StudentRow
                student={item}
                first={typeof students[index - 1] !== 'object'}
                last={typeof students[index + 1] !== 'object'}
                textAt={textAt}
                onPress={press}
              />
            )}
            listEmptyComponent={<Picture icon={Users} text={empty} />}
          />
          {children}
          <CommonSearchView
            {...search}
            placeholder={LocalizedString('搜索学员')}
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
            textAt={textAt}
            staysOpen
            open={(student) => onPress(student, search.close)}
          />
        </>
      )}
    </Loaded>
  );
}
