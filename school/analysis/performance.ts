/*
 * Works out what each teacher has done in a span of time, for every metric, as rankings, as
 * spreadsheets and in detail by class or lesson. Each metric turns a lesson into entries that say
 * who is credited with how much; `doneIn` picks the lessons and collects these entries, and all
 * answers group and sum them. Routes are built once for each metric from the same templates.
 * Rankings are wrapped in `arranged`, while the details and the view of oneself check rights on
 * their own.
 */
import { orderBy, sumBy, uniqBy } from 'es-toolkit';
import {
  metricOf,
  type PerfKey,
  type PerfValue,
  perfMetrics,
} from '../../src/analysis/teacher_performance/PerfMetric';
import type * as Api from '../../src/analysis/teacher_performance/TeacherPerformanceApi';
import type { TeacherType } from '../../src/analysis/teacher_performance/TeacherPerformanceApi';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { DAY } from '../../src/common/time/Day';
import type { CardEntry } from '../books/Books';
import { checkDays } from '../books/periods';
import { exact } from '../books/sums';
import { today } from '../common/clock';
import { csv } from '../common/csv';
import { arranged, arranges } from '../common/family';
import { namesOf } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, type Caller, checkRight, type Routes, type Sending } from '../common/routes';
import type { LessonRecord, Org, School, Staff } from '../School';
import { hasBegun, lessonsBetween, takesPlace } from '../timetable/figures';
import { consumedBy, usedOf } from './income';
import { ownView, perfSettingRoutes } from './perfSettings';
import { staffRow, within } from './scope';

/** Unix seconds, up to the first one of the day after. */
interface Asked {
  start_date: number;
  /**
   * Exclusive, so the difference of the two is the whole length of the span, with no day to add.
   */
  end_date: number;
  filter_teacher_type?: TeacherType;
}

/** What somebody did in a lesson. */
interface Done {
  staff: Staff;
  lesson: LessonRecord;
  value: number;
}

/** Whoever was there has taught it, as soon as it has begun. */
const taught = (count: (lesson: LessonRecord) => number) => (lesson: LessonRecord) =>
  [...lesson.teachers, ...lesson.assistants].flatMap((staff): Done[] =>
    hasBegun(lesson) ? [{ staff, lesson, value: count(lesson) }] : [],
  );

/** What a lesson takes off a card counts for one of the staff, who needn't have taught it. */
const credited = (count: (entries: CardEntry[]) => number) => (lesson: LessonRecord, org: Org) =>
  lesson.students.flatMap(({ student, card, opsign_user: staff }): Done[] => {
    // A card holds entries of many lessons, so only those caused by this very lesson are taken. A
    // student without a card gives none.
    const used = card?.entries.filter(({ cause }) => cause === lesson) ?? [];
    const isCounted = used.length > 0 && isSeen(org, { lesson, student });
    return staff && isCounted ? [{ staff, lesson, value: count(used) }] : [];
  });

const countSigned = ({ students }: LessonRecord) => students.filter(({ signed }) => signed).length;

/**
 * Teaching counts in full for everyone there: a lesson of 5400 seconds with two teachers and an
 * assistant gives 1.5 hours to each of the three. So these values don't add up to the hours of the
 * school. Consumption goes to one person for each student.
 */
const DONE: Record<PerfKey, (lesson: LessonRecord, org: Org) => Done[]> = {
  teach_hour: taught(({ start_time, end_time }) => (end_time - start_time) / 3600),
  teach_count: taught(() => 1),
  consume_class_hour: credited((entries) => usedOf(entries, 'class_hour')),
  consume_amount: credited(consumedBy),
  teach_student_count: taught(countSigned),
};

const isOne = (staff: Staff[], { user_id }: Staff) => staff.some((one) => one.user_id === user_id);

