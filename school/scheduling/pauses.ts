/*
 * Serves students' pauses and returns: lists by month, analyses by staff, spreadsheets, who is
 * away now, and the requests that begin, end or reschedule a pause. A return is a record with a
 * time of its own around the pause it ends, so those routes pick by the time of the return and
 * then unwrap the pause. Rows and sheets both draw on detailOf, which keeps their day counts
 * alike. Ending a pause takes two requests, the first of which merely asks what to show.
 */
import { sortBy } from 'es-toolkit';
import type { Period } from '../../src/analysis/GroupCount';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/scheduling/PauseApi';
import type { PauseGroup, StudentPause } from '../../src/scheduling/PauseApi';
import type * as StudentApi from '../../src/students/StudentApi/record';
import { actOf } from '../books/act';
import { endingFrom } from '../books/card';
import { openCards } from '../books/cards';
import { extend } from '../books/handling';
import { dayAt, now, timeText } from '../common/clock';
import { csv } from '../common/csv';
import { arrangesAt, find, heldBy } from '../common/find';
import { namesOf, page, pageAt, under } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { pauseToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import type { Org, School, StudentRecord } from '../School';
import { pausesIn, resumesIn } from '../timetable/movements';
import { changeEnd, pause, resume } from '../timetable/pauses';
import { backAt, isBack, membersOf, pauseOf } from '../timetable/roll';
import type { PauseRecord } from '../timetable/Timetable';
import { monthFrom, months, staffOf, within } from './movementPages';

/** As the dates beside them tell it: from one day to the next it is one. */
const daysFrom = (from: number, to: number) =>
  dayjs.unix(to).startOf('day').diff(dayjs.unix(from).startOf('day'), 'day');

/**
 * Days are counted by date, not by hours: away from 1 May at 23:00 until 3 May at 08:00 comes to
 * 2, and back on the same day to 0. Without an end date the planned days stay empty.
 */
function detailOf(pause: PauseRecord): StudentPause {
  const { id, time, until, resumed, by, note } = pause;
  const finished = isBack(pause);
  return {
    id,
    finished,
    pause_time: time,
    auto_cancel_pause_date: until,
    plan_pause_days: until && daysFrom(time, until),
    actual_pause_days: daysFrom(time, finished ? backAt(pause) : now()),
    cancel_pause_time: finished ? backAt(pause) : undefined,
    cancel_pause_staff_name: resumed?.by?.name,
    reason: note,
    op_staff: by && { name: by.name, mobile: by.mobile },
    create_time: time,
  };
}
const rowOf = (pause: PauseRecord) => ({
  student: namedOf(pause.student),
  student_pause: detailOf(pause),
});

/**
 * Shared by the sheets of pauses, of returns and of those away now. For a pause that still runs
 * the cell for the return stays empty.
 */
const sheet = (name: string, pauses: PauseRecord[]) =>
  csv(name, [
    ['学员', '休学时间', '复课时间', '休学天数', '原因', '操作人'],
    ...pauses.map((pause) => {
      const { cancel_pause_time: back, actual_pause_days, ...one } = detailOf(pause);
      return [
        pause.student.name,
        timeText(pause.time),
        back && timeText(back),
        actual_pause_days,
        one.reason,
        one.op_staff?.name,
      ];
    }),
  ]);

/** Who is away at the moment, at the campus where they are by now: that one brings them back. */
const present = (school: School, org: Org) =>
  sortBy(
    school.pauses.filter(heldBy(school, org)).filter((one) => !isBack(one)),
    [({ time }) => -time],
  );

/** The classes that a student was in when something began. */
const classesAt = ({ classes }: School, student: StudentRecord, time: number) =>
  classes.filter(
    (of) =>
      (of.close_time ?? Infinity) > time &&
      membersOf(of, time).some((one) => one.student === student),
  );

/** Whose student it was: the teachers of the classes then, or whoever looks after the student. */
const staffBy = (school: School, group: PauseGroup) => (pause: PauseRecord) => {
  const { student, time } = pause;
  // A student whom nobody looks after is counted under no one, so the analysis can come to less
  // than the list.
  if (group === 'subset_students') return student.server ? [student.server] : [];
  // A teacher of two of the student's classes counts once per pause: classes with teachers A and
  // B, and A again, give A and B. Classes are those at the start of the pause; one that closed at
  // that very moment is left out.
  return [...new Set(classesAt(school, student, time).flatMap(({ teachers }) => teachers))];
};

/**
 * Pauses and returns are asked for and answered in the same shape, so one type covers both lists
 * by month; the next two do the same for the analyses and the spreadsheets.
 */
type Listed = (
  params: Parameters<typeof Api.requestStudentPauseList>[1],
) => ReturnType<typeof Api.requestStudentPauseList>;
type Grouped = (
  params: Period & { group_by: PauseGroup },
) => ReturnType<typeof Api.requestAddPauseOrCancelPauseStudentAnalysis>;
type Exported = (params: { start_ts: number }) => Promise<unknown>;

export const pauseRoutes: Routes = {
  'GET /students/pause/by_month': answer<Listed>((school, cursor, { org }) => {
    const pauses = pausesIn(school, org);
    const { paging, next_cursor } = pageAt(cursor, pauses);
    // Gets the whole month and not the part on the page, so its length is the month's count.
    const totalsOf = ({ length }: PauseRecord[]) => ({ total_pause_count: length });
    return { periods: months(pauses, paging, rowOf, totalsOf), next_cursor };
  }),
  'GET /students/pause/analysis/by_staff': answer<Grouped>(
    (school, { group_by, ...period }, { org }) => ({
      list: under(within(pausesIn(school, org), period), staffBy(school, group_by)).map(
        ({ key, rows }) => ({ ...staffOf(key), pause_count: rows.length }),
      ),
    }),
  ),
  'GET /students/pause/export': answer<Exported>((school, { start_ts }, { org }) =>
    sheet('休学明细', within(pausesIn(school, org), monthFrom(start_ts))),
  ),

  'GET /students/cancel_pause/by_month': answer<Listed>((school, cursor, { org }) => {
    // Cursor and months go by the time of the return. A pause from April that ended in May is
    // listed under May.
    const resumes = resumesIn(school, org);
    const { paging, next_cursor } = pageAt(cursor, resumes);
    return {
      periods: months(
        resumes,
        paging,
        ({ pause }) => rowOf(pause),
        ({ length }) => ({ total_cancel_pause_count: length }),
      ),
      next_cursor,
    };
  }),
  'GET /students/cancel_pause/analysis/by_staff': answer<Grouped>(
    (school, { group_by, ...period }, { org }) => {
      // Asks about the pause even for a return: it counts for the teachers the student had when
      // the pause began, while the period below is matched against the day of the return.
      const staffOfPause = staffBy(school, group_by);
      const resumes = within(resumesIn(school, org), period);
      return {
        list: under(resumes, ({ pause }) => staffOfPause(pause)).map(({ key, rows }) => ({
          ...staffOf(key),
          cancel_pause_count: rows.length,
        })),
      };
    },
  ),
  'GET /students/cancel_pause/export': answer<Exported>((school, { start_ts }, { org }) =>
    sheet(
      '复课明细',
      within(resumesIn(school, org), monthFrom(start_ts)).map(({ pause }) => pause),
    ),
  ),

  'GET /students/pause/list': answer<typeof Api.requestStudentsPauseList>(
    (school, cursor, { org }) => {
      // The full list is kept beside the page, as the total counts everyone away and not just
      // those shown.
      const pauses = present(school, org);
      const { paging, next_cursor } = pageAt(cursor, pauses);
      return {
        list: page(pauses, paging).map(rowOf),
        next_cursor,
        total_count: pauses.length,
      };
    },
  ),
  'GET /students/pause_list/export': answer<typeof Api.getStudentPauseListExport>(
    (school, _, { org }) => sheet('休学中学员', present(school, org)),
  ),
  'GET /students/pause/detail': answer<typeof Api.requestStudentPauseDetail>(
    (school, { student_pause_id }, caller) => {
      const pause = pauseToSee(school, caller, student_pause_id);
      return {
        ...rowOf(pause),
        pause_before_class_names: namesOf(classesAt(school, pause.student, pause.time)),
      };
    },
  ),
  'POST /students/pause.json': answer<typeof StudentApi.requestApplyPauseStudent>(
    (school, { student_id, reason, auto_cancel_pause_date }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // Checked before the pause is recorded, so a student who has finished gets no pause at all.
      if (student.new_status === 'history') throw new Refusal(`${student.name}已结业`);
      pause(school, student, actOf(caller.staff, reason), auto_cancel_pause_date);
    },
  ),
  'POST /students/pause/cancel.json': answer<typeof StudentApi.requestCancelStudentPause>(
    (school, { student_id, confirm_resume, delay_days = 0 }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const current = pauseOf(school, student);
      // Without a running pause there is nothing to end, so a second request after the return is
      // refused here.
      if (!current) throw new Refusal(`${student.name}没有休学`);
      // The same day picks the cards here and is handed to extend below, so what gets extended
      // matches what the student was asked about.
      const since = dayAt(current.time);
      const ending = openCards(school, student).filter((card) => endingFrom(card, since).length);
      // The first request changes nothing. It answers 'need_delay_days' if a card ends on or after
      // the day the pause began, so that the days to add can be asked for, and otherwise
      // 'need_alert' for a plain confirmation.
      if (!confirm_resume) {
        return { need_more_info: ending.length ? 'need_delay_days' : 'need_alert' };
      }
      // Only who may change a card's last day gives more than was lost.
      const lost = daysFrom(current.time, now());
      // After 10 days away, up to 10 may be added by whoever ends the pause, and 11 needs the
      // further right. The check comes before the loop, so a refusal leaves every card as it was.
      if (delay_days > lost && !arrangesAt(school, caller, student))
        throw new Refusal(`最多顺延${lost}天`);
      for (const card of ending) extend(card, delay_days, since, actOf(caller.staff, '休学顺延'));
      resume(school, current, actOf(caller.staff));
      return {};
    },
  ),
  'POST /students/auto_cancel_pause_date/update.json': answer<
    typeof Api.updateStudentsAutoCancelPauseDate
  >((school, { student_pause_id, auto_cancel_pause_date }, caller) =>
    changeEnd(school, find(school, caller, 'pauses', student_pause_id), auto_cancel_pause_date),
  ),
};
