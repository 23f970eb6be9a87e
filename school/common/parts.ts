import { memoize } from 'es-toolkit';
import type { ScopeRecord } from '../org/scopes';
import type {
  ClassRecord,
  LessonRecord,
  Org,
  School,
  Staff,
  StudentRecord,
  Teaching,
} from '../School';

/** What somebody sees who changes nothing. */
export interface Look {
  /** It is more than what they look after: the reply says `read_only`. */
  isBeyond?: boolean;
}
/** What a member of the staff looks after, where it isn't all. */
interface Part {
  /** As it was set; teachers have none. */
  scope?: ScopeRecord;
  /** Whether some of those whom it is about are theirs, or all. */
  holds: (record: object, of?: 'some' | 'every') => boolean;
  look?: Look;
  /** What else they may look at, though they change nothing there. */
  shows?: (record: object) => boolean;
}
declare module '../School' {
  interface Org {
    /** That of the caller, in their own org: `find` and `heldBy` end there. */
    part?: Part;
  }
}

/** What leads from a record to the students whom it is about, the nearest first. */
const PEOPLE = [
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
  'students',
  'scores',
] as const;
/** What leads to the class where it was. */
const PLACES = ['class', 'lesson'] as const;
/** What several classes may share leads to them where it is about no student. */
const GROUPS = ['occurrence', 'assignment', 'targets', 'classes'] as const;
type Link = (typeof PEOPLE | typeof PLACES | typeof GROUPS)[number];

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

function linked(record: object, names: readonly Link[]): object[] {
  const links = record as { [link in Link]?: object | object[] };
  const link = names.find((name) => links[name]);
  return link ? [links[link] ?? []].flat() : [];
}

const isStudent = (record: object): record is StudentRecord => 'pinyin_name' in record;
const isClass = (record: object): record is ClassRecord => 'members' in record;
const isLesson = (record: object): record is LessonRecord => 'removed' in record;

function teaches(staff: Staff, { teachers, assistants }: Teaching) {
  return [...teachers, ...assistants].includes(staff);
}

/** Whether whoever works in an org looks after a record of its, and so may change it. */
export const isTheirs = ({ part }: Org, record: object) => !part || part.holds(record);

/** Whether they look after all whom it is about: what several share is deleted or closed only by those. */
export const isAllTheirs = ({ part }: Org, record: object) => !part || part.holds(record, 'every');

/** Whether it is there for them. */
export const isSeen = (org: Org, record: object) =>
  isTheirs(org, record) || !!org.part?.shows?.(record);

/** The reply that shows it says whether they may change it. */
export function lookAt(org: Org, record: object) {
  if (org.part?.look && !isTheirs(org, record)) org.part.look.isBeyond = true;
}

/** Academic admins may look after a part, but not once they run the org. */
const mayHavePart = ({ roles }: Staff) =>
  roles.includes('教务') && !roles.some((role) => role.includes('校长'));

/** The part of the org that somebody looks after, where it isn't all of it. */
export function scopeOf({ scopes }: School, staff: Staff) {
  const scope = scopes.find((one) => one.staff === staff);
  return scope?.scope !== 'all' && mayHavePart(staff) ? scope : undefined;
}

/** What the whole org shares, such as courses, rooms and rules, is changed by whoever looks after all of it. */
export const looksAfterAll = (school: School, staff: Staff) => !scopeOf(school, staff);

/** Teachers know of nobody who hasn't enrolled, unless they come to one of their lessons. */
function partOfTeacher(school: School, staff: Staff): Part {
  const met = memoize(() => {
    const lessons = school.lessons.filter((one) => teaches(staff, one));
    return new Set(lessons.flatMap(({ students }) => students.map((one) => one.student)));
  });
  const holds = (record: object): boolean => {
    if (isStudent(record)) return record.new_status !== 'suspect' || met().has(record);
    const people = isClass(record) || isLesson(record) ? [] : linked(record, PEOPLE);
    return !people.length || people.some((one) => holds(one));
  };
  return { holds };
}

