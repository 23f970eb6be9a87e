/*
 * Keeps what each member of the staff is limited to, as a kind of scope with lists of student,
 * course and location ids. Reading and editing a scope goes through scopeOf, which checks the
 * caller's right to manage the org, finds the colleague and returns the live record, so that
 * handlers change it by plain assignment. Students whose `server` is the staff member count as
 * looked after without being in the list.
 */
import type * as Api from '../../src/org/OrgApi/scope';
import { manages } from '../common/family';
import { find } from '../common/find';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import { courseRows } from '../resources/resources';
import type { School, Staff, StudentRecord } from '../School';
import { orgToManage } from './orgInfo';

/** What a member of the staff looks after; whoever has none looks after everything. */
export interface ScopeRecord {
  /**
   * The same object as in school.staff, since records are found by identity.
   */
  staff: Staff;
  /**
   * Says which of the lists counts. Changing it leaves the lists as they are, so a former choice
   * comes back with its scope.
   */
  scope: Api.Scope;
  can_view_out?: boolean;
  /**
   * May lack students the person accompanies; the reply with the scope adds them.
   */
  student_ids: number[];
  course_ids: number[];
  location_ids: number[];
}
declare module '../School' {
  interface School {
    scopes: ScopeRecord[];
  }
}

/** That of a colleague in the caller's org, for whoever runs it. */
function scopeOf(school: School, caller: Caller, isMeant: (staff: Staff) => boolean) {
  // Comes before the lookup, so the right to manage is settled before any staff are searched.
  const { id } = orgToManage(school, caller, caller.org.id, manages);
  const staff = school.staff.find((one) => one.org_id === id && isMeant(one));
  if (!staff) throw new Refusal('此员工不在机构中');
  const known = school.scopes.find((one) => one.staff === staff);
  if (known) return known;
  const scope: ScopeRecord = {
    staff,
    scope: 'all',
    student_ids: [],
    course_ids: [],
    location_ids: [],
  };
  // The new record has to be in the list before it is returned, or edits by the handlers would be
  // lost. Being 'all', it means the same as having none.
  school.scopes.push(scope);
  return scope;
}
/**
 * Changes name the colleague by user_id, which belongs to the person, while the GET route uses the
 * id of the staff record. The two must not be mixed up.
 */
const ofUser = (school: School, caller: Caller, user_id: number) =>
  scopeOf(school, caller, (one) => one.user_id === user_id);

/** Whoever accompanies a student looks after them without having been given them. */
const accompanies = (staff: Staff) => (student: StudentRecord) => student.server === staff;

/**
 * With `gone` undefined nothing is equal to it, and the whole list comes back as a copy.
 */
const without = (ids: number[], gone?: number) => ids.filter((id) => id !== gone);
/**
 * Serves all three delete routes. Ids not sent leave their lists alone: { user_id: 9, course_id: 4
 * } turns course_ids [4, 6] into [6] and touches nothing else.
 */
const remove = answer<
  (params: Parameters<typeof Api.requestAdminDeleteCourseOrStudent>[1]) => Promise<void>
>((school, { user_id, ...gone }, caller) => {
  const scope = ofUser(school, caller, user_id);
  const student = school.students.find(({ id }) => id === gone.student_id);
  // Taking the id out wouldn't end this, as the student is looked after through `server`. It is
  // refused before any list is changed.
  if (student && accompanies(scope.staff)(student)) {
    throw new Refusal(`${scope.staff.name}是${student.name}的学管师，请先更换学管师`);
  }
  scope.student_ids = without(scope.student_ids, gone.student_id);
  scope.course_ids = without(scope.course_ids, gone.course_id);
  scope.location_ids = without(scope.location_ids, gone.location_id);
});

export const scopeRoutes: Routes = {
  'GET /staff/subset_scope': answer<typeof Api.getStaffSubsetScope>(
    (school, { staff_id }, caller) => {
      const { org } = caller;
      const scope = scopeOf(school, caller, ({ id }) => id === staff_id);
      const isIn = (ids: number[]) => (row: { id: number }) => ids.includes(row.id);
      return {
        subset_scope: scope.scope,
        show_subset_locations: school.stations.some(({ org_id }) => org_id === org.id),
        can_view_out_of_scope: !!scope.can_view_out,
        admin_students: school.students
          .filter((one) => isIn(scope.student_ids)(one) || accompanies(scope.staff)(one))
          .map((student) => studentRow(school, org, student)),
        admin_courses: courseRows(school, org).filter(isIn(scope.course_ids)),
        admin_locations: school.stations.filter(isIn(scope.location_ids)),
      };
    },
  ),
  'POST /users/change_scope_in_org.json': answer<typeof Api.requestChangeSubsetScope>(
    (school, { user_id, ...change }, caller) => {
      const scope = ofUser(school, caller, user_id);
      // The request comes in two forms, told apart by the key, so one call sets either the scope
      // or the view beyond it.
      if ('scope' in change) scope.scope = change.scope;
      else scope.can_view_out = change.view_out_of_scope;
    },
  ),

  'POST /users/scope/set_students.json': answer<typeof Api.requestAdminScopeSetStudents>(
    (school, { user_id, student_ids }, caller) => {
      const scope = ofUser(school, caller, user_id);
      // All ids are looked up before the record is touched, so the old list stays if one of them
      // fails.
      const chosen = student_ids.map((id) => find(school, caller, 'students', id));
      // The scope's reply mixes in accompanied students, so a list sent back may name them. They
      // are stored only if they were in the list before: with [1] stored, 1 and 2 accompanied and
      // [1, 2, 3] sent, [1, 3] is kept.
      scope.student_ids = chosen
        .filter((one) => scope.student_ids.includes(one.id) || !accompanies(scope.staff)(one))
        .map(({ id }) => id);
    },
  ),
  'POST /users/scope/set_courses.json': answer<typeof Api.requestAdminScopeSetCourses>(
    (school, { user_id, course_ids }, caller) => {
      ofUser(school, caller, user_id).course_ids = course_ids;
    },
  ),
  'POST /users/scope/set_locations.json': answer<typeof Api.requestAdminScopeSetLearningStation>(
    (school, { user_id, location_ids }, caller) => {
      // Called only for its failure on an id that the org doesn't have; the result isn't used.
      for (const id of location_ids) find(school, caller.org, 'stations', id);
      ofUser(school, caller, user_id).location_ids = location_ids;
    },
  ),
  'POST /users/scope/delete_student.json': remove,
  'POST /users/scope/delete_course.json': remove,
  'POST /users/scope/delete_location.json': remove,

  'GET /users/courses/for_admin': answer<typeof Api.getAdminScopeSetCourses>(
    (school, _params, { org }) => ({ courses: courseRows(school, org) }),
  ),
};
