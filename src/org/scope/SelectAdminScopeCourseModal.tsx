/*
 * Opens the shared course picker on the courses that the server offers for one admin, found by
 * `user_id`. The courses chosen so far and the closing callback are passed through.
 */
import type { Closable } from '../../app/useModal';
import type { Course } from '../../resources/Course';
import { SelectCoursesModal } from '../../resources/SelectCoursesModal';
import { getAdminScopeSetCourses } from '../OrgApi/scope';

interface Props extends Closable<Course[]> {
  user_id: number;
  chosen: Course[];
}

/** Picks the courses that an academic admin looks after. */
export const SelectAdminScopeCourseModal = ({ user_id, ...sheet }: Props) => (
  <SelectCoursesModal {...sheet} load={() => getAdminScopeSetCourses({ user_id })} />
);
