/*
 * Answers, for one lesson, which students signed in but still lack a review and which have one.
 */
import type * as Api from '../src/lessons/LessonApi/reviews';
import { lessonOf, namedOf } from './lessons';
import { answer, type Routes } from './routes';

export const teacherReviewRoutes: Routes = {
  'GET /teacher_reviews/student_list': answer<typeof Api.getTeacherReviewsStudentList>(
    (school, { lesson_id }, { org }) => {
      const { students, end_time } = lessonOf(school, org, lesson_id);
      // A review counts even if the student isn't signed; whoever has neither is in no list. All
      // reviews of a lesson share its end as their time.
      const reviewed = students.filter((one) => one.reviewed);
      return {
        student_list: students
          .filter((one) => one.signed && !one.reviewed)
          .map(({ student }) => namedOf(student)),
        review_list: reviewed.map(({ student }) => ({
          student: namedOf(student),
          create_time: end_time,
        })),
      };
    },
  ),
};
