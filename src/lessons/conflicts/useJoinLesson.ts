import { type Adding, type AddReply, requestLessonsAddStudentConfilict } from '../LessonApi/adding';
import { useJoining } from './useJoining';

interface Joining {
  student_id: number;
  /** A lesson that the student is not in then: it is in nobody's way. */
  leaves?: number;
}

/**
 * Lets students join a lesson, after all that can be asked before. Resolves with whether they are in:
 *
 *   const joined = await joinLesson(lesson.id, [{ student_id }], (adding) =>
 *     requestAddMakeup({ students, ...adding }),
 *   );
 */
export function useJoinLesson() {
  const { accepts, add } = useJoining();

  return async (
    lesson_id: number,
    students: Joining[],
    send: (adding: Adding) => Promise<AddReply>,
  ) => {
    const checks = [...Map.groupBy(students, ({ leaves }) => leaves)].map(
      ([exclude_lesson_id, group]) => {
        const student_ids = group.map(({ student_id }) => student_id);
        return requestLessonsAddStudentConfilict({ lesson_id, student_ids, exclude_lesson_id });
      },
    );
    const conflicts = (await Promise.all(checks)).flatMap((reply) => reply.conflicts ?? []);
    if (!(await accepts({ conflicts }))) return false;
    return !!(await add((more) => send({ lesson_id, confirm_add: false, ...more })));
  };
}
