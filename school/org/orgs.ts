/*
 * Answers what a person asks about orgs: where they work, how an org looks to them, which campuses
 * belong together and who leads a group. Handlers turn the caller or an org id from the request
 * into an org and a staff place, then shape fresh rows from the shared school lists. The roles at
 * that place decide tabs, flags and rights. Handing over the lead is the one change made here, and
 * it passes its checks before anything is written.
 */
import { partition, pick } from 'es-toolkit';
import type { OrgReply, OrgTab } from '../../src/app/Org';
import type * as Api from '../../src/org/OrgApi/orgs';
import type { getOrgPasteboardContent } from '../../src/org/OrgApi/pasteboard';
import type { getWechatWorkAgentInfo } from '../../src/org/OrgApi/wechatWork';
import type { OrgEntry } from '../../src/org/OrgEntry';
import {
  administers,
  checkLead,
  countStaff,
  familyOf,
  headOf,
  leadIn,
  leads,
  makeLead,
  manages,
} from '../common/family';
import { heldBy, orgOf } from '../common/find';
import { engage } from '../common/people';
import { answer, type Caller, placeIn, Refusal, type Routes } from '../common/routes';
import type { Org, Person, School, Staff } from '../School';
import { requestTo } from './support';

/**
 * For a campus when the person lacks the role 课程顾问. Replies share this very array, so build a new
 * one rather than changing it in place.
 */
const CAMPUS_TABS: OrgTab[] = [
  { page: 'signs', title: '点名' },
  { page: 'classes', title: '班级' },
  { page: 'students', title: '学员' },
  { page: 'workbench', title: '工作台' },
  { page: 'my', title: '我的' },
];
/** Whoever sells has leads in place of classes. */
const SALES_TABS: OrgTab[] = [
  { page: 'signs', title: '点名' },
  { page: 'students', title: '学员' },
  { page: 'crm', title: '线索' },
  { page: 'workbench', title: '工作台' },
  { page: 'my', title: '我的' },
];
/**
 * For orgs of any type but campus, whatever the roles: orgReply tests the type first, so a 课程顾问 in
 * a region gets these too.
 */
const GROUP_TABS: OrgTab[] = [
  { page: 'data', title: '数据' },
  { page: 'manage', title: '管理' },
  { page: 'my', title: '我的' },
];

/** Refuses whoever doesn't lead the org. */
export function leadOf(school: School, person: Person, org_id: number) {
  const place = placeIn(school, person, org_id);
  // The role is judged at the place in org_id, not in the org the caller has open, so leading
  // another org doesn't count here.
  checkLead(leads(place.staff, place.org));
  return place;
}

/** Gives the person's own role as the principal to somebody else who works there. */
export function handOver(school: School, caller: Caller, org_id: number, user_id: number) {
  const { org, staff } = leadOf(school, caller.person, org_id);
  // This may be the person's place in another of the caller's orgs, which is why placed runs
  // before makeLead.
  const next = colleague(school, caller, user_id);
  if (next.unactivated) throw new Refusal('要移交的用户还未激活，无法移交');
  // Compares user ids, not staff records: the caller's own place in a second org is another record
  // with the same user_id.
  if (next.user_id === staff.user_id) throw new Refusal('您已经是校长');
  // Stays last because placed may engage a new staff member. A refusal above then leaves the
  // school as it was. An existing place is recognised by its mobile.
  makeLead(school, org, placed(school, org, next));
}

/** Somebody who works in one of the caller's orgs. */
export function colleague(school: School, caller: Caller, user_id: number) {
  // One person can have a staff record in several orgs, all with the same user_id; the first in
  // list order is taken.
  const found = school.staff.filter(heldBy(school, caller)).find((one) => one.user_id === user_id);
  if (!found) throw new Refusal('此员工不在机构中');
  return found;
}

/** Their place in the org, a new one if they have only worked elsewhere. */
export const placed = (
  school: School,
  org: Org,
  { name, mobile }: Pick<Staff, 'name' | 'mobile'>,
) =>
  school.staff.find((one) => one.org_id === org.id && one.mobile === mobile) ??
  engage(school, org.id, { name, mobile, roles: [] });

/** What its staff know of an org. */
const KNOWN = [
  'id',
  'name',
  'type',
  'logo',
  'logo_uri',
  'address',
  'tel',
  'func',
  'sales_statistics_type',
  'share_staff',
] as const;
/**
 * Fields reach replies only by being listed in KNOWN. One that another module adds to Org, such as
 * print_setting, stays back until it is named there.
 */
export const orgRow = (org: Org) => pick(org, KNOWN);

/**
 * The org as one member of its staff sees it. On a campus, roles of 老师 and 课程顾问 give the user_role
 * "老师 课程顾问", SALES_TABS and show_teacher_aval_time true. The scope is matched by object identity,
 * so a scope record must hold the same Staff object as school.staff; with no record admin_scope is
 * undefined.
 */
const orgReply = (school: School, org: Org, staff: Staff): OrgReply => {
  const { roles, user_id, name, mobile, avatar_uri } = staff;
  return {
    org: {
      ...orgRow(org),
      roles_name: roles,
      user_role: roles.join(' '),
      admin_scope: school.scopes.find((one) => one.staff === staff)?.scope,
      teacher_assistant: true,
      show_teacher_aval_time: org.type === 'campus' && roles.includes('老师'),
    },
    staff: { user_id, name, mobile, avatar_uri },
    tabs:
      org.type !== 'campus' ? GROUP_TABS : roles.includes('课程顾问') ? SALES_TABS : CAMPUS_TABS,
  };
};

/**
 * The orgs at one level that the person works in, above or under. Campuses come before regions, or
 * those of the headquarters would seem to be the last region's.
 */
