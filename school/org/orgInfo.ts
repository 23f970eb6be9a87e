/*
 * Shows and changes an org's details, moves its lead to somebody else, and lets people quit or
 * dissolve it. Most changes pass through orgToManage, which finds the org and then checks that the
 * caller leads it or one above it. Quitting needs the opposite: the lead has to hand over first.
 * Dissolving removes the org and its rows, but passes its earnings on to the org above, if there
 * is one.
 */
import { remove } from 'es-toolkit';
import type * as Api from '../../src/org/OrgApi/info';
import { settings } from '../../src/settings';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { administers, checkLead, leads, leadsOver, makeLead } from '../common/family';
import { forget, heldBy, orgOf } from '../common/find';
import { mobileOf } from '../common/people';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School, Staff } from '../School';
import { leaveAll } from '../timetable/leaving';
import { colleague, handOver, leadRow, orgRow, placed } from './orgs';

/** One of the caller's orgs, for those who `may`: whoever leads it or one above it. */
export function orgToManage(school: School, caller: Caller, id: number, may = leadsOver) {
  // The org is found first because the check needs it; a failed check stops the request before
  // anything changes.
  const org = orgOf(school, caller, id);
  checkLead(may(school, caller.person, org));
  return org;
}

/** What a campus earned, and what that came of. */
const EARNED: (keyof School)[] = [
  'payments',
  'orders',
  'refunds',
  'cards',
  'purchases',
  'deductions',
  'leads',
  'leadActivities',
];

/** Closes an org for good, with all that it holds. The orgs above it still count what it earned. */
function dissolve(school: School, org: Org, act: Act) {
  // Checked before anything is removed: a campus left behind would point to a parent that no
  // longer exists.
  if (school.orgs.some(({ parent_id }) => parent_id === org.id)) {
    throw new Refusal('请先解散下属校区');
  }
  // es-toolkit's remove changes the list in place and returns what it took out.
  const [whole] = remove(school.orgs, ({ id }) => id === org.id);
  // Some are taught elsewhere, too.
  for (const one of school.students.filter(heldBy(school, whole))) leaveAll(school, one, act);
  // Undefined for an org that stands alone. Nothing is then named to be kept, as nobody is left to
  // count it.
  const above = school.orgs.find(({ id }) => id === whole.parent_id);
  forget(school, whole, above && EARNED);
  // Takes over the org's own dissolved ones too, so that they are not lost with it. If region 2
  // lost campus 4 and then 3, its list is [4, 3]; when it goes itself, headquarters 1 adds [2, 4,
  // 3].
  if (above) above.dissolved = [...(above.dissolved ?? []), whole, ...(whole.dissolved ?? [])];
}

/** What somebody may do with the org that they work in. */
const menuOf = (staff: Staff, org: Org): Api.OrgAction[] =>
  leads(staff, org) ? ['transfer_lead', 'dissolve_and_quit'] : ['quit'];

export const orgInfoRoutes: Routes = {
  'GET /org/infos': answer<typeof Api.getOrgInfos>((_school, _params, { org, staff }) => ({
    org: orgRow(org),
    view_configs: { org_info_manage: leads(staff, org), top_menu: menuOf(staff, org) },
  })),
  'GET /org/group/infos': answer<typeof Api.getOrgGroupInfos>((school, { obj_org_id }, caller) => {
    const org = orgOf(school, caller, obj_org_id);
    // Unlike leads, this also holds for those who lead an org further up, so they may dissolve one
    // that they do not lead themselves.
    const org_info_manage = leadsOver(school, caller.person, org);
    return {
      org: orgRow(org),
      org_lead: leadRow(school, org),
      view_configs: { org_info_manage, top_menu: org_info_manage ? ['dissolve'] : [] },
    };
  }),
  'GET /org/manage/view_configs': answer<typeof Api.getOrgManageViewConfigs>(
    (school, _params, caller) => {
      const { org, staff } = caller;
      const isAdmin = administers(school, caller);
      const isLead = leads(staff, org);
      const isCampus = org.type === 'campus';
      return {
        view_configs: {
          student_custom_field: isAdmin,
          leads_field_setting: isAdmin,
          group_appointment: isCampus,
          one2one_appointment: isCampus,
          finance_account: isLead && isCampus,
          appointment_timeframe: isCampus,
          export_all_info: isLead,
          student_recovery: isLead && isCampus,
          top_menu: menuOf(staff, org),
        },
      };
    },
  ),

  'POST /org/property': answer<typeof Api.requestUpdateOrgProperty>(
    (school, { id, logo, name, tel, address }, caller) => {
      // An id that is missing or 0 means the org that the caller works in. The check applies
      // either way.
      const org = orgToManage(school, caller, id || caller.org.id);
      // Empty values leave the old ones as they are, so nothing can be cleared this way. The logo
      // and its full address are set together to keep them in step.
      if (logo) Object.assign(org, { logo, logo_uri: settings.fileHost + logo });
      if (name) org.name = name;
      if (tel) org.tel = tel;
      if (address) org.address = address;
    },
  ),
  'POST /org/lead/change.json': answer<typeof Api.requestUpdateOrgLead>(
    (school, { org_id, ...who }, caller) => {
      const org = orgToManage(school, caller, org_id);
      // The next lead is named by a number, with the name left empty, or by the user_id of a
      // colleague.
      const next =
        'mobile' in who
          ? { name: '', mobile: mobileOf(who.mobile) }
          : colleague(school, caller, who.user_id);
      makeLead(school, org, placed(school, org, next));
    },
  ),
  'POST /org/transfer_lead': answer<typeof Api.requestTransferLeadRole>(
    (school, { org_id, user_id }, caller) =>
      handOver(school, caller, org_id || caller.org.id, user_id),
  ),

  'POST /org/quit': answer<typeof Api.requestQuitOrg>((school, _params, { org, staff }) => {
    // Otherwise the org would be left with nobody to lead it.
    if (leads(staff, org)) throw new Refusal('请先将校长权限移交给其他员工');
    // Compares the record itself, not the person, so places that they have in other orgs remain.
    school.staff = school.staff.filter((one) => one !== staff);
  }),
  'POST /org/dissolve.json': answer<typeof Api.requestDissolveOrg>(
    (school, { quit_org_id }, caller) =>
      dissolve(school, orgToManage(school, caller, quit_org_id), actOf(caller.staff)),
  ),
  'POST /org/dissolve_and_quit': answer<typeof Api.requestDissolveQuitOrg>(
    (school, _params, caller) =>
      dissolve(school, orgToManage(school, caller, caller.org.id), actOf(caller.staff)),
  ),
};
