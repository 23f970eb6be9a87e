/*
 * Lists the org's students and hands back either one, on the first tap, or several, gathered tap
 * by tap and confirmed in the bottom bar. `is_multiple` decides which: the marks on rows and the
 * bar exist only then. Both ways call the caller's callback first and leave the page after it.
 */
import { useMemo } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useChosen } from '../../common/sheet/useChosen';
import { StudentLetterList } from '../list/StudentLetterList';
import { StudentChoice } from '../list/StudentLine';
import { useOrgStudents } from '../list/useOrgStudents';
import type { Student } from '../Student';
import { getOrgStudentIds } from '../StudentApi/lists';
import { SelectStudentBottomView } from './SelectStudentBottomView';

interface Props {
  is_multiple?: boolean;
  /** Nobody is a choice, too. */
  is_select_empty?: boolean;
  /** Those chosen before. */
  students?: Partial<Student>[];
  /** Gets the one student, or else all of them: those given as they were. */
  selectStudent?: (student: Student) => void;
  selectStudents?: (students: Partial<Student>[]) => void;
}

/** Picks one of the org's students, or several. */
export default function SelectStudentList({
  is_multiple,
  is_select_empty,
  students,
  selectStudent,
  selectStudents,
}: Props) {
  const goBack = useGoBack();
  const list = useOrgStudents(() => getOrgStudentIds());
  const { chosen, toggle } = useChosen<Partial<Student>>(students);
  // Memoized so that the context value changes only with the selection, not on each render of the
  // page.
  const choice = useMemo(() => {
    const ids = new Set(chosen.map(({ id }) => id));
    return { markOf: (id: number) => (ids.has(id) ? 'chosen' : 'free') } as const;
  }, [chosen]);

  function press(student: Student, done: () => void) {
    done();
    // A newly tapped student is kept as id and name alone: with `[{ id: 1 }]` given, tapping
    // student 2 makes `[{ id: 1 }, { id: 2, name }]`.
    if (is_multiple) return toggle({ id: student.id, name: student.name });
    selectStudent?.(student);
    goBack();
  }

  // The cast to `Student[]` leans on `hideStudentAvatar`: the bar then reads only the length, and
  // never opens the sheet that would need the missing fields.
  return (
    <Page>
      <StudentChoice value={is_multiple ? choice : undefined}>
        <StudentLetterList list={list} allCampuses empty="暂无学员" onPress={press}>
          {is_multiple && (
            <SelectStudentBottomView
              selected_list={chosen as Student[]}
              is_select_empty={is_select_empty}
              hideStudentAvatar
              confirmSelect={() => {
                selectStudents?.(chosen);
                goBack();
              }}
            />
          )}
        </StudentLetterList>
      </StudentChoice>
    </Page>
  );
}
