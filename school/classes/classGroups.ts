/*
 * Answers the requests that list classes: open ones grouped by course, teacher or learning
 * station, the open ones of a single such group, a search by name, and closed ones by month. Each
 * list starts from school.classes narrowed by heldBy for the caller's org. Class rows that leave
 * here pass through countedClasses, which adds the lesson figures, while the analysis requests
 * send nothing but counts. The routes at the end mostly choose a key or a filter and leave the
 * work to group, groupedBy, closedOf and closedBy.
 */
import { orderBy, partition } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassApi';
import type { ClassGroup, GroupType } from '../../src/classes/ClassApi';
import type { SchoolClass } from '../../src/classes/SchoolClass';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { DAY } from '../../src/common/time/Day';
import { now } from '../common/clock';
import { leads, setsUp } from '../common/family';
import { heldBy } from '../common/find';
import { page, under } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { coursesOf } from '../resources/resources';
import type { ClassRecord, Org, School } from '../School';
import { classRow } from './classes';

/**
 * Added to now() and compared with start_time below, so DAY has to be in the same unit as both.
 */
const WEEK = 7 * DAY;

/** Classes as the lists of the tab show them, with their lessons counted. */
function countedClasses({ lessons }: School, classes: ClassRecord[]): SchoolClass[] {
  // Grouping the lessons once saves a pass over all of them for each class. The key is the class
  // record itself, so the lookup below works by identity and a copied record would find nothing.
  const held = Map.groupBy(
    lessons.filter(({ suspended, type }) => !suspended && type === 'normal'),
    (one) => one.class,
  );
  const time = now();
  return classes.map((of) => {
    // A class without a normal, unsuspended lesson has no entry in the map; the empty list makes
    // both of its counts 0.
    const own = held.get(of) ?? [];
    // A window that rolls on from this moment, not a calendar week: a lesson starting right now
    // counts, one already begun or starting exactly a WEEK later does not.
    const coming = own.filter((one) => one.start_time >= time && one.start_time < time + WEEK);
    return {
      ...classRow(of),
      lesson_count: own.length,
      lessons_count_of_recent_week: coming.length,
    };
  });
}

/**
 * The result is an object and not a bare list, so that the course route can spread it next to its
 * own fields.
 */
const group = (school: School, org: Org, isIn: (of: ClassRecord) => boolean) => ({
  classes: countedClasses(
    school,
    school.classes.filter(heldBy(school, org)).filter((of) => !of.closed && isIn(of)),
  ),
});

/**
 * The requests for a single group share one reply type and differ only in the name of the id they
 * send.
 */
type Get<Name extends string> = (
  params: Record<Name, number>,
) => ReturnType<typeof Api.getGroupClassList>;

/** The last one first. */
const closedOf = (school: School, org: Org) =>
  orderBy(
    school.classes.filter(heldBy(school, org)).filter(({ closed }) => closed),
    [({ close_time = 0 }) => close_time],
    ['desc'],
  );
/**
 * The text serves as a grouping key and is compared for equality. A missing close_time counts as
 * 0, here as in the sorting and the period filter.
 */
const monthOf = ({ close_time = 0 }: Pick<ClassRecord, 'close_time'>) =>
  formatTime(close_time, 'YYYY-MM');

/** The classes that were closed in a time, under whatever they have in common. */
function closedBy<Key>(
  school: School,
  org: Org,
  { start_ts, end_ts }: { start_ts: number; end_ts: number },
  keysOf: (of: ClassRecord) => Key[],
) {
  // The start belongs to the period and the end does not, so a class closed exactly on the border
  // of two adjoining periods is counted in the later one only.
  const closed = closedOf(school, org).filter(
    ({ close_time = 0 }) => close_time >= start_ts && close_time < end_ts,
  );
  // The key is passed on whole, since each caller picks other fields from it; of the classes
  // themselves only their number leaves.
  return under(closed, keysOf).map(({ key, rows }) => ({ key, closed_count: rows.length }));
}

type Analysis = (
  params: Parameters<typeof Api.getCloseClassAnalysisByMonth>[1],
) => ReturnType<typeof Api.getCloseClassAnalysisByMonth>;

const WAYS: GroupType[] = ['course', 'teacher', 'learning_station'];

