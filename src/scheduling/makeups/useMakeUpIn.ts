import { useJoinLesson } from '../../lessons/conflicts/useJoinLesson';
import { type MakeupStudent, requestAddMakeup } from '../../lessons/LessonApi/makeups';

/** Whoever missed a single lesson isn't in it when they make it up. */
const missing = ({ student_id, lesson_ids }: MakeupStudent) => ({
  student_id,
  leaves: lesson_ids.length === 1 ? lesson_ids[0] : undefined,
});

/** Lets students make up in a lesson that is there already. Resolves with whether they are in. */
export function useMakeUpIn() {
  const joinLesson = useJoinLesson();
  return (lesson_id: number, students: MakeupStudent[]) =>
    joinLesson(lesson_id, students.map(missing), (adding) =>
      requestAddMakeup({ ...adding, students }),
    );
}