function doneIn(school: School, org: Org, key: PerfKey, asked: Asked) {
  // Checked before any lesson is gone through, so that the length of the span is settled first.
  checkDays((asked.end_date - asked.start_date) / DAY);
  const { filter_teacher_type: type } = asked;
  // With a type asked for, somebody credited with consumption who was neither teacher nor
  // assistant of the lesson drops out; without one, they stay.
  const isAsked = ({ staff, lesson }: Done) =>
    !type || isOne(type === 'main' ? lesson.teachers : lesson.assistants, staff);
  return lessonsBetween(school, [asked.start_date, asked.end_date])
    .filter(within(school, org))
    .filter((lesson) => takesPlace(school, lesson))
    .flatMap((lesson) => DONE[key](lesson, org))
    .filter(isAsked);
}

const totalOf = (done: Done[]) => exact(sumBy(done, ({ value }) => value));

/**
 * The field is named by the metric, and the export reads the value back under the same name.
 */
const valueIn = (key: PerfKey, done: Done[]): PerfValue => ({
  [metricOf(key).field]: totalOf(done),
});

/** All who teach, also those who haven't, and whoever else something counts for. */
function teachersBy(school: School, org: Org, key: PerfKey, asked: Asked) {
  const done = doneIn(school, org, key, asked);
  const teachers = school.staff
    .filter(within(school, org))
    .filter(({ roles }) => roles.includes('老师'));
  // Teachers come first, then whoever else has an entry, and `uniqBy` keeps the first of each
  // `user_id`. Those without entries get an empty list below, and so a total of 0.
  const all = uniqBy([...teachers, ...done.map(({ staff }) => staff)], ({ user_id }) => user_id);
  const own = Map.groupBy(done, ({ staff }) => staff.user_id);
  const rows = all.map((staff) => ({ staff, done: own.get(staff.user_id) ?? [] }));
  return orderBy(rows, [(row) => totalOf(row.done)], ['desc']).map(({ staff, done }) => ({
    teacher: staffRow(staff),
    ...valueIn(key, done),
  }));
}

/** Roles are on offer where lessons have assistants. */
const filters = (school: School, org: Org) => ({
  view_configs: {
    show_teacher_type: school.classes
      .filter(within(school, org))
      .some(({ assistants }) => assistants.length > 0),
  },
});

/** What somebody did, for whoever arranges lessons and, as far as they may see it, for themselves. */
function doneBy(
  school: School,
  caller: Caller,
  key: PerfKey,
  { teacher_id, ...asked }: Asked & { teacher_id: number },
) {
  const isOwn = teacher_id === caller.staff.user_id;
  // Arrangers may ask for anyone. Others may ask only for themselves, and only for a metric that
  // their view shows; without a view, there is no metric to show.
  checkRight(arranges(caller.staff) || (isOwn && !!ownView(school, caller)?.[key]));
  return doneIn(school, caller.org, key, asked).filter(({ staff }) => staff.user_id === teacher_id);
}

/** A card shows the best of this month. */
const BEST = 5;

const rankings = (key: PerfKey): Routes => ({
  [`GET /statics/teacher_performance/${key}`]: answer<
    Sending<Asked, typeof Api.getTeacherPerfStatics>
  >((school, asked, { org }) => ({
    ...filters(school, org),
    [key]: teachersBy(school, org, key, asked),
  })),
  [`GET /statics/teacher_performance/${key}/excel`]: answer<
    Sending<Asked, typeof Api.exportTeacherPerfStatics>
  >((school, asked, { org }) => {
    const { label, unit, field } = metricOf(key);
    // Amounts are divided by 100 for the sheet, so 12345 is written as 123.45. Other values go in
    // as they are.
    const rows = teachersBy(school, org, key, asked).map(({ teacher, ...value }) => [
      teacher.name,
      field === 'amount' ? (value.amount ?? 0) / 100 : value[field],
    ]);
    return csv(`老师${label}业绩统计`, [['老师', `${label}（${unit}）`], ...rows]);
  }),
});

