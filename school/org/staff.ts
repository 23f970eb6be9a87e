/*
 * Lists the staff of an org together with the orgs right below it, and lets people set the name
 * they go by in an org. An org is resolved through orgOf or placeIn for the caller before its
 * staff are read or changed. Staff records are turned into rows that hide org_id and join the
 * roles into one text.
 */
import type * as Api from '../../src/org/OrgApi/staff';
import type { StaffedOrg, StaffMember } from '../../src/org/StaffMember';
import { countStaff, manages } from '../common/family';
import { find, orgOf, orgsOf } from '../common/find';
import { answer, placeIn, Refusal, type Routes } from '../common/routes';
import type { Org, School, Staff } from '../School';

export interface StaffDetail extends StaffMember {
  child_org_id: number;
}

/** Whoever has come last stands first. */
const staffOf = ({ staff }: School, org: Org) =>
  staff.filter(({ org_id }) => org_id === org.id).toReversed();
/**
 * Takes org_id out of the row; the detail route gives it back as child_org_id. Roles 老师 and 教务
 * become "老师、教务".
 */
const staffRow = ({ org_id: _, roles, ...one }: Staff): StaffMember => ({
  ...one,
  role_desc: roles.join('、'),
});
const staffedOrg = (school: School, org: Org): StaffedOrg => ({
  type: 'org',
  id: org.id,
  name: org.name,
  logo_uri: org.logo_uri,
  total_user_count: countStaff(school, org),
});

export const staffRoutes: Routes = {
  'GET /staff/list': answer<typeof Api.getOrgStaffList>((school, params, caller) => {
    // Without an org_id the caller's current org is listed.
    const { org_id = caller.org.id, staff_manage } = params;
    const org = orgOf(school, caller, org_id);
    const open = new Set(orgsOf(school, caller).map(({ id }) => id));
    // Only direct children that the caller may open. Of regions 2 and 3 under org 1, somebody with
    // access to 1 and 3 sees just 3, and campuses under 3 appear when 3 itself is asked for.
    const under = school.orgs.filter(({ id, parent_id }) => parent_id === org.id && open.has(id));
    const staffs = staffOf(school, org);
    // Orgs stand before people in the one list and are told apart by their type 'org'. The total
    // comes from countStaff, not from the length of this list.
    return {
      staffs: [...under.map((one) => staffedOrg(school, one)), ...staffs.map(staffRow)],
      total_user_count: countStaff(school, org),
      share_staff: !!org.share_staff,
      show_create_staff: !!staff_manage && manages(school, caller.person, org),
    };
  }),
  'GET /staff/check_info': answer<typeof Api.requestStaffCheckInfo>(
    (school, { org_id }, { person }) => ({
      need_set_name: !placeIn(school, person, org_id).staff.name,
    }),
  ),
  'POST /staff/set_info.json': answer<typeof Api.requestSetStaffInfo>(
    (school, { org_id, name }, { person }) => {
      if (!name.trim()) throw new Refusal('请输入昵称');
      // Names belong to a place, not to the person: setting one here leaves their records in other
      // orgs unchanged.
      placeIn(school, person, org_id).staff.name = name;
    },
  ),

  /** For the page with somebody's details, which isn't the app's. */
  'GET /staff/detail': answer<(params: { staff_id: number }) => Promise<StaffDetail>>(
    (school, { staff_id }, caller) => {
      const staff = find(school, caller, 'staff', staff_id);
      return { ...staffRow(staff), child_org_id: staff.org_id };
    },
  ),
};
