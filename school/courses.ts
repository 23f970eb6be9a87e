/*
 * Lists the courses of the caller's org, each with the number of its classes that aren't closed,
 * matched by course object.
 */
import type { getOrgCourses } from '../src/resources/CourseApi';
import { answer, type Routes } from './routes';

export const courseRoutes: Routes = {
  'GET /course/list': answer<typeof getOrgCourses>(({ courses, classes }, _, { org }) => ({
    courses: courses
      .filter(({ org_id }) => org_id === org.id)
      .map((course) => ({
        ...course,
        class_count: classes.filter((one) => one.course === course && !one.closed).length,
      })),
  })),
};
