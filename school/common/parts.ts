import { memoize } from 'es-toolkit';
import type { ScopeRecord } from '../org/scopes';
import type { ClassRecord, LessonRecord, Org, School, Staff, StudentRecord } from '../School';
import { hasLeft } from '../timetable/roll';

/** What somebody sees who changes nothing. */
export interface Look {
  /** It is more than what they look after: the reply says `read_only`. */
  isBeyond?: boolean;
}
/** What a member of the staff looks after, where it isn't all. */
interface Part {
  /** As it was set; teachers have none. */
  scope?: ScopeRecord;
  holds: (record: object) => boolean;
  look?: Look;
  /** They may look beyond it, though they change nothing there. */
  seesOut?: boolean;
}
declare module '../School' {
  interface Org {
    /** That of the caller, in their own org: `find` and `heldBy` end there. */
    part?: Part;
  }
}

/** What leads from a record to whom it is about, the nearest first. */
const LINKS = [
  'student',
  'card',
  'lead',
  'member',
  'purchase',
  'item',
  'order',
  'deduction',
  'under',
  'homework',
  'class',
  'lesson',
  'occurrence',
  'assignment',
  'targets',
  'classes',
  'students',
  'scores',
] as const;
type Link = (typeof LINKS)[number];

/** Kinds whose records are about no student and no class. */
type Impersonal = {
  [Kind in keyof School]: School[Kind] extends (infer Row)[]
    ? Row extends StudentRecord | ClassRecord
      ? never
      : Extract<keyof Row, Link> extends never
        ? Kind
        : never
    : never;
}[keyof School];

/** All staff share them. A new kind without any of the links doesn't compile until it stands here. */
export const SHARED: { [Kind in Impersonal & string]: true } = {
  accounts: true,
  agentSessions: true,
  cardGoods: true,
  cardTypes: true,
  classrooms: true,
  courses: true,
  dayTimes: true,
  faceConfigs: true,
  faceDevices: true,
  goods: true,
  holidays: true,
  leadFields: true,
  leaveSubscribers: true,
  messages: true,
  orderSubscribers: true,
  orgs: true,
  people: true,
  perfSettings: true,
  pointGoods: true,
  pointRules: true,
  renewPlans: true,
  renewRules: true,
  scopes: true,
  scoreCategories: true,
  siteVisits: true,
  smartForms: true,
  smsLogs: true,
  smsOrders: true,
  sources: true,
  specs: true,
  staff: true,
  stations: true,
  studentFields: true,
  sundries: true,
  sundryCategories: true,
  supportRequests: true,
  teacherTimes: true,
};

/** The students or classes that a record is about. What is about nobody is everybody's. */
export function aboutOf(record: object): (StudentRecord | ClassRecord)[] {
  if ('pinyin_name' in record || 'members' in record) return [record as StudentRecord];
  const links = record as { [link in Link]?: object | object[] };
  const isAlone = (record as Partial<LessonRecord>).type === 'trial'; // its class is but a name
  const link = isAlone ? 'students' : LINKS.find((name) => links[name]);
  return link ? [links[link] ?? []].flat().flatMap(aboutOf) : [];
}

/** What somebody teaches stays theirs, whatever else they look after. */
function teaches(staff: Staff, record: object) {
  const { teachers = [], assistants = [] } = record as Partial<ClassRecord>;
  return [...teachers, ...assistants].includes(staff);
}

/** Whether whoever works in an org looks after a record of its, and so may change it. */
export const isTheirs = ({ part }: Org, record: object) => !part || part.holds(record);

/** Whether it is there for them. */
export const isSeen = (org: Org, record: object) => !!org.part?.seesOut || isTheirs(org, record);

/** The reply that shows it says whether they may change it. */
export function lookAt(org: Org, record: object) {
  if (org.part?.look && !isTheirs(org, record)) org.part.look.isBeyond = true;
}

/** Academic admins may look after a part, but not once they run the org. */
const mayHavePart = ({ roles }: Staff) =>
  roles.includes('教务') && !roles.some((role) => role.includes('校长'));

/** Teachers know of nobody who hasn't enrolled, unless they come to one of their lessons. */
function partOfTeacher(school: School, staff: Staff): Part {
  const met = memoize(() => {
    const lessons = school.lessons.filter((one) => teaches(staff, one));
    return new Set(lessons.flatMap(({ students }) => students.map((one) => one.student)));
  });
  const isKnown = (one: StudentRecord | ClassRecord) =>
    !('new_status' in one) || one.new_status !== 'suspect' || met().has(one);
  return {
    holds(record) {
      const about = aboutOf(record);
      return !about.length || about.some(isKnown);
    },
  };
}

/** An org as somebody works in it. Who looks after a part may look beyond it if their scope says so. */
export function asSeenBy(school: School, org: Org, staff: Staff, look?: Look): Org {
  if (staff.roles.every((role) => role === '老师'))
    return within(org, partOfTeacher(school, staff));
  const scope = school.scopes.find((one) => one.staff === staff);
  if (!scope || scope.scope === 'all' || !mayHavePart(staff)) return org;

  const { student_ids, course_ids, location_ids } = scope;
  const isChosen = ({ id }: StudentRecord) => student_ids.includes(id);
  const present = (of: ClassRecord) =>
    of.members.flatMap((one) => (hasLeft(one) ? [] : one.student));
  const includes = (ids: number[], one?: { id: number }) => !one || ids.includes(one.id);
  const isMine = {
    subset_students: (of: ClassRecord) => !present(of).length || present(of).some(isChosen), // a new one
    subset_courses: (of: ClassRecord) => includes(course_ids, of.course),
    subset_locations: (of: ClassRecord) => includes(location_ids, of.classroom?.learning_station),
  }[scope.scope];

  const { students, classes } = school;
  const taught = classes.filter((of) => teaches(staff, of));
  const followed = school.leads.filter((one) => one.salesman === staff).map((one) => one.student);
  const own = classes.filter(isMine);
  const placed = new Set(classes.flatMap(present));
  const theirs =
    scope.scope === 'subset_students'
      ? students.filter(isChosen)
      : [...own.flatMap(present), ...students.filter((one) => !placed.has(one))]; // to join them
  const held = new Set<object>([
    ...[...taught, ...own],
    ...[...theirs, ...followed, ...taught.flatMap(present)],
  ]);
  const holds = (record: object) => {
    const about = aboutOf(record);
    return !about.length || about.some((one) => held.has(one)) || teaches(staff, record);
  };
  return within(org, { scope, holds, look, seesOut: !!look && scope.can_view_out });
}

/** The org as whoever looks after a part of it sees it. */
export const within = (org: Org, part: Part) =>
  new Proxy(org, { get: (all, name) => (name === 'part' ? part : all[name as keyof Org]) });
