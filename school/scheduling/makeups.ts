/*
 * Serves the make-up lessons of an org as a list by month, as a spreadsheet and as two analyses by
 * teacher. Every route starts from makeupsIn and narrows that by filters, by a period or by
 * whether the lesson was made up. Periods go by the time of the make-up record, which the
 * spreadsheet shows as the time of arranging, and not by when either lesson takes place.
 */
import { sumBy } from 'es-toolkit';
import type { CardCategory } from '../../src/common/CardCategory';
import type * as Api from '../../src/scheduling/MakeupApi';
import type { MakeupListFilters } from '../../src/scheduling/MakeupApi';
import { rateOf } from '../analysis/scope';
import { exact } from '../books/sums';
import { spanText, timeText } from '../common/clock';
import { csv } from '../common/csv';
import { pageAt, under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { LessonRecord, MakeupRecord, Org, School } from '../School';
import { isMadeUp, makeupsIn, makeupUses } from '../timetable/movements';
import { monthFrom, months, staffOf, within } from './movementPages';

/**
 * Goes by the type of the lesson attended: a lesson of type 'makeup' was laid on for this, any
 * other is a regular one that the student joins.
 */
const isAlone = ({ lesson }: MakeupRecord) => lesson.type === 'makeup';
const kindOf = (makeup: MakeupRecord) => (isAlone(makeup) ? '单独补课' : '跟班补课');

/**
 * A filter left empty lets everything through. Any sign_status that is set keeps those not yet
 * made up, and any makeup_type other than 'single' means joining a regular lesson. The teacher is
 * the one of the make-up lesson, not of the missed one.
 */
function wanted(
  school: School,
  org: Org,
  { sign_status, makeup_type, teacher_id }: MakeupListFilters,
) {
  return makeupsIn(school, org).filter(
    (one) =>
      !(sign_status && isMadeUp(one)) &&
      (!makeup_type || isAlone(one) === (makeup_type === 'single')) &&
      (!teacher_id || one.lesson.teachers.some(({ id }) => id === teacher_id)),
  );
}

const spanOf = ({ id, start_time, end_time }: LessonRecord) => ({ id, start_time, end_time });

/**
 * Two lessons go into a row: lesson is where the student makes up, origin_lesson is what was
 * missed.
 */
const rowOf = (makeup: MakeupRecord): Api.MakeupRecord => {
  const { student, lesson, missed, time, by } = makeup;
  return {
    student: namedOf(student),
    lesson: { ...spanOf(lesson), makeup_name: lesson.class.name },
    makeup_type_str: kindOf(makeup),
    origin_lesson: { ...spanOf(missed), class_name: missed.class.name },
    sign: { signed: isMadeUp(makeup) },
    op_time: time,
    op_staff: by && { name: by.name },
  };
};

const finished = (makeups: MakeupRecord[]) => makeups.filter(isMadeUp).length;

/** What make-ups took off cards of one category. */
const usedOf = (makeups: MakeupRecord[], category: CardCategory) =>
  exact(sumBy(makeupUses(makeups), (use) => (use.category === category ? use.count : 0)));

/**
 * A make-up counts under each teacher of its lesson. With two teachers it appears in two rows, so
 * the rows can add up to more than the totals, which are taken from the make-ups themselves.
 */
const byTeacher = (makeups: MakeupRecord[]) => under(makeups, ({ lesson }) => lesson.teachers);

export const makeupRoutes: Routes = {
  'GET /students/makeups/by_month': answer<typeof Api.requestStudentMakeupsByMonth>(
    (school, { next_cursor: cursor, cpp, ...filters }, { org }) => {
      // Filtered once, and used for both the cursor and the months, so the page and the month's
      // counts rest on the same rows. The counts cover the whole month, even where the page shows
      // a part of it.
      const makeups = wanted(school, org, filters);
      const { paging, next_cursor } = pageAt({ next_cursor: cursor, cpp }, makeups);
      const totalsOf = (month: MakeupRecord[]) => ({
        total_makeup_count: month.length,
        total_finished_makeup_count: finished(month),
      });
      return { periods: months(makeups, paging, rowOf, totalsOf), next_cursor };
    },
  ),
  'GET /students/makeups/export': answer<typeof Api.requestStudentsMakeupsExport>(
    (school, { start_ts, ...filters }, { org }) =>
      csv('补课明细', [
        [
          '学员',
          '补课班级',
          '补课方式',
          '补课时间',
          '原班级',
          '原课节时间',
          '是否完成',
          '安排时间',
          '操作人',
        ],
        ...within(wanted(school, org, filters), monthFrom(start_ts)).map((makeup) => [
          makeup.student.name,
          makeup.lesson.class.name,
          kindOf(makeup),
          spanText(makeup.lesson),
          makeup.missed.class.name,
          spanText(makeup.missed),
          isMadeUp(makeup) ? '已完成' : '未完成',
          timeText(makeup.time),
          makeup.by?.name,
        ]),
      ]),
  ),
  'GET /students/makeups/analysis/complete_rate': answer<
    typeof Api.requestStudentsMakeupsAnalysisCompleteRate
  >((school, period, { org }) => ({
    list: byTeacher(within(makeupsIn(school, org), period)).map(({ key, rows }) => ({
      ...staffOf(key),
      makeup_count: rows.length,
      makeup_finished_count: finished(rows),
      complete_rate: rateOf(finished(rows), rows.length),
    })),
  })),
  'GET /students/makeups/analysis/consume': answer<
    typeof Api.requestStudentsMakeupsAnalysisConsume
  >((school, period, { org }) => {
    // Drops what is not made up before grouping, so a teacher with unfinished make-ups alone has
    // no row here, though the completion rate lists that teacher with 0 finished.
    const makeups = within(makeupsIn(school, org), period).filter(isMadeUp);
    return {
      total_consume_lesson_count: usedOf(makeups, 'class_hour'),
      total_consume_yuan: usedOf(makeups, 'fee'),
      list: byTeacher(makeups).map(({ key, rows }) => ({
        ...staffOf(key),
        makeup_finished_count: rows.length,
        consume_lesson_count: usedOf(rows, 'class_hour'),
        consume_yuan: usedOf(rows, 'fee'),
      })),
    };
  }),
};
