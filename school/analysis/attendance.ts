/*
 * Works out how many of the expected students came to lessons, by day or by teacher, course, class
 * or learning station. A request's range becomes a list of places, each a student's entry together
 * with its lesson. That list is narrowed to what counts, then grouped, and each group is turned
 * into absences and a rate. Totals are taken from the ungrouped list, since a place can stand in
 * several groups.
 */
import { orderBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/attendance';
import type { AttendanceDimension, AttendanceRow } from '../../src/analysis/AnalysisApi/attendance';
import type { DayRange } from '../../src/analysis/frame/range';
import { attendancesOf, countSigns, type Place } from '../attendance/signRecords';
import { under } from '../common/lists';
import { answer, type Routes, type Sending } from '../common/routes';
import type { Org, School } from '../School';
import { lessonsBetween, takesPlace } from '../timetable/figures';
import { dayOf } from '../timetable/lessons';
import { rateOf, type Span, spanOf, staffRow, within } from './scope';

/** Whose attendance counts in the lessons of a time. */
export function expectedIn(school: School, org: Org, span: Span): Place[] {
  const isOwn = within(school, org);
  // Leaves out lessons of other orgs and those that don't take place, before their roll calls are
  // opened up.
  const lessons = lessonsBetween(school, span).filter(
    (lesson) => isOwn(lesson) && takesPlace(school, lesson),
  );
  // One place per student and lesson: two lessons with 10 students each give 20, even if the
  // students are the same.
  const places = lessons.flatMap((lesson) => lesson.students.map((entry) => ({ lesson, entry })));
  return attendancesOf(school, places);
}

export const absencesOf = (places: Place[]) => ({
  not_tag: countSigns(places, 'not_tag'),
  ask_for_leave: countSigns(places, 'ask_for_leave'),
  absent: countSigns(places, 'absent'),
});

/**
 * Full attendances out of all the places given: 18 of 20 is nine tenths.
 */
const attendanceRate = (places: Place[]) =>
  rateOf(countSigns(places, 'full_attendance'), places.length);

/**
 * Counts lesson objects, not places: 12 students in one lesson make 1.
 */
export const lessonsIn = (places: Place[]) => new Set(places.map(({ lesson }) => lesson)).size;

interface Named {
  /**
   * Missing where a lesson has no course or learning station, and the name is a label that says
   * so.
   */
  id?: number;
  name: string;
  avatar_uri?: string;
}

/** What a place counts for. */
const KEYS: Record<AttendanceDimension, (place: Place) => Named[]> = {
  // A lesson with two teachers counts in full for both. With 10 places, each has 10 expected,
  // while the total still has 10, so the rows can add up to more than it.
  teacher: ({ lesson }) => lesson.teachers.map(staffRow),
  course: ({ lesson }) => [lesson.class.course ?? { name: '未设置课程' }],
  class: ({ lesson }) => [lesson.class],
  learning_station: ({ lesson }) => [
    lesson.classroom?.learning_station ?? { name: '未设置教学点' },
  ],
};

/** Groups places by teacher, course …, known by their ids: one of them may come as several records. */
export function placesBy<Of extends Place>(places: Of[], dimension: AttendanceDimension) {
  // Remembers what to show for each key, as the groups themselves come back with the key alone.
  const known = new Map<number | string, Named>();
  const groups = under(places, (place) =>
    KEYS[dimension](place).map(({ id, name, avatar_uri }) => {
      // Without an id the label is the key, so all lessons without a course fall into one group.
      // Ids are numbers and labels are text, so the Map never mixes them up.
      const key = id ?? name;
      // If records with one id differ, the last one seen gives the name and picture.
      known.set(key, { id, name, avatar_uri });
      return key;
    }),
  );
  return groups.map(({ key, rows }) => ({ of: known.get(key)!, places: rows }));
}

/**
 * The flag for lessons of one student travels as text, so it is compared with '1'; its absence
 * counts as '0'.
 */
type Query = DayRange &
  Pick<Parameters<typeof Api.getAnalysisAttendancesRateByDay>[0], 'calculate_1v1'>;

/** Lessons of one student alone don't count unless that is asked for. */
const countedIn = (school: School, org: Org, { calculate_1v1 = '0', ...range }: Query) =>
  expectedIn(school, org, spanOf(range)).filter(
    ({ lesson }) => calculate_1v1 === '1' || lesson.class.type !== '1v1',
  );

/**
 * Makes the handler for one way of grouping; the four routes differ in nothing but the dimension.
 */
const by = (dimension: AttendanceDimension) =>
  answer<Sending<Query & { show_top_10?: 1 }, typeof Api.getAnalysisAttendancesRateDetailByMore>>(
    (school, { show_top_10, ...query }, { org }) => {
      const places = countedIn(school, org, query);
      // A group exists because some place fell into it, so its rate never divides by zero.
      const rows = placesBy(places, dimension).map(
        ({ of, places }): AttendanceRow => ({
          ...of,
          ...absencesOf(places),
          rate: attendanceRate(places)!,
          attendance_count: countSigns(places, 'full_attendance'),
          expected_count: places.length,
          lesson_count: lessonsIn(places),
        }),
      );
      // Rates are text, and compared as such "9" would come before "85"; parseFloat takes the
      // number at their start. The cut to ten has to come after this, or it would keep whichever
      // ten came first.
      const best = orderBy(rows, [({ rate }) => Number.parseFloat(rate)], ['desc']);
      return {
        total_rate: attendanceRate(places),
        attendances: show_top_10 ? best.slice(0, 10) : best,
      };
    },
  );

export const attendanceRoutes: Routes = {
  'GET /analysis/attendances_rate/by_day': answer<typeof Api.getAnalysisAttendancesRateByDay>(
    (school, query, { org }) => {
      const places = countedIn(school, org, query);
      // Days come in the order in which their first place does, and a day without places isn't
      // there at all. Labels and rates are both read from this one Map, so they stay in step.
      const days = Map.groupBy(places, ({ lesson }) => dayOf(lesson));
      return {
        ...absencesOf(places),
        total_rate: attendanceRate(places),
        attendance: {
          x: { data: [...days.keys()] },
          y_series: { data: Array.from(days.values(), (day) => attendanceRate(day)!) },
        },
      };
    },
  ),
  'GET /analysis/attendances_rate/by_teacher': by('teacher'),
  'GET /analysis/attendances_rate/by_course': by('course'),
  'GET /analysis/attendances_rate/by_class': by('class'),
  'GET /analysis/attendances_rate/by_learning_station': by('learning_station'),
};
