/*
 * Offers lists of staff to choose from, such as teachers, salespeople or those who can sign for a
 * lesson. Handlers filter the staff of the caller's org by role or keyword, and mostly shape them
 * with memberRow. The search looks in name and mobile joined together, so a blank keyword gives
 * everybody in the org.
 */
import type * as SignApi from '../../src/attendance/SignApi';
import type * as Api from '../../src/org/OrgApi/staff';
import type { OrgMember } from '../../src/org/OrgMember';
import type * as ChoiceApi from '../../src/students/StudentApi/choices';
import { leads, teachersIn } from '../common/family';
import { answer, type Routes } from '../common/routes';
import type { Org, School, Staff } from '../School';
import { lessonOf } from '../timetable/lessons';

/**
 * The id here is the user's, the same in every org they work in. The admins_and_lead route gives
 * the id of the staff record instead, so ids from the two can't be exchanged.
 */
export const memberRow = ({ user_id, name, mobile, avatar_uri }: Staff): OrgMember => ({
  id: user_id,
  name,
  mobile,
  avatar_uri,
});

/** Who talks with people about enrolling. */
export const salesmenOf = ({ staff }: School, org: Org) =>
  staff.filter(
    (one) => one.org_id === org.id && (leads(one, org) || one.roles.includes('课程顾问')),
  );

/** Whom of the staff to choose for something. */
export const staffChoiceRoutes: Routes = {
  'GET /org/teachers': answer<typeof Api.getTeachers>((school, _params, { org }) => ({
    teachers: teachersIn(school, org.id),
  })),
  'GET /org/admins_and_lead': answer<typeof ChoiceApi.getOrgAdminsAndLead>(
    ({ staff }, _params, { org }) => ({
      members: staff
        .filter((one) => one.org_id === org.id && (leads(one, org) || one.roles.includes('教务')))
        .map(({ id, name, mobile, avatar_uri }) => ({ id, name, mobile, avatar_uri })),
    }),
  ),
  'GET /org/salesmans': answer<typeof ChoiceApi.getOrgSalesmans>((school, _params, { org }) => ({
    salesmans: salesmenOf(school, org).map(memberRow),
  })),
  'GET /orgs/members': answer<typeof ChoiceApi.getOrgMembers>(({ staff }, _params, { org }) => ({
    members: staff.filter((one) => one.org_id === org.id).map(memberRow),
  })),
  'GET /orgs/members/change_opsign_user': answer<typeof SignApi.getOrgsMembersChangeOpSignUser>(
    (school, { lesson_id }, { org }) => {
      const { teachers, assistants } = lessonOf(school, org, lesson_id);
      // The lesson's own people come first, teachers before assistants.
      const own = [...teachers, ...assistants];
      // Leaves out those already listed, by identity. With teacher A, assistant B and org teachers
      // A and C, the reply is A, B, C.
      const others = teachersIn(school, org.id).filter((one) => !own.includes(one));
      return { members: [...own, ...others].map(memberRow) };
    },
  ),
  'GET /orgs/members/search': answer<typeof SignApi.getOrgsMembersSearch>(
    ({ staff }, { kw }, { org }) => ({
      members: staff
        .filter((one) => one.org_id === org.id && (one.name + one.mobile).includes(kw.trim()))
        .map(memberRow),
    }),
  ),
};