/**
 * What an academic admin looks after, if that is a part of the org:
 *
 * A student is hers who was chosen for her, or whom she accompanies. If she has courses or sites instead, it is
 * whoever is or was in one of her classes, and whoever has never been in any, unless a colleague still talks
 * with them. In each case the leads that she follows are hers, too, unless they had enrolled before.
 *
 * A class is hers that she teaches or has created, and those of her courses or sites.
 *
 * What is about a student in a lesson or a class is hers if the one or the other is: `wholeOf` finds lessons
 * and classes where she may place her students. What is about nobody is everybody's to read (`setsUp`).
 */
function partOfAdmin(school: School, staff: Staff, scope: ScopeRecord, look?: Look): Part {
  const { student_ids, course_ids, location_ids } = scope;
  const includes = (ids: number[], one?: { id: number }) => !!one && ids.includes(one.id);
  const isChosen = {
    subset_students: () => false,
    subset_courses: (of: ClassRecord) => includes(course_ids, of.course),
    subset_locations: (of: ClassRecord) => includes(location_ids, of.classroom?.learning_station),
    all: () => true,
  }[scope.scope];
  const classes = new Set(
    school.classes.filter((of) => teaches(staff, of) || of.created?.by === staff || isChosen(of)),
  );
  const members = ({ members: all }: ClassRecord) => all.map(({ student }) => student);
  const taught = new Set([...classes].flatMap(members));

  const followed = school.leads.filter(
    ({ salesman, student: { new_status, since = 0 }, since: talked }) =>
      salesman === staff && (new_status === 'suspect' || since > talked),
  );
  const taken = new Set(
    school.leads.filter((one) => !one.ended && one.salesman).map(({ student }) => student),
  );
  const students = new Set(followed.map(({ student }) => student));
  const placed = new Set(school.classes.flatMap(members));
  for (const one of school.students) {
    const isHers =
      scope.scope === 'subset_students'
        ? student_ids.includes(one.id) || one.server === staff
        : taught.has(one) ||
          (!placed.has(one) && !(one.new_status === 'suspect' && taken.has(one)));
    if (isHers) students.add(one);
  }

  const holds: Part['holds'] = (record, of = 'some') => {
    if (isStudent(record)) return students.has(record);
    if (isClass(record)) return classes.has(record);
    if (isLesson(record)) {
      const isForGuests = record.type !== 'normal' && record.students.length > 0;
      return (
        teaches(staff, record) ||
        classes.has(record.class) ||
        (isForGuests && record.students.every(({ student }) => students.has(student)))
      );
    }
    const sides = [PEOPLE, PLACES]
      .map((names) => linked(record, names))
      .filter((all) => all.length);
    if (!sides.length) sides.push(linked(record, GROUPS));
    // What is about nobody is the whole org's.
    const [any] = sides.flat();
    if (!any) return of === 'some' || (record as { by?: Staff }).by === staff;
    return sides.some((all) => all[of]((one) => holds(one, of)));
  };

  /** Where her students are, and who is in her classes: she looks at that, though it isn't hers to change. */
  const isNear = (record: object): boolean => {
    if (isStudent(record)) return taught.has(record);
    if (isClass(record)) return members(record).some((one) => students.has(one));
    if (isLesson(record)) return record.students.some(({ student }) => students.has(student));
    return !linked(record, PEOPLE).length && linked(record, [...PLACES, ...GROUPS]).some(isNear);
  };
  return { scope, holds, look, shows: look && (scope.can_view_out ? () => true : isNear) };
}

/** An org as somebody works in it. */
export function asSeenBy(school: School, org: Org, staff: Staff, look?: Look): Org {
  if (staff.roles.every((role) => role === '老师'))
    return within(org, partOfTeacher(school, staff));
  const scope = scopeOf(school, staff);
  return scope ? within(org, partOfAdmin(school, staff, scope, look)) : org;
}

/** The org as whoever looks after a part of it sees it. */
export const within = (org: Org, part?: Part) =>
  new Proxy(org, { get: (all, name) => (name === 'part' ? part : all[name as keyof Org]) });
