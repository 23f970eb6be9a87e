/*
 * Loads the students of a lesson and lets the user tick those a work belongs to. The choice goes
 * straight from FewStudents to the callback of the opener.
 */
import { compact } from 'es-toolkit';
import { Page } from '../../app/Page';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { FewStudents } from '../../students/choose/FewStudents';
import type { NamedStudent } from '../../students/Student';
import { requestStudentWorksStudentList } from '../TeacherReviewAndStudentWorksApi';

interface Props {
  lesson_id?: number;
  /** Those chosen so far. */
  selectStudents?: NamedStudent[];
  selectStudentFinish?: (students: NamedStudent[]) => void;
}

/** Chooses whose work it is, among the students of its lesson. */
export default function SelectOwnerStudentList({
  lesson_id = 0,
  selectStudents,
  selectStudentFinish,
}: Props) {
  const reply = useLoad((loading) => requestStudentWorksStudentList({ lesson_id }, loading));
  // The reply groups the students in an object. The groups are joined into one list and empty
  // entries dropped: { a: [x, null], b: [y] } becomes [x, y].
  return (
    <Page>
      <Loaded {...reply}>
        {({ students = {} }) => (
          <FewStudents
            students={compact(Object.values(students).flat())}
            selected={selectStudents}
            onDone={selectStudentFinish}
          />
        )}
      </Loaded>
    </Page>
  );
}
