/*
 * Draws the students that an OrgStudents list brings, grouped by letter, between a filter header
 * and a search. Filters chosen in the header go back to list.applyFilters, and the rows change
 * when the list brings new data. The search is opened through a ref and asks for its results
 * itself. A press in the list and one in the search both reach the caller's onPress, with a
 * different `done` for each.
 */
import Users from 'lucide-react-native/icons/users';
import { type ReactNode, useRef } from 'react';
import { Picture } from '../../app/Picture';
import { useStable } from '../../app/useStable';
import { CommonLetterList } from '../../common/list/CommonLetterList';
import { LetterHeader } from '../../common/list/LetterHeader';
import { placeIn } from '../../common/list/LetterRow';
import { Loaded } from '../../common/load/Loaded';
import { StudentFilterHeaderView } from '../filters/StudentFilterHeaderView';
import type { FilterOptions } from '../filters/StudentFilterSection';
import type { Student } from '../Student';
import type { StudentSearch as SearchParams } from '../StudentApi/lists';
import { StudentRow } from './StudentRow';
import { StudentSearch, type StudentSearchHandle, useTextAt } from './StudentSearch';
import type { OrgStudents } from './useOrgStudents';

interface Props {
  /**
   * Its `reads` is also handed to the search, so that rows and search results treat read-only
   * students alike.
   */
  list: OrgStudents;
  /** What it can be narrowed by. */
  sections?: FilterOptions;
  /** Sent with every search. */
  searchParams?: Pick<SearchParams, 'class_id' | 'lesson_id'>;
  /** The search can look in other campuses, too. */
  allCampuses?: boolean;
  empty?: string;
  /** `done` closes the search, if the student was found there. */
  onPress: (student: Student, done: () => void) => void;
  /** Stands under the list. */
  children?: ReactNode;
}

/**
 * Serves as `done` for a press in the list itself, where there is no search to close.
 */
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
  // Filled by StudentSearch, which is mounted only inside Loaded, so it is null before there is
  // data.
  const search = useRef<StudentSearchHandle>(null);
  // StudentRow is memoised, and a handler that was new at each render would make every row draw
  // again.
  const press = useStable((student: Student) => onPress(student, nothing));
  // Read once for all rows: 104 inside a StudentChoice, where a check comes first, and 72 outside
  // one.
  const textAt = useTextAt();

  return (
    <Loaded {...list}>
      {({ students, letters, filters }) => (
        <>
          <StudentFilterHeaderView
            filters={filters}
            filter_options={sections}
            clickSearchBtn={() => search.current?.show()}
            didUpdateFilters={list.applyFilters}
          />
          <CommonLetterList
            dataSource={students}
            letters={letters}
            renderHeaderItem={(letter) => <LetterHeader letter={letter} overCards />}
            renderItem={({ item, index }) => (
              <StudentRow
                student={item}
                {...placeIn(students, index)}
                textAt={textAt}
                onPress={press}
              />
            )}
            listEmptyComponent={<Picture icon={Users} text={empty} />}
          />
          {children}
          <StudentSearch
            ref={search}
            placeholder="搜索学员"
            params={searchParams}
            reads={list.reads}
            allCampuses={allCampuses}
            onPress={onPress}
          />
        </>
      )}
    </Loaded>
  );
}
