/*
 * Saves a new staffing for a class or for one lesson without undoing what others changed
 * meanwhile. Both ways read the present teachers just before sending and let `sentOf` merge them
 * with the choice.
 */
import { LOADING } from '../../app/api';
import { getClassesSetting, requestUpdateClassTeachers } from '../../classes/ClassSettingApi';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import { askRange } from '../askRange';
import type { Lesson } from '../Lesson';
import { requestUpdateLessonTeachers } from '../LessonApi/changing';
import { getLessonDetail } from '../LessonApi/detail';
import { idsOf, keepTheirStaff, type Staffing, teachingOf } from '../pickers/TeachingRows';
import { useClassDefault } from '../useClassDefault';

interface LessonToChange {
  lesson_id: number;
  lesson_type?: Lesson['type'];
  class_read_only?: boolean;
}

/** Changes who teaches and who assists, from those given to those chosen. Resolves with nothing if the user gave up. */
export function useChangeTeachers() {
  const changeClassDefault = useClassDefault();

  const ofClass = (class_id: number, given: ClassTeacher[], chosen: Staffing) =>
    changeClassDefault([false, true], async (more) => {
      // Read within the callback, so the comparison is with the class as it is when the request is
      // made.
      const { class: now } = await getClassesSetting({ class_id }, LOADING);
      return requestUpdateClassTeachers({
        class_id,
        ...sentOf(chosen, given, now?.teachers),
        ...more,
      });
    });

  async function ofLesson(
    { lesson_id, lesson_type, class_read_only }: LessonToChange,
    given: ClassTeacher[],
    chosen: Staffing,
  ) {
    const range = await askRange(lesson_type, class_read_only);
    if (!range) return;
    // Read after the question, as the answer may take a while and the staffing could change during
    // it.
    const { lesson } = await getLessonDetail({ id: lesson_id }, LOADING);
    // The range goes out as a boolean here: 'after' becomes true and 'current' false.
    await requestUpdateLessonTeachers({
      lesson_id,
      change_lesson: range === 'after',
      ...sentOf(chosen, given, lesson.teachers),
    });
    return true;
  }

  return { ofClass, ofLesson };
}

/**
 * Merges the choice with the present staffing, using `given` to tell which part the user changed.
 * A missing `now` counts as nobody.
 */
function sentOf(chosen: Staffing, given: ClassTeacher[], now: ClassTeacher[] = []) {
  const { teachers, assistants } = keepTheirStaff(chosen, teachingOf(given), teachingOf(now));
  return { main_teacher_ids: idsOf(teachers), assistant_ids: idsOf(assistants) };
}