/** The open classes, under whatever they have in common, and those that have nothing. */
function groupedBy(
  school: School,
  { org, staff }: Caller,
  keysOf: (of: ClassRecord) => (ClassGroup | undefined)[],
) {
  // Closed classes stay in this list because closed_count is the difference: 12 held and 9 open
  // give 3.
  const own = school.classes.filter(heldBy(school, org));
  const open = own.filter(({ closed }) => !closed);
  // One entry for each pair of class and key, with undefined keys dropped. A class with two
  // teachers adds two entries, so the class_count values may sum to more than the number of open
  // classes.
  const keys = open.flatMap((of) => keysOf(of).flatMap((key) => key ?? []));
  // All three show_ flags of the reply rest on this one test; passing either half of it is enough.
  const isInCharge = leads(staff, org) || staff.roles.includes('教务');
  // Keys are joined by id, not by object, and the first one met supplies name, deleted and
  // avatar_uri. Open classes for which keysOf gives no key at all are sent in full as classes, so
  // that they do not vanish from the page.
  return {
    groups: [...Map.groupBy(keys, ({ id }) => id).values()].map((all) => ({
      id: all[0].id,
      name: all[0].name,
      deleted: all[0].deleted,
      avatar_uri: all[0].avatar_uri,
      class_count: all.length,
    })),
    reply: {
      group_by_params: WAYS,
      show_plus: isInCharge,
      show_makeup_manage: isInCharge,
      show_ask_for_leave_manage: isInCharge,
      closed_count: own.length - open.length,
      classes: countedClasses(
        school,
        open.filter((of) => !keysOf(of).some(Boolean)),
      ),
    },
  };
}

export const classGroupRoutes: Routes = {
  'GET /classes/group': answer<typeof Api.getClassesGroupByCourse>((school, _, caller) => {
    // A class without a course gives [undefined], which forms no group and puts the class into
    // reply.classes.
    const { groups, reply } = groupedBy(school, caller, ({ course }) => [course]);
    return { ...reply, courses: groups };
  }),
  'GET /classes/group/by_teacher': answer<typeof Api.getClassesGroupByTeacher>(
    (school, _, caller) => {
      const { groups, reply } = groupedBy(school, caller, ({ teachers }) => teachers);
      return { ...reply, teachers: groups };
    },
  ),
  'GET /classes/group/by_learning_station': answer<typeof Api.getClassesGroupByLearningStation>(
    (school, _, caller) => {
      // A missing classroom and a classroom without a learning station both end as undefined, so
      // either way the class is listed outside the groups.
      const { groups, reply } = groupedBy(school, caller, ({ classroom }) => [
        classroom?.learning_station,
      ]);
      return { ...reply, learning_stations: groups };
    },
  ),
  'GET /classes/search/v2': answer<typeof Api.getClassesSearch>(
    (school, { kw, closed, ...paging }, { org }) => {
      const word = kw.toLowerCase();
      const found = school.classes
        .filter(heldBy(school, org))
        .filter(({ name }) => name.toLowerCase().includes(word));
      // Split before paging, so find_closed_class_count covers every closed match, whichever of
      // the two lists was asked for and whichever page is shown.
      const [over, open] = partition(found, (of) => !!of.closed);
      return {
        kw,
        list: countedClasses(school, page(closed === '1' ? over : open, paging)),
        find_closed_class_count: over.length,
      };
    },
  ),

  'GET /classes/by_course': answer<Get<'course_id'>>((school, { course_id }, caller) => {
    const { org } = caller;
    const course = coursesOf(school, org).find(({ id }) => id === course_id);
    // An unknown course is refused, whereas an unknown teacher or learning station simply gets an
    // empty list of classes.
    if (!course) throw new Refusal('课程不存在或已删除', 404);
    // coursesOf can also yield a course of another org; such a course is shown but may not be
    // edited from here.
    const read_only = course.org_id !== org.id || !setsUp(school, caller);
    return { course, read_only, ...group(school, org, (of) => of.course?.id === course_id) };
  }),
  'GET /classes/by_teacher': answer<Get<'teacher_id'>>((school, { teacher_id }, { org }) =>
    group(school, org, ({ teachers }) => teachers.some(({ id }) => id === teacher_id)),
  ),
  'GET /classes/by_learning_station': answer<Get<'learning_station_id'>>(
    (school, { learning_station_id }, { org }) =>
      group(school, org, (of) => of.classroom?.learning_station?.id === learning_station_id),
  ),

  'GET /classes/closed_by_month': answer<typeof Api.getCloseClassListByMonth>(
    (school, paging, { org }) => {
      const closed = closedOf(school, org);
      // Only the page is grouped, so a month can be spread over two pages. Its total is therefore
      // counted on the full list: with 25 closed in a month and pages of 20, the first page lists
      // 20 and the next 5, both with a total of 25.
      const months = Map.groupBy(page(closed, paging), monthOf);
      return {
        periods: [...months].map(([month, list]) => ({
          period_str: month,
          month,
          total_closed_count: closed.filter((of) => monthOf(of) === month).length,
          list: countedClasses(school, list),
        })),
      };
    },
  ),
  'GET /classes/closed_by_month/analysis/by_staff': answer<Analysis>((school, asked, { org }) => ({
    list: closedBy(school, org, asked, ({ teachers }) => teachers).map(
      ({ key: { name, avatar_uri }, ...count }) => ({ ...count, staff: { name, avatar_uri } }),
    ),
  })),
  'GET /classes/closed_by_month/analysis/by_course': answer<Analysis>((school, asked, { org }) => ({
    list: closedBy(school, org, asked, ({ course }) => (course ? [course] : [])).map(
      ({ key, ...count }) => ({
        ...count,
        course: { name: key.name },
      }),
    ),
  })),
};