function entriesUnder(school: School, person: Person, above?: Org): OrgEntry[] {
  // Without `above` this compares with undefined, so the top level is made of orgs that have no
  // parent_id.
  const level = school.orgs.filter(({ parent_id }) => parent_id === above?.id);
  // Both halves keep their order in the list: region A, campus B, region C becomes B, A, C.
  return partition(level, ({ type }) => type === 'campus')
    .flat()
    .flatMap((org) => {
      const { id, name, type, logo_uri } = org;
      const place = school.staff.find((one) => one.user_id === person.id && one.org_id === id);
      // Has to run before the test below, since an org is also kept for what lies under it.
      const children = entriesUnder(school, person, org);
      // An empty array makes flatMap drop the org. Somebody who works only at a campus of a region
      // still gets the region as the way to it, with roles_name undefined and an empty menu.
      if (!place && !children.length) return [];
      return {
        id,
        name,
        type,
        logo_uri,
        children,
        roles_name: place?.roles,
        menu: place && type !== 'campus' ? [`manage_${type}` as const] : [],
      };
    });
}

/** Its principal, as other staff see them. */
export function leadRow(school: School, org: Org) {
  const lead = leadIn(school, org);
  // Without a principal the empty result is passed on instead of being picked from. The pick keeps
  // roles and user_id from other staff.
  return lead && pick(lead, ['name', 'mobile', 'avatar_uri']);
}

/**
 * The id test keeps a campus from being listed under itself.
 */
const campusesUnder = (school: School, org: Org) =>
  familyOf(school, org).filter((one) => one.type === 'campus' && one.id !== org.id);

/** The one campus with an agent in WeChat Work: both ways of sharing can be seen. */
const AT_WORK = 3;

/**
 * Ids from the request are resolved through placeIn or orgOf together with the person or caller,
 * never looked up in school.orgs directly. The other handlers rely on the caller's own org.
 */
export const orgRoutes: Routes = {
  'GET /list_orgs/v3': answer<typeof Api.requestOrgList>((school, _params, { person }) => {
    const entries = entriesUnder(school, person);
    // Only the top level is split. A campus that belongs to a group stays nested in the children
    // of its entry in orgs_in_group.
    return {
      orgs: entries.filter(({ type }) => type === 'campus'),
      orgs_in_group: entries.filter(({ type }) => type !== 'campus'),
      hidden_create_org: false,
    };
  }),
  'GET /org/current_org': answer<typeof Api.getCurrentOrg>((school, { org_id }, { person }) => {
    const { org, staff } = placeIn(school, person, org_id);
    return orgReply(school, org, staff);
  }),
  'GET /org': answer<typeof Api.queryOrhById>((school, _params, caller) => {
    const { person, org, staff } = caller;
    // For whoever doesn't lead the org this is false, and authorized_application is left
    // undefined.
    const request = leads(staff, org) && requestTo(school, org);
    return {
      ...orgReply(school, org, staff),
      can_manage_org_setting: administers(school, caller),
      can_manage_staff: manages(school, person, org),
      staff_count: countStaff(school, org),
      authorized_application: request ? { id: request.id } : undefined,
    };
  }),

  'GET /org/share/list': answer<typeof Api.requestShareOrgs>((school, _params, caller) => {
    const isHeld = heldBy(school, caller);
    // Goes up to the head first, so that a campus finds its siblings and not just what is under
    // itself.
    const group = familyOf(school, headOf(school, caller.org));
    // isHeld expects a record with an org_id, so the org's own id is wrapped as one.
    const list = group.filter(({ id, type }) => type === 'campus' && isHeld({ org_id: id }));
    return { list: list.map(orgRow) };
  }),
  'GET /org/migrate_orgs': answer<typeof Api.requestMigrateOrgs>((school, _params, { org }) => ({
    orgs: familyOf(school, headOf(school, org))
      .filter((one) => one.type === 'campus' && one.id !== org.id)
      .map(orgRow),
  })),
  'GET /wechat_work/self_agent_info': answer<typeof getWechatWorkAgentInfo>(
    (_school, _params, { org }) =>
      org.id === AT_WORK ? { corpid: 'hill', agentid: '1000002', schema: 'wwauthhill' } : {},
  ),

  'GET /org/pasteboard_content': answer<typeof getOrgPasteboardContent>(
    (_school, _params, { org }) => ({
      pasteboard_content: {
        content: `${org.name}的上课提醒、签到和点评，现在微信里就能收到。扫描图中二维码，绑定孩子即可。`,
      },
    }),
  ),

  'GET /org/region_orgs': answer<typeof Api.getRegionOrgs>((school, { parent_id }, caller) => ({
    orgs: campusesUnder(school, orgOf(school, caller, parent_id)).map((org) => ({
      org: orgRow(org),
      lead: leadRow(school, org),
    })),
  })),
  'GET /org/children': answer<typeof Api.getOrgChildren>((school, { org_id }, caller) => ({
    orgs: campusesUnder(school, orgOf(school, caller, org_id)).map(orgRow),
  })),

  'GET /org/group/main': answer<typeof Api.getOrgGroupMain>((school, _params, { org, staff }) => {
    const isLead = leads(staff, org);
    return {
      view_configs: {
        show_org_manage: isLead,
        show_staff_manage: isLead,
        lead_transfer_allow: isLead,
      },
      org_count: campusesUnder(school, org).length,
      staff_count: countStaff(school, org),
    };
  }),
  'POST /org/group/transfer_lead.json': answer<typeof Api.requestTransferGroupLead>(
    (school, { org_id, to_user_id }, caller) => {
      // The right to do this is checked in handOver against org_id, which needn't be the caller's
      // current org.
      handOver(school, caller, org_id, to_user_id);
    },
  ),
};
