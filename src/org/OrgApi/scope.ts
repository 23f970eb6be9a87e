import { get, LOADING, type Loading, post } from '../../app/api';
import type { Course } from '../../resources/Course';
import type { LearningStation } from '../../resources/LearningStation';
import type { Student } from '../../students/Student';

/** What an academic admin looks after: everything, or only some students, courses or sites. */
export type Scope = 'all' | 'subset_students' | 'subset_courses' | 'subset_locations';
export interface StaffScope {
  subset_scope?: Scope;
  /** What the org calls its sites: a "venue" is "场馆". */
  location_type?: string;
  show_subset_locations?: boolean;
  can_view_out_of_scope?: boolean;
  admin_students?: Student[];
  admin_courses?: Course[];
  admin_locations?: LearningStation[];
}
export const getStaffSubsetScope = (
  params: { staff_id: number; org_id: number },
  loading?: Loading,
) => get<StaffScope>('/staff/subset_scope', params, loading);

interface Admin {
  user_id: number;
}
interface AdminInOrg extends Admin {
  org_id: number;
}
export const requestChangeSubsetScope = (
  params: AdminInOrg & ({ scope: Scope } | { view_out_of_scope: boolean }),
) => post('/users/change_scope_in_org.json', params, LOADING);

/** The next three name all that the admin is to look after. */
export const requestAdminScopeSetStudents = (params: Admin & { student_ids: number[] }) =>
  post('/users/scope/set_students.json', params, LOADING);
export const requestAdminScopeSetCourses = (params: Admin & { course_ids: number[] }) =>
  post('/users/scope/set_courses.json', params, LOADING);
export const requestAdminScopeSetLearningStation = (params: Admin & { location_ids: number[] }) =>
  post('/users/scope/set_locations.json', params, LOADING);

export type ScopeKind = 'student' | 'course' | 'location';
export const requestAdminDeleteCourseOrStudent = (
  kind: ScopeKind,
  params: AdminInOrg & { [Kind in ScopeKind as `${Kind}_id`]?: number },
) => post(`/users/scope/delete_${kind}.json`, params, LOADING);

/** The courses that an admin can look after. */
export const getAdminScopeSetCourses = (params: Admin) =>
  get<{ courses?: Course[] }>('/users/courses/for_admin', params, LOADING);
