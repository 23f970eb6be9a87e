import { remove } from 'es-toolkit';
import type { Org, School } from '../School';
import { arranges, arranging, familyOf, headOf, leads } from './family';
import { asSeenBy, isAllTheirs, isSeen, isTheirs, lookAt, within } from './parts';
import { type Caller, type May, Refusal } from './routes';

/** What belongs to an org, or to something that does: a card, a class, a student. */
type Held =
  | { org_id: number }
  | { occurrence: Held }
  | { assignment: Held }
  | { plan: Held }
  | { item: Held }
  | { purchase: Held }
  | { member: Held }
  | { class: Held }
  | { lesson: Held }
  | { card: Held }
  | { student: Held }
  | { lead: Held }
  | { staff: Held }
  | { card_type: Held };
const LINKS = [
  'occurrence',
  'assignment',
  'plan',
  'item',
  'purchase',
  'member',
  'class',
  'lesson',
  'card',
  'student',
  'lead',
  'staff',
  'card_type',
] as const;

function orgIdOf(record: Held): number | undefined {
  if ('org_id' in record) return record.org_id;
  const held = record as { [link in (typeof LINKS)[number]]?: Held };
  const link = LINKS.find((name) => held[name]);
  return link && orgIdOf(held[link]!);
}

/** The lists of the school that `find` knows. */
export type Kind = {
  [Name in keyof School]-?: School[Name] extends (Held & { id: number })[] ? Name : never;
}[keyof School];

const NAMES: Partial<Record<Kind, string>> = {
  staff: '员工',
  students: '学员',
  assignments: '作业',
  occurrences: '作业',
  homeworks: '作业',
  leads: '线索',
  leadActivities: '跟进记录',
  classes: '班级',
  lessons: '课节',
  courses: '课程',
  classrooms: '教室',
  stations: '教学点',
  rules: '重复规则',
  cards: '课卡',
  cardTypes: '课卡类型',
  purchases: '课时包',
  orders: '订单',
  goods: '杂费',
  faceDevices: '设备',
  faceScans: '刷脸记录',
  cardGoods: '商品',
  smartForms: '表单',
  payments: '流水',
  accounts: '账户',
  contracts: '合同',
  receiptOrders: '收款单',
  notices: '群发',
  pointGoods: '商品',
  redemptions: '兑换记录',
  renewPlans: '续费计划',
  renewItems: '待续费课卡',
  renewTalks: '跟进记录',
};

/** Where a person works, with all that is under the orgs that they lead; only where they may do what they ask for. */
export function orgsOf(school: School, { person, token, look, may, isWhole }: Caller) {
  const places = school.staff.filter(({ user_id }) => user_id === person.id);
  return school.orgs
    .flatMap((org) =>
      places.filter(({ org_id }) => org_id === org.id).map((staff) => ({ org, staff })),
    )
    .flatMap(({ org, staff }) =>
      (leads(staff, org) ? familyOf(school, org) : [org]).map((one) => ({ org: one, staff })),
    )
    .filter((place) => !may || may(school, { person, token, look, ...place }))
    .map(({ org, staff }) => (isWhole ? org : asSeenBy(school, org, staff, look)));
}

/**
 * The same orgs, whatever somebody looks after there: for the lessons and classes in which they see to one of
 * their students.
 */
export const wholeOf = <Where extends Holder>(holder: Where): Where =>
  'person' in holder ? { ...holder, isWhole: true } : (within(holder, undefined) as Where);

/** One of the caller's orgs. */
export function orgOf(school: School, caller: Caller, id: number) {
  const org = orgsOf(school, caller).find((one) => one.id === id);
  if (!org) throw new Refusal('您不在此机构中', 403);
  return org;
}

/** The org that the caller works in, or with the caller all of theirs. */
type Holder = Org | Caller;

const orgsIn = (school: School, holder: Holder) =>
  'person' in holder ? orgsOf(school, holder) : [holder];

/** Tells what they hold, as far as the caller looks after it: `school.students.filter(heldBy(school, org))`. */
export function heldBy(school: School, holder: Holder) {
  const orgs = new Map<number | undefined, Org>(orgsIn(school, holder).map((org) => [org.id, org]));
  return (record: Held) => {
    const org = orgs.get(orgIdOf(record));
    return !!org && isSeen(org, record);
  };
}

/** Whether somebody may do something where a record is, by the role that they have there. */
export const mayAt = (school: School, caller: Caller, may: May, record: Held) =>
  heldBy(school, wholeOf({ ...caller, may }))(record);

/**
 * Whether somebody arranges lessons, cards and money where a record is, as `arranged` asks for a whole route:
 * what `find` brings may be in another of their orgs than the one that they work in, and both roles count.
 */
export const arrangesAt = (school: School, caller: Caller, record: Held) =>
  arranges(caller.staff) && mayAt(school, caller, arranging, record);

/** Forgets all that an org holds, but for some kinds of record. */
export function forget(school: School, org: Org, kept: (keyof School)[] = []) {
  const isHeld = heldBy(school, org);
  const spared = new Set<unknown>(kept.map((name) => school[name]));
  for (const records of [...Object.values(school), ...Object.values(school.moments)]) {
    if (Array.isArray(records) && !spared.has(records))
      remove(records, (one) => typeof one === 'object' && isHeld(one));
  }
  school.leadStrategies.delete(org.id);
  school.publicSeas.delete(org.id);
}

/** The institution's other campuses are there to go to; what others hold isn't there. */
function isNear(school: School, holder: Holder, record: Held) {
  const headAbove = (id?: number) => {
    const org = school.orgs.find((one) => one.id === id);
    return org && headOf(school, org);
  };
  return orgsIn(school, holder).some(({ id }) => headAbove(id) === headAbove(orgIdOf(record)));
}

/** The record that a request names by its id. */
export function find<Name extends Kind>(school: School, holder: Holder, kind: Name, id: number) {
  const records: (Held & { id: number })[] = school[kind];
  const found = records.find((one) => one.id === id);
  const org = found && orgsIn(school, holder).find((one) => one.id === orgIdOf(found));
  if (!org) {
    const isElsewhere = found && isNear(school, holder, found);
    throw new Refusal(
      isElsewhere ? '请切换到该校区访问' : `${NAMES[kind] ?? '记录'}不存在或已删除`,
      404,
    );
  }
  checkPart(isSeen(org, found));
  lookAt(org, found);
  return found as School[Name][number];
}

/** Refuses what the caller doesn't look after. What is about a student in a lesson is theirs if either is. */
export const checkTheirs = (org: Org, record: object) => checkPart(isTheirs(org, record));

/** Refuses what the caller may not even look at. */
export const checkSeen = (org: Org, record: object) => checkPart(isSeen(org, record));

function checkPart(isIt: boolean) {
  if (!isIt) throw new Refusal('不在您的管理范围内', 403);
}

/** Whether the caller looks after all whom some records are about: others may share them. */
export const areAllTheirs = (org: Org, records: object[]) =>
  records.every((one) => isAllTheirs(org, one));

/** What several share is there to see for each of them, but goes only with whoever looks after all. */
export const checkWhole = (org: Org, records: object[]) => checkPart(areAllTheirs(org, records));
