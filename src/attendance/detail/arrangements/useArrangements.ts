/*
 * Gives the arrangement cards their actions: opening or choosing lessons, and undoing an
 * arrangement. The undoing handlers come from two factories that ask, send the same `place`, and
 * then either reload or go back. Declining the question ends a handler before anything is sent.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../../app/NativeUtils/feedback';
import { jumpPage, useGoBack, useLeaveWithAbove } from '../../../app/navigation';
import { ask } from '../../../common/ask';
import { chooseAction } from '../../../common/choose';
import { makeupsRemoveForSign } from '../../../lessons/LessonApi/makeups';
import {
  lessonRemoveTempShiftStudent,
  requestLessonCancelAppointment,
  requestRemoveLessonStudent,
  tempShiftRemoveForSign,
} from '../../../lessons/LessonApi/roster';
import type { SignLesson } from '../../SignDetail';
import type { Subject } from '../Subject';

export type Arrangements = ReturnType<typeof useArrangements>;

/** In which lesson a student is instead of this one, and how they leave it. */
export function useArrangements({ lesson_id, student_id }: Subject, reload: () => void) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const leave = useLeaveWithAbove();
  const place = { lesson_id, student_id };

  // For arrangements whose end leaves this page useful: it stays and reloads. A rejected `send`
  // never reaches `reload`.
  const cancel = (question: string, send: (params: typeof place) => Promise<void>) => async () => {
    if (!(await ask(question))) return;
    await send(place);
    reload();
  };
  // Here the page is left after sending, as the student is no longer in the lesson it shows.
  const takeOut = (send: (params: typeof place) => Promise<void>) => async () => {
    if (!(await ask('是否将此学员退出当前课节？'))) return;
    await send(place);
    goBack();
  };

  return {
    // A lesson with an `org_name` is not opened; the toast asks the user to switch to that campus
    // first.
    openLesson({ id, org_name }: SignLesson) {
      if (org_name) toast('请切换到该校区访问');
      else jumpPage(navigation, 'lesson_detail', { lesson_id: id });
    },
    // Both pages take a list of students with the lessons they missed; here it is one student with
    // this one lesson.
    makeUp() {
      const students = [{ student_id, lesson_ids: [lesson_id] }];
      return chooseAction({
        跟班补课: () => jumpPage(navigation, 'select_lesson', { students, type: 'make_up_lesson' }),
        单独补课: () => jumpPage(navigation, 'add_makeup_lesson', { students }),
      });
    },
    shift: () =>
      jumpPage(navigation, 'select_lesson', {
        student_id,
        origin_lesson_id: lesson_id,
        type: 'temp_shift_lesson',
      }),
    // Nothing is removed yet: the next page gets `leave` as a callback.
    remove: () =>
      jumpPage(navigation, 'student_sign_remove_student_note', {
        ...place,
        removeStudentSuccessAndGoBack: leave,
      }),

    cancelMakeup: cancel('确定要取消此节课的补课安排？', makeupsRemoveForSign),
    cancelShift: cancel('确认要取消本次临时调课？', tempShiftRemoveForSign),
    takeOutGuest: takeOut(requestRemoveLessonStudent),
    takeOutBooking: takeOut(requestLessonCancelAppointment),
    takeOutShifted: takeOut(lessonRemoveTempShiftStudent),
  };
}
