/*
 * Answers requests for lists of classes: to browse, to set homework, and to search by name. The
 * routes start from openClasses, which picks the classes by the caller's campus and staff member,
 * and send each one through classRow, which turns teachers and members into the names and counts
 * that lists show. The paged lists are cut to size first, so rows are built only for what is sent.
 */
import type * as Api from '../../src/classes/ClassApi';
import type { SchoolClass } from '../../src/classes/SchoolClass';
import { heldBy } from '../common/find';
import { namesOf, page } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import type { ClassRecord, School } from '../School';
import { looksAfter } from '../timetable/figures';
import { membersOf } from '../timetable/roll';

/** A class as lists show it. */
export const classRow = ({
  members,
  course,
  teachers,
  assistants,
  lesson_reset_times,
  close_op_user,
  usable_card_types,
  set_aside,
  created,
  scoring,
  ...one
}: ClassRecord): SchoolClass => ({
  ...one,
  course_name: course?.name ?? '',
  teacher_name: namesOf(teachers),
  student_count: membersOf({ members }).length,
  student: one.type === '1v1' ? { avatar_uri: members.at(-1)?.student.avatar_uri } : undefined,
});

/**
 * Classes to choose, for homework and messages: teachers write to the parents of their own ones. Lists
 * are narrowed to any that they may show.
 */
const openClasses = (school: School, { org, staff }: Caller, { for_filter }: Api.ForFilter) => {
  // Depends on the staff member alone, so it is made once and not for each class.
  const isOwn = looksAfter(staff);
  return school.classes
    .filter(heldBy(school, org))
    .filter((of) => !of.closed && (for_filter || (isTheirs(org, of) && isOwn(of))));
};

/**
 * Classes without students are dropped before the homework list is paged, so its pages stay full.
 * A search without kw finds nothing, not everything.
 */
export const classRoutes: Routes = {
  'GET /classes/list': answer<typeof Api.getAllClassesList>((school, params, caller) => ({
    classes: page(openClasses(school, caller, params), params).map(classRow),
  })),
  'GET /classes/selectable_list_for_assignment': answer<typeof Api.getAllClassesForAssignmentList>(
    (school, params, caller) => ({
      classes: page(
        openClasses(school, caller, params).filter((one) => membersOf(one).length),
        params,
      ).map(classRow),
    }),
  ),
  'GET /classes/search/open': answer<typeof Api.getSearchClassesOpen>(
    (school, { kw, ...params }, caller) => ({
      classes: openClasses(school, caller, params)
        .filter(({ name }) => kw && name.toLowerCase().includes(kw.toLowerCase()))
        .map(classRow),
    }),
  ),
};
