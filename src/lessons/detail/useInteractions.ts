/*
 * Builds the handler that opens a sheet of extra work for one lesson and runs the entry picked
 * there. Each render makes a table from entry to action out of the loaded reply, and the handler
 * looks the picked entry up in it. Homework goes through its own hook, while the other three open
 * a page that is given the lesson's id.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { operationsOf } from '../../common/sheet/operationsOf';
import { useAddAssignment } from '../../homework/useAddAssignment';
import { lessonTitle } from '../Lesson';
import type { Interaction, LessonReply } from '../LessonApi/detail';
import { INTERACTIONS, LessonDetailInteractiveModal } from './LessonDetailInteractiveModal';
import { countSigned } from './roster';

/** Reviews, works, homework and scores: asks which, and opens its page. */
export function useInteractions({ lesson, view_config, interactive_menu }: LessonReply) {
  const navigation = useNavigation();
  const openModal = useModal();
  const { id: lesson_id, start_time, end_time, students = [] } = lesson;

  const { id, name } = lesson.class;
  const addAssignment = useAddAssignment(
    { lesson: { id: lesson_id, start_time, end_time, class: { id, name } } },
    view_config?.can_add_practice,
  );

  // The roll call is counted when the entry is picked, but in the students of the render that made
  // the handler. With 0 signed the refusal is toasted and no page opens; 1 is enough.
  const afterSign = (refusal: string, open: () => void) => () =>
    countSigned(students) ? open() : toast(refusal);

  // The Record type makes the compiler demand an action for every Interaction, so a new kind can't
  // be forgotten here.
  const then: Record<Interaction, () => unknown> = {
    add_assignments: addAssignment,
    add_teacher_review: afterSign('学员签到后才能点评学员', () =>
      jumpPage(navigation, 'review_student_list', { lesson_id }),
    ),
    add_student_works: afterSign('学员签到后才能上传作品', () =>
      jumpPage(navigation, 'add_edit_teacher_review_and_student_works', {
        lesson_id,
        type: 'student_works',
      }),
    ),
    add_transcripts: afterSign('学员签到后才能记录成绩', () =>
      jumpPage(navigation, 'batch_student_score_upload', {
        lesson_id,
        title: lesson.topic || lessonTitle(lesson),
      }),
    ),
  };

  return async () => {
    const operations = operationsOf(interactive_menu, INTERACTIONS);
    // An empty sheet would offer nothing to pick, so none is opened.
    if (!operations.length) return;
    const picked = await openModal(LessonDetailInteractiveModal, { operations });
    if (picked) then[picked]();
  };
}
