import { get, LOADING, lookUp, post } from '../../app/api';
import type { LessonConflict } from '../LessonConflict';

/** An addition that the server wants confirmed; nothing is done before `confirm_add`. */
export interface AddReply {
  need_more_info?: { title?: string; content?: string };
}
export interface Adding {
  lesson_id: number;
  confirm_add: boolean;
}
/** Comes from a face scan, which then belongs to the lesson. */
interface Scanned {
  face_scan_record_id?: number;
}

export const requestLessonsAddStudentConfilict = (params: {
  lesson_id: number;
  student_ids: number[];
  /** The lesson that the students leave. */
  exclude_lesson_id?: number;
}) =>
  lookUp<{ conflicts?: LessonConflict[] }>(
    '/lessons/add_students/check_lesson_conflict.json',
    params,
    LOADING,
  );

/** Students for this lesson only, by the class whose card pays. */
export const requestLessonAddTempStudent = (
  params: Adding & Scanned & { students: { student_id: number; class_id?: number }[] },
) => post<AddReply>('/lesson/v2/add_temp_student.json', params, LOADING);
export const requestLessonAddTempStudentByCard = (
  params: Adding & Scanned & { student_card_ids: number[] },
) => post<AddReply>('/lesson/add_temp_student/by_card.json', params, LOADING);
export const requestLessonAddAppointmentStudent = (
  params: Adding & { student_card_ids: number[] },
) => post<AddReply>('/lessons/v2/add_appointment.json', params, LOADING);

/** Students who come here for once instead of to a lesson of their own class. */
export const requestLessonAddTempShiftStudent = (
  params: Adding & {
    students: { student_id: number; class_id?: number; origin_lesson_id?: number }[];
  },
) => post<AddReply>('/lesson/v2/add_temp_shift_student.json', params, LOADING);
export const requestAddTempShift = (
  params: Adding & Scanned & { student_id: number; origin_lesson_id: number },
) => post<AddReply>('/temp_shift/add.json', params, LOADING);
/** A lesson that a student can leave for another one. */
export interface OriginLesson {
  id: number;
  /** Names it, as the server words it. */
  desc: string;
  signed?: boolean;
}
/** Those of their own class. */
export const getTempShiftLessonByClass = (params: { class_id: number; student_id: number }) =>
  get<{ list?: OriginLesson[] }>('/temp_shift/lessons_by_class', params, LOADING);
