/*
 * Answers for the current org with its details, the person's place and the tabs to show, and lists
 * its teachers. Both org routes share orgReply; the one for the open org adds rights and a staff
 * count.
 */
import type { OrgReply, OrgTab } from '../src/app/Org';
import type * as Api from '../src/org/OrgApi';
import { answer, placeIn, type Routes } from './routes';
import type { Org, School, Staff } from './School';

const CAMPUS_TABS: OrgTab[] = [
  { page: 'signs', title: '点名' },
  { page: 'classes', title: '班级' },
  { page: 'students', title: '学员' },
  { page: 'workbench', title: '工作台' },
  { page: 'my', title: '我的' },
];
const GROUP_TABS: OrgTab[] = [
  { page: 'data', title: '数据' },
  { page: 'manage', title: '管理' },
  { page: 'my', title: '我的' },
];

/**
 * Any role that ends in 校长 will do, so 副校长 counts and 校长助理 doesn't.
 */
export const leads = ({ roles }: Staff) => roles.some((role) => /校长$/.test(role));

/** The org with all that is under it. */
export function familyOf({ orgs }: School, org: Org): Org[] {
  const family = [org];
  // The loop also visits what it pushes, so it works down level by level: 1 gives [1, 2, 3], then
  // 4 under 2 gives [1, 2, 3, 4]. It ends only if no org is its own ancestor.
  for (const { id } of family) family.push(...orgs.filter(({ parent_id }) => parent_id === id));
  return family;
}

/**
 * The whole org is spread first, so the fields worked out from the roles replace any of the same
 * name.
 */
const orgReply = (org: Org, { roles, user_id, name, mobile, avatar_uri }: Staff): OrgReply => ({
  org: {
    ...org,
    roles_name: roles,
    user_role: roles.join(' '),
    show_teacher_aval_time: org.type === 'campus' && roles.includes('老师'),
  },
  staff: { user_id, name, mobile, avatar_uri },
  tabs: org.type === 'campus' ? CAMPUS_TABS : GROUP_TABS,
});

export const orgRoutes: Routes = {
  'GET /org/current_org': answer<typeof Api.getCurrentOrg>((school, { org_id }, { person }) => {
    // Takes the place in the org asked for, which may differ from the caller's current one.
    const { org, staff } = placeIn(school, person, org_id);
    return orgReply(org, staff);
  }),
  'GET /org': answer<typeof Api.queryOrhById>((school, _, { org, staff }) => ({
    ...orgReply(org, staff),
    can_manage_org_setting: leads(staff),
    can_manage_staff: leads(staff),
    staff_count: school.staff.filter(({ org_id }) => org_id === org.id).length,
  })),
  'GET /org/teachers': answer<typeof Api.getTeachers>((school, _, { org }) => ({
    teachers: school.staff.filter(
      ({ org_id, roles }) => org_id === org.id && roles.includes('老师'),
    ),
  })),
};
