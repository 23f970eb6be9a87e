import type * as Api from '../../src/classes/ClassApi';
import type { SchoolClass } from '../../src/classes/SchoolClass';
import { heldBy } from '../common/find';
import { namesOf, page } from '../common/lists';
import { type Caller, offer, type Routes } from '../common/routes';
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

/** Classes to choose, for homework and messages: teachers write to the parents of their own ones. */
const openClasses = (school: School, { org, staff }: Caller) =>
  school.classes
    .filter(heldBy(school, org))
    .filter(looksAfter(staff))
    .filter(({ closed }) => !closed);

export const classRoutes: Routes = {
  'GET /classes/list': offer<typeof Api.getAllClassesList>((school, paging, caller) => ({
    classes: page(openClasses(school, caller), paging).map(classRow),
  })),
  'GET /classes/selectable_list_for_assignment': offer<typeof Api.getAllClassesForAssignmentList>(
    (school, paging, caller) => ({
      classes: page(
        openClasses(school, caller).filter((one) => membersOf(one).length),
        paging,
      ).map(classRow),
    }),
  ),
  'GET /classes/search/open': offer<typeof Api.getSearchClassesOpen>((school, { kw }, caller) => ({
    classes: openClasses(school, caller)
      .filter(({ name }) => kw && name.toLowerCase().includes(kw.toLowerCase()))
      .map(classRow),
  })),
};