/**
 * Teachers may open these for themselves, so the right is checked by `doneBy` on each request and
 * not by a wrapper around the routes.
 */
const details = (key: PerfKey): Routes => ({
  [`GET /statics/teacher_performance/${key}/by_class`]: answer<
    Sending<Asked & { teacher_id: number }, typeof Api.getTeacherPerfStaticsByClass>
  >((school, asked, caller) => {
    const classes = Map.groupBy(doneBy(school, caller, key, asked), ({ lesson }) => lesson.class);
    const most = orderBy([...classes], [([, done]) => totalOf(done)], ['desc']);
    return {
      [key]: most.map(([{ id, name }, done]) => ({ class: { id, name }, ...valueIn(key, done) })),
    };
  }),
  [`GET /statics/teacher_performance/${key}/by_lesson`]: answer<
    Sending<
      Asked & { teacher_id: number; class_id: number },
      typeof Api.getTeacherPerfStaticsByLesson
    >
  >((school, { class_id, ...asked }, caller) => {
    const own = doneBy(school, caller, key, asked).filter(
      ({ lesson }) => lesson.class.id === class_id,
    );
    // Consumption has an entry for each student, so a lesson can come up several times: three
    // students with 1 hour each become one row with 3.
    const lessons = Map.groupBy(own, ({ lesson }) => lesson);
    const newest = orderBy([...lessons], [([{ start_time }]) => start_time], ['desc']);
    return {
      [key]: newest.map(([lesson, done]) => ({
        lesson: {
          id: lesson.id,
          start_time: lesson.start_time,
          end_time: lesson.end_time,
          teacher_name: namesOf(lesson.teachers),
          signed_count: countSigned(lesson),
          student_count: lesson.students.length,
        },
        ...valueIn(key, done),
      })),
    };
  }),
});

/**
 * Every path contains the key of its metric, so merging the routes overwrites none.
 */
const forEach = (routesOf: (key: PerfKey) => Routes): Routes =>
  Object.assign({}, ...perfMetrics.map(({ key }) => routesOf(key)));

export const performanceRoutes: Routes = {
  ...perfSettingRoutes,
  ...arranged({
    'GET /statics/teacher_performance': answer<typeof Api.getTeacherPerformanceStatics>(
      (school, _, { org }) => {
        const month = dayjs(today()).startOf('month');
        // The end is the first second of next month, as `Asked` wants it. Lessons still to come
        // this month are in the span, but teaching counts only once they have begun.
        const asked = { start_date: month.unix(), end_date: month.add(1, 'month').unix() };
        // The rows are already sorted from the highest down, so the first ones are the best. If
        // fewer than five have done anything, teachers with 0 fill the places.
        const best = perfMetrics.map(({ key }) => [
          key,
          teachersBy(school, org, key, asked).slice(0, BEST),
        ]);
        return { month: today(), ...Object.fromEntries(best) };
      },
    ),
    ...forEach(rankings),
  }),
  ...forEach(details),
  'GET /teacher_performance/self': answer<
    Sending<Asked, typeof Api.getTeacherPerformanceStaticsSelf>
  >((school, asked, caller) => {
    const { org, staff } = caller;
    const view = ownView(school, caller);
    // Whoever has no view at all is refused. A manager gets past this, but also sees only the
    // metrics switched on in the range.
    checkRight(!!view);
    const own = (key: PerfKey) =>
      totalOf(doneIn(school, org, key, asked).filter((one) => one.staff.user_id === staff.user_id));
    // Metrics that are hidden are left out of the answer altogether, and their lessons aren't gone
    // through.
    const shown = perfMetrics.filter(({ key }) => view?.[key]);
    return {
      ...filters(school, org),
      teacher: { id: staff.user_id, name: staff.name },
      ...Object.fromEntries(shown.map(({ key }) => [key, own(key)])),
    };
  }),
};
