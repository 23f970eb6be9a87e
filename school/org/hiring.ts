/*
 * Lists the roles an org offers and takes on new staff in one org or in several. Each request is
 * first resolved into places, an org with role names, which checks that the caller may manage the
 * org. The pre_create routes only answer with a question to confirm, while the create routes run
 * the same checks again and then engage the person, so neither relies on the other having been
 * called.
 */
import type * as Api from '../../src/org/OrgApi/staff';
import type { StaffRole } from '../../src/org/StaffRole';
import { LEAD, manages } from '../common/family';
import { orgOf } from '../common/find';
import { engage, mobileOf } from '../common/people';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { orgToManage } from './orgInfo';

/**
 * The order matters: rolesOf numbers the roles by place, starting at 1, so 老师 is 2. A role put in
 * the middle would shift the ids of those after it.
 */
const CAMPUS_ROLES = [
  { name: '教务', note: '排课、管理班级和学员' },
  { name: '老师', note: '给自己的课节点名、点评' },
  { name: '课程顾问', note: '跟进线索，办理报名和续费' },
  { name: '财务', note: '查看收支，处理退费' },
  { name: '前台' },
];

/** What staff of the org can be; who leads it is decided elsewhere. */
export const rolesOf = ({ type }: Org): StaffRole[] =>
  (type === 'campus' ? CAMPUS_ROLES : [{ name: `${LEAD[type]}助理` }, { name: '财务' }]).map(
    (role, place) => ({ id: place + 1, ...role }),
  );

interface Place {
  org: Org;
  roles: string[];
}
/** Where a new colleague is to work, as what. */
function placeOf(school: School, caller: Caller, org_id: number, role_ids: number[]): Place {
  const org = orgToManage(school, caller, org_id, manages);
  const offered = rolesOf(org);
  // Ids that the org doesn't offer drop out silently; the request is refused only if none is left.
  const roles = role_ids.flatMap((id) => offered.filter((role) => role.id === id));
  if (!roles.length) throw new Refusal(`请为「${org.name}」设置角色`);
  return { org, roles: roles.map(({ name }) => name) };
}
function placesOf(school: School, caller: Caller, { roles }: Api.NewSharedStaff) {
  // With no places, the later loops would do nothing and the request would seem to succeed.
  if (!roles.length) throw new Refusal('请选择校区');
  return roles.map(({ org_id, role_ids }) => placeOf(school, caller, org_id, role_ids));
}

type Newcomer = Pick<Api.NewStaff, 'name' | 'mobile'>;

/** The mobile of somebody who works in none of these places yet. */
function checked(school: School, sent: Newcomer, places: Place[]) {
  const mobile = mobileOf(sent.mobile);
  for (const { org } of places) {
    // The same mobile may work in other orgs; only the places asked for count.
    if (school.staff.some((one) => one.org_id === org.id && one.mobile === mobile)) {
      throw new Refusal(`此手机号已是「${org.name}」的员工`);
    }
  }
  return mobile;
}

/** Whoever has a login already may be somebody else than the user thinks. */
function doubt(school: School, sent: Newcomer, places: Place[]) {
  // Somebody already employed in one of the places is refused here, so the question is asked only
  // about people known from elsewhere.
  const mobile = checked(school, sent, places);
  const isKnown = school.people.some((one) => one.mobile === mobile);
  return { toast: isKnown ? '此手机号已注册，确定添加为员工？' : '' };
}

function hire(school: School, sent: Newcomer, places: Place[]) {
  // All places are checked before the first engage, so a refusal for the second org doesn't leave
  // the person hired in the first.
  const mobile = checked(school, sent, places);
  for (const { org, roles } of places) {
    engage(school, org.id, { name: sent.name, mobile, roles });
  }
}

export const hiringRoutes: Routes = {
  'GET /role/list': answer<typeof Api.getRoleList>((school, { org_id }, caller) => ({
    roles: rolesOf(orgOf(school, caller, org_id)),
  })),
  'POST /staff/pre_create.json': answer<typeof Api.requestPreCreateStaff>((school, sent, caller) =>
    doubt(school, sent, [placeOf(school, caller, sent.org_id, sent.role_ids)]),
  ),
  'POST /staff/create.json': answer<typeof Api.requestCreateStaff>((school, sent, caller) =>
    hire(school, sent, [placeOf(school, caller, sent.org_id, sent.role_ids)]),
  ),
  'POST /staff/batch_roles/pre_create.json': answer<typeof Api.requestPreBatchCreateStaff>(
    (school, sent, caller) => doubt(school, sent, placesOf(school, caller, sent)),
  ),
  'POST /staff/batch_roles/create.json': answer<typeof Api.requestBatchCreateStaff>(
    (school, sent, caller) => hire(school, sent, placesOf(school, caller, sent)),
  ),
};
