import type { Org, Person, School, Staff } from '../School';
import { isAllTheirs, looksAfterAll } from './parts';
import {
  askedBy,
  type Caller,
  type May,
  type Opened,
  Refusal,
  type Routes,
  writtenBy,
} from './routes';

/** The role of whoever leads an org of this type. */
export const LEAD = { headquarters: '总校长', region: '区域校长', campus: '校长' };

/** The role of whoever assists them, or has led the org before. */
const assistantIn = ({ type }: Org) => `${LEAD[type]}助理`;

export const leads = ({ roles }: Staff, { type }: Org) => roles.includes(LEAD[type]);

/** Refuses whoever doesn't lead. */
export function checkLead(isLead: boolean) {
  if (!isLead) throw new Refusal('只有校长可以进行此操作', 403);
}

/** The topmost org above it, or itself. */
export function headOf({ orgs }: Pick<School, 'orgs'>, org: Org): Org {
  const above = orgs.find(({ id }) => id === org.parent_id);
  return above ? headOf({ orgs }, above) : org;
}

/** The org with all that is under it. */
export function familyOf({ orgs }: School, org: Org) {
  const family = [org];
  for (const { id } of family) family.push(...orgs.filter(({ parent_id }) => parent_id === id));
  return family;
}

/** The campus of something, for whoever looks at it from another one. */
export const campusFrom = ({ orgs }: School, org: { id: number }, { org_id }: { org_id: number }) =>
  orgs.find(({ id }) => id === org_id && id !== org.id)?.name;

/** How many people work in the org and all that is under it. */
export function countStaff(school: School, org: Org) {
  const ids = new Set(familyOf(school, org).map(({ id }) => id));
  const places = school.staff.filter(({ org_id }) => ids.has(org_id));
  return new Set(places.map(({ user_id }) => user_id)).size;
}

/** Whether a person leads the org, or one above it. */
export function leadsOver(school: School, person: Person, org: Org): boolean {
  const above = school.orgs.find(({ id }) => id === org.parent_id);
  return (
    school.staff.some((one) => inOrg(one, org) && one.user_id === person.id && leads(one, org)) ||
    (!!above && leadsOver(school, person, above))
  );
}
/** Whether a person runs the org, as its principal or for them. */
export const manages = (school: School, person: Person, org: Org) =>
  leadsOver(school, person, org) ||
  school.staff.some(
    (one) => inOrg(one, org) && one.user_id === person.id && one.roles.includes(assistantIn(org)),
  );

/** Whether somebody may set up the org that they work in: the academic admin may, too. */
export const administers = (school: School, { person, org, staff }: Caller) =>
  manages(school, person, org) || staff.roles.includes('教务');

/** Whoever has made something can change it, and so can whoever sets up the org and looks after it. */
export const owns = (school: School, caller: Caller, record: { by?: Staff }) =>
  record.by === caller.staff || (administers(school, caller) && isAllTheirs(caller.org, record));

/** Teachers hold lessons; everybody else also arranges them, with classes, cards and money. */
export const arranges = ({ roles }: Staff) => roles.some((role) => role !== '老师');

export const arranging: May = (_, { staff }) => arranges(staff);

/**
 * Routes that teachers have no use for. What opens a form stands among them, too: nobody fills it in
 * only to be refused at its end. So does money, which teachers don't see.
 */
export const arranged = <All extends Routes>(routes: All & Opened<All>) =>
  askedBy<All>(arranging, routes);

/** What the whole org shares isn't changed by whoever looks after only a part of it. */
export const forAll =
  (may: May): May =>
  (school, caller) =>
    may(school, caller) && looksAfterAll(school, caller.staff);

/** Whether somebody sets up the org for all. */
export const setsUp = forAll(administers);
/** Whether somebody arranges what all staff use, such as goods and prices. */
export const stocks = forAll(arranging);

/** Settings of the org: whoever administers a part of it reads them, and finds `read_only` in each reply. */
export const settings = <All extends Routes>(routes: All & Opened<All>) =>
  askedBy<Routes>(administers, writtenBy(setsUp, routes as Routes) as Routes & Opened<Routes>);

/** The same for what all but teachers see. */
export const stocked = <All extends Routes>(routes: All & Opened<All>) =>
  askedBy<Routes>(arranging, writtenBy(stocks, routes as Routes) as Routes & Opened<Routes>);

/** Routes that teachers may read by, though they change nothing there. */
export const readByTeachers = (routes: Routes) => writtenBy(arranging, routes);

const inOrg = ({ org_id }: Staff, { id }: Org) => org_id === id;

/** Somebody who works in the org. */
export function colleagueIn({ staff }: School, org: Org, user_id?: number) {
  const found = staff.find((one) => inOrg(one, org) && one.user_id === user_id);
  if (!found) throw new Refusal('此员工不在机构中');
  return found;
}

export const teachersIn = ({ staff }: School, org_id: number) =>
  staff.filter((one) => one.org_id === org_id && one.roles.includes('老师'));

export const leadIn = ({ staff }: School, org: Org) =>
  staff.find((one) => inOrg(one, org) && leads(one, org));

/** Makes a member of the staff the principal; who was it before assists them from now on. */
export function makeLead({ staff }: School, org: Org, next: Staff) {
  const role = LEAD[org.type];
  const assistant = assistantIn(org);
  for (const one of staff) {
    if (!inOrg(one, org) || !leads(one, org)) continue;
    one.roles = one.roles.map((name) => (name === role ? assistant : name));
  }
  next.roles = [role, ...next.roles.filter((name) => name !== assistant)];
}
