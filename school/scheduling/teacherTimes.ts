/*
 * Keeps the weekly hours at which teachers can be booked, and answers the routes that list, add,
 * edit and delete them. The records lie in `school.teacherTimes`, a list that this module adds to
 * the `School` type. Requests that change them first settle which org or record is meant, then
 * whether the caller may change it, and last whether the hours and weekdays are valid.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/scheduling/TeacherTimeApi';
import type { NewAvailableTime, TeacherAvailableTime } from '../../src/scheduling/TeacherTimeApi';
import { setsUp, teachersIn } from '../common/family';
import { find, mayAt, orgOf } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { checkTimes } from './dayTimes';

declare module '../School' {
  interface School {
    teacherTimes: TeacherTimeRecord[];
  }
}
/**
 * `days_desc` is left out because it isn't stored: it is made from `days` on reading, so the two
 * can't disagree.
 */
interface TeacherTimeRecord extends Omit<TeacherAvailableTime, 'days_desc'> {
  /**
   * Somebody who teaches in two orgs has separate times in each.
   */
  org_id: number;
  /** A user id. */
  teacher_id: number;
  /**
   * From 1 for Monday to 7 for Sunday.
   */
  days: number[];
}

/**
 * Gives the first four teachers, or fewer if the org has fewer, two entries each: weekend mornings
 * and three evenings.
 */
export function sampleTeacherTimes(school: School, org_id: number) {
  for (const { user_id: teacher_id } of teachersIn(school, org_id).slice(0, 4)) {
    for (const [start_time, end_time, days] of [
      ['09:00', '12:00', [6, 7]],
      ['18:00', '20:30', [1, 3, 5]],
    ] as const) {
      const id = nextId(school, 'teacherTimes');
      // The days are copied because the list above is readonly and shared by all the teachers,
      // while a record needs its own.
      school.teacherTimes.push({ id, org_id, teacher_id, start_time, end_time, days: [...days] });
    }
  }
}

const timesOf = ({ teacherTimes }: School, org: Org, teacher_id: number) =>
  teacherTimes.filter((one) => one.org_id === org.id && one.teacher_id === teacher_id);

/** How many teachers can be booked at all. */
export const bookableTeachers = (school: School, org: Org) =>
  teachersIn(school, org.id).filter(({ user_id }) => timesOf(school, org, user_id).length).length;

/**
 * `toSorted` leaves the stored order alone. Days [7, 1] become 1 and 7, which pick the characters
 * at 0 and 6: Monday, then Sunday.
 */
const daysText = (days: number[]) =>
  `每周${days
    .toSorted((one, other) => one - other)
    .map((day) => '一二三四五六日'[day - 1])
    .join('、')}`;

/** Teachers change their own times; those who set up the org, everybody's. */
const mayChange = (
  school: School,
  caller: Caller,
  time: Pick<TeacherTimeRecord, 'org_id' | 'teacher_id'>,
) => time.teacher_id === caller.person.id || mayAt(school, caller, setsUp, time);

/** Whose times they are. Without an org, in the one that the caller works in. */
function placeOf(
  school: School,
  caller: Caller,
  { org_id, teacher_id }: Pick<NewAvailableTime, 'org_id' | 'teacher_id'>,
) {
  const org = org_id ? orgOf(school, caller, org_id) : caller.org;
  // The teacher must be on the staff of that very org; an id from elsewhere is refused with 404.
  if (!school.staff.some((one) => one.org_id === org.id && one.user_id === teacher_id)) {
    throw new Refusal('老师不在此机构中', 404);
  }
  return org;
}

/**
 * Throws on invalid input, and otherwise returns just the three fields that a form may set.
 * Callers spread the result into a record, so anything else sent along, such as another
 * `teacher_id`, can't get in.
 */
function checked({ start_time, end_time, days }: NewAvailableTime) {
  checkTimes({ start_time, end_time });
  // No day at all is refused just like one that a week doesn't have, such as 12.
  if (!days.length || days.some((day) => ![1, 2, 3, 4, 5, 6, 7].includes(day))) {
    throw new Refusal('请勾选星期');
  }
  return { start_time, end_time, days };
}

export const teacherTimeRoutes: Routes = {
  'GET /orgs/teacher_available_time/list': answer<typeof Api.getOrgTeachersAvailableTimeList>(
    (school, _params, { org }) => ({
      teacher_available_times: teachersIn(school, org.id).map(({ user_id, name, avatar_uri }) => ({
        teacher: { id: user_id, name, avatar_uri },
        available_times: timesOf(school, org, user_id).length,
      })),
    }),
  ),
  'GET /users/appointment/v2/available_time': answer<typeof Api.getOrgTeacherAvailableTime>(
    (school, whose, caller) => {
      // The org is settled first, since the right to change is judged there even if the request
      // names none.
      const org = placeOf(school, caller, whose);
      return {
        list: timesOf(school, org, whose.teacher_id).map(({ org_id, teacher_id, ...time }) => ({
          ...time,
          days_desc: daysText(time.days),
        })),
        read_only: !mayChange(school, caller, { ...whose, org_id: org.id }),
      };
    },
  ),
  'POST /users/appointment/v2/add_available_time.json': answer<
    typeof Api.getOrgTeacherAvailableTimeAdd
  >((school, form, caller) => {
    const { id: org_id } = placeOf(school, caller, form);
    const { teacher_id } = form;
    checkRight(mayChange(school, caller, { org_id, teacher_id }));
    // `checked` runs while the record is being built, so a refusal comes before the push and
    // leaves the list as it was.
    school.teacherTimes.push({
      id: nextId(school, 'teacherTimes'),
      org_id,
      teacher_id,
      ...checked(form),
    });
  }),
  'POST /users/appointment/available_time/edit.json': answer<
    typeof Api.getOrgTeacherAvailableTimeEdit
  >((school, { teacher_available_times_id, ...form }, caller) => {
    const time = find(school, caller, 'teacherTimes', teacher_available_times_id);
    checkRight(mayChange(school, caller, time));
    // The form is checked in full before the first field is written, so a refused edit changes
    // nothing.
    Object.assign(time, checked(form));
  }),
  'POST /users/appointment/available_time/delete.json': answer<
    typeof Api.getOrgTeacherAvailableTimeDelete
  >((school, { teacher_available_times_id }, caller) => {
    const time = find(school, caller, 'teacherTimes', teacher_available_times_id);
    checkRight(mayChange(school, caller, time));
    // Removes the record from the array in place, so whoever holds `school.teacherTimes` sees it
    // gone.
    pull(school.teacherTimes, [time]);
  }),
};
