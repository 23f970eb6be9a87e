/*
 * Narrows the school for staff whose scope is limited, by handing routes a proxy in its place. For
 * each request the caller's scope record is looked up and turned into a set of students and
 * classes, and records are traced to one of these through ABOUT. Reads get filtered lists; changes
 * get whole lists along with `part`, which can test a single record. Open routes are left alone,
 * and whoever manages the org gets the plain school.
 */
import { mapValues } from 'es-toolkit';
import { manages } from '../common/family';
import type { Kind } from '../common/find';
import type { Caller, Routes } from '../common/routes';
import type { ClassRecord, School, Staff, StudentRecord } from '../School';
import { hasLeft } from '../timetable/roll';
import type { ScopeRecord } from './scopes';

/** The part of an org that somebody looks after. */
interface Part {
  scope: ScopeRecord;
  holds: (kind: Kind, record: object) => boolean;
}
declare module '../School' {
  interface School {
    /** While somebody is answered who doesn't look after everything. */
    part?: Part;
  }
}

/** Whose records these are. All staff share the others, such as rooms. */
const ABOUT: {
  /**
   * A kind without an entry, or a record that leads to undefined, counts as shared by all staff.
   */
  [Name in Kind]?: (one: School[Name][number]) => StudentRecord | ClassRecord | undefined;
} = {
  students: (one) => one,
  classes: (one) => one,
  lessons: (one) => one.class,
  rules: (one) => one.class,
  moves: ({ member }) => member.student,
  cards: (one) => one.student,
  purchases: ({ card }) => card.student,
  deductions: ({ card }) => card.student,
  orders: (one) => one.student,
  payments: (one) => one.student,
  leaveRequests: (one) => one.student,
  leads: (one) => one.student,
  leadActivities: ({ lead }) => lead.student,
  pauses: (one) => one.student,
  // The first target stands for the whole assignment, so targets must not be empty.
  assignments: ({ targets }) => targets[0].class,
  occurrences: ({ assignment }) => assignment.targets[0].class,
  homeworks: (one) => one.student,
  faceScans: (one) => one.student,
  redemptions: (one) => one.student,
  ratings: (one) => one.student,
  renewItems: ({ card }) => card.student,
  renewTalks: ({ item }) => item.card.student,
};

/** What somebody teaches stays theirs, whatever else they look after. */
const teaches = (staff: Staff, record: object) =>
  'teachers' in record && (record as ClassRecord).teachers.includes(staff);

function partOf({ students, classes }: School, scope: ScopeRecord): Part {
  const { staff, student_ids, course_ids, location_ids } = scope;
  const isChosen = ({ id }: StudentRecord) => student_ids.includes(id);
  // Students still in the class; the empty array drops members who have left.
  const present = (of: ClassRecord) =>
    of.members.flatMap((one) => (hasLeft(one) ? [] : one.student));
  const includes = (ids: number[], one?: { id: number }) => !!one && ids.includes(one.id);
  // One test for each kind of scope, of which the last line picks the one that applies.
  const isMine = {
    all: () => true,
    // Judged by who is present now. With student 5 gone and 7 present, a scope of [5] doesn't
    // cover the class; with nobody present it does.
    subset_students: (of: ClassRecord) => !present(of).length || present(of).some(isChosen), // a new one
    subset_courses: (of: ClassRecord) => includes(course_ids, of.course),
    // A class without a room or station gives undefined here, which `includes` turns into false.
    subset_locations: (of: ClassRecord) => includes(location_ids, of.classroom?.learning_station),
  }[scope.scope];

  const taught = classes.filter((of) => teaches(staff, of));
  const own = classes.filter(isMine);
  const placed = new Set(classes.flatMap(present));
  // Chosen students are taken as they are. For the other scopes, say course 2, students in a class
  // of course 2 are held and so are those in no class at all, but not one who is only in a class
  // of course 3.
  const theirs =
    scope.scope === 'subset_students'
      ? students.filter(isChosen)
      : [...own.flatMap(present), ...students.filter((one) => !placed.has(one))]; // to join them
  // Students and classes share one set because ABOUT yields either. They are compared by identity,
  // so the records must be the school's own objects.
  const held = new Set<object>([...taught, ...own, ...theirs, ...taught.flatMap(present)]);
  return {
    scope,
    holds(kind, record) {
      const about = ABOUT[kind]?.(record as never);
      // The last test keeps a record that names this person among its own teachers even when its
      // class isn't held.
      return !about || held.has(about) || teaches(staff, record);
    },
  };
}

function scopeOf(school: School, { person }: Caller, request: Request) {
  // A missing header becomes Number(null), which is 0.
  const org_id = Number(request.headers.get('Org-Id'));
  const found = school.scopes.find(
    ({ staff, scope }) => scope !== 'all' && staff.user_id === person.id && staff.org_id === org_id,
  );
  const org = school.orgs.find(({ id }) => id === org_id);
  // Managing the org outweighs a limited record that may still exist for the person.
  return org && !manages(school, person, org) ? found : undefined;
}

/** The school without what lies outside a part of it. To change something, all lists are needed. */
function seenBy(school: School, part: Part, isRead: boolean) {
  // `part` lives in this map and not on the shared school, so other requests never see it.
  const known = new Map<string | symbol, unknown>([['part', part]]);
  return new Proxy(school, {
    get(all, name) {
      // Filters a list when it is first read and keeps the result for the rest of the request.
      // Changes skip this, because a push to a filtered copy would be lost.
      if (isRead && name in ABOUT && !known.has(name)) {
        const records: object[] = all[name as Kind];
        known.set(
          name,
          records.filter((one) => part.holds(name as Kind, one)),
        );
      }
      return known.has(name) ? known.get(name) : all[name as Kind];
    },
  });
}

/** The same routes, for whom an admin's scope is all there is: `find` and the school's lists end there. */
export const scoped = (routes: Routes): Routes =>
  mapValues(routes, (route, name) => {
    if (route.open) return route;
    const isRead = name.startsWith('GET');
    const reply: typeof route.reply = (school, params, caller, request) => {
      const scope = scopeOf(school, caller, request);
      // can_view_out opens reading only; changes stay within the part.
      const isFree = !scope || (isRead && scope.can_view_out);
      const seen = isFree ? school : seenBy(school, partOf(school, scope), isRead);
      return route.reply(seen, params, caller, request);
    };
    // A copy, so the table passed in keeps its unscoped reply.
    return { ...route, reply };
  });
