/*
 * Shows the students of one lesson who attend a lesson of another class instead, with the name of
 * that class under each. The loaded reply goes through Roster to the rows, and a tap on a row
 * leads to the student's sign detail.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { drawEach } from '../../common/list/drawEach';
import { useLoad } from '../../common/load/useLoad';
import { getLessonTempShiftStudentFromLessonList } from '../LessonApi/roster';
import { Roster } from './Roster';
import { RosterRow } from './RosterRow';

/** Who is in a lesson of another class for once. */
export default function LessonTempShiftStudentList({ lesson_id = 0 }: { lesson_id?: number }) {
  // The detail is opened with the id of origin_lesson, while the note under the name comes from
  // lesson, the one they were moved to.
  const navigation = useNavigation();
  const reply = useLoad((loading) =>
    getLessonTempShiftStudentFromLessonList({ lesson_id }, loading),
  );
  return (
    <Page>
      <Roster
        reply={reply}
        empty="暂无临时调走学员"
        rows={({ students = [] }) =>
          drawEach(students, ({ student, lesson, origin_lesson }) => (
            <RosterRow
              student={student}
              notes={[`调至「${lesson.class_name}」`]}
              onPress={() =>
                jumpPage(navigation, 'student_sign_detail', {
                  lesson_id: origin_lesson.id,
                  student_id: student.id,
                })
              }
            />
          ))
        }
      />
    </Page>
  );
}
