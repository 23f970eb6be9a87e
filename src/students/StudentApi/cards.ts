import { get, LOADING, type Loading } from '../../app/api';
import type { StudentCard } from '../../cards/StudentCard';
import type { JoinInfo } from '../../lessons/joining/SelectStudentJoinLessonInfoModal';
import type { Student } from '../Student';
import type { BoundCard } from '../StudentDetailInfo';

export const requestStudentCards = (params: { student_id: number }) =>
  get<{ student_cards?: StudentCard[]; student?: Student }>(
    '/student_cards/by_student',
    params,
    LOADING,
  );

/** The cards that something can be taken off without a lesson. */
export const requestStudentCardsForSimpleConsume = (student_id: number) =>
  get<{ list?: StudentCard[] }>('/student_cards/for_simple_consume', { student_id }, LOADING);

/** The cards that are closed, and the classes that ended without one. */
export const getStudentClosedCards = (params: { student_id: number }, loading?: Loading) =>
  get<{ student_cards?: BoundCard[] }>('/students/closed_cards', params, loading);

interface Joining {
  lesson_id: number;
  student_id: number;
}
/** The student's classes whose card can pay a lesson elsewhere. */
export const getStudentsClassesForTempBind = (params: Joining) =>
  get<{ classes?: JoinInfo[] }>('/students/classes_for_temp_bind', params, LOADING);

export const getLessonCanUseCardsWithStudent = (params: Joining) =>
  get<{ student_cards?: StudentCard[] }>('/lessons/can_use_cards', params, LOADING);
