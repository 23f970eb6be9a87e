import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { NamedStudent } from '../../students/Student';

interface Place {
  lesson_id: number;
  student_id: number;
}
/** Takes a guest off the roll call: a temporary, trial or make-up student. */
export const requestRemoveLessonStudent = (params: Place) =>
  post('/lesson/remove_student.json', params, LOADING);
export const requestLessonCancelAppointment = (params: Place) =>
  post('/lessons/cancel_appointment.json', params, LOADING);

/** Takes a member of the class off the roll call of this lesson, for a reason. */
export const lessonRemoveStudentFromLesson = (params: Place & { note: string }) =>
  post('/lesson/remove_student/from_lesson.json', params, LOADING);
/** Whoever came here for once goes back to the lesson of the own class. */
export const lessonRemoveTempShiftStudent = (params: Place) =>
  post('/lesson/remove_temp_shift_student.json', params, LOADING);
/** The same, from the lesson that the student has left for once. */
export const tempShiftRemoveForSign = (params: Place) =>
  post('/temp_shift/remove_for_sign.json', params, LOADING);

export const getLessonRemoveStudentFromLessonList = (
  params: { lesson_id: number },
  loading?: Loading,
) =>
  get<{ students?: ({ student: NamedStudent; desc?: string; note?: string } & ReadOnly)[] }>(
    '/lesson/remove_student/from_lesson/list',
    params,
    loading,
  );
/** Puts a removed student back. */
export const lessonRemoveStudentCancel = (params: Place) =>
  post('/lesson/remove_student/cancel.json', params, LOADING);

/** Who joins the class only after this lesson, and when. */
export interface WillJoin extends ReadOnly {
  student: NamedStudent;
  /** Unix seconds. */
  action_time?: number;
}
export const getLessonWillJoinStudentFromLessonList = (
  params: { lesson_id: number },
  loading?: Loading,
) => get<{ list?: WillJoin[] }>('/lessons/will_join_students', params, loading);
/** Lets them join from this lesson on. */
export const lessonJoinStudent = (params: { lesson_id: number; student_ids: number[] }) =>
  post('/lessons/bring_students.json', params, LOADING);

/** Who is in another lesson for once. */
export const getLessonTempShiftStudentFromLessonList = (
  params: { lesson_id: number },
  loading?: Loading,
) =>
  get<{
    students?: {
      student: NamedStudent;
      /** The lesson that they are in. */
      lesson: { class_name: string };
      origin_lesson: { id: number };
    }[];
  }>('/lesson/temp_shift/student_list', params, loading);
