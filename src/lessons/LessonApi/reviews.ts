import { get, type Loading } from '../../app/api';
import type { Student } from '../../students/Student';

export type Reviewed = Pick<Student, 'id' | 'name' | 'avatar_uri'>;

export const getTeacherReviewsStudentList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{
    /** Who can still be reviewed. */
    student_list?: Reviewed[];
    review_list?: { student: Reviewed; create_time: number }[];
  }>('/teacher_reviews/student_list', params, loading);

/** A review or a student's work, as the growth feed has it. */
interface LessonMoment {
  id: number;
  type: 'teacher_review' | 'student_works';
  lesson: { id: number };
  student: Reviewed;
  view_student_detail?: boolean;
}
export const getTeacherReviewsList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ teacher_reviews?: LessonMoment[] }>('/teacher_reviews/list', params, loading);
export const getStudentWorksList = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ student_works_list?: LessonMoment[] }>('/student_works/list', params, loading);
