/*
 * Shows the students removed from one lesson and lets each be put back. The loaded reply goes to
 * Roster, which draws a row per student; the chip on a row calls restore, which cancels the
 * removal on the server and then loads the list anew.
 */
import { Page } from '../../app/Page';
import { ActionChip } from '../../common/controls/ActionChip';
import { drawEach } from '../../common/list/drawEach';
import { useLoad } from '../../common/load/useLoad';
import {
  getLessonRemoveStudentFromLessonList,
  lessonRemoveStudentCancel,
} from '../LessonApi/roster';
import { Roster } from './Roster';
import { RosterRow } from './RosterRow';

/** Who was taken off a lesson's roll call, and can be put back. */
export default function LessonRemoveStudentList({ lesson_id = 0 }: { lesson_id?: number }) {
  const reply = useLoad((loading) => getLessonRemoveStudentFromLessonList({ lesson_id }, loading));

  async function restore(student_id: number) {
    await lessonRemoveStudentCancel({ lesson_id, student_id });
    // Comes after the awaited cancellation, so the new list is read once the removal is gone; a
    // failed request skips it.
    reply.reload();
  }
  return (
    <Page>
      <Roster
        reply={reply}
        empty="暂无被移除的学员"
        rows={({ students = [] }) =>
          drawEach(students, ({ student, desc, note, read_only }) => (
            <RosterRow
              student={student}
              notes={[...(desc ? [desc] : []), ...(note ? [`备注：${note}`] : [])]}
              right={
                !read_only &&
                !!student.id && <ActionChip title="恢复" onPress={() => restore(student.id)} />
              }
            />
          ))
        }
      />
    </Page>
  );
}
