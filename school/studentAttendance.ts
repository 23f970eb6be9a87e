/*
 * Works out how a student attended, month by month. All three routes turn the timestamp they get
 * into a month with monthOf and hand it to attendance, which counts the lessons of that month. Two
 * of them show different parts of the same figures; the third repeats the count for a row of
 * months that ends with the one asked for.
 */
import { range } from 'es-toolkit';
import { dayjs } from '../src/common/CommonUtils/dayjs';
import type * as Api from '../src/students/StudentApi/attendance';
import { find } from './find';
import { placeOf } from './lessons';
import { answer, Refusal, type Routes } from './routes';
import type { School, StudentRecord } from './School';
import { lessonsBetween, takesPlace } from './timetable/figures';
import { now } from './timetable/roll';

const MONTHS = 6;

/** How a student attended in a month: lessons that are over, or in which somebody has said how it is. */
function attendance(school: School, student: StudentRecord, month: dayjs.Dayjs) {
  // Ends where the next month begins, so the length of the month needs no care.
  const span: [number, number] = [month.unix(), month.add(1, 'month').unix()];
  // A lesson that isn't over counts only once it is signed or tagged; otherwise lessons still
  // ahead would pull the rate down.
  const places = lessonsBetween(school, span, { student })
    .filter(takesPlace)
    .map((lesson) => ({ lesson, ...placeOf(lesson, student) }))
    .filter(({ lesson, signed, tag }) => signed || tag || lesson.end_time < now());
  const signed = places.filter((one) => one.signed).length;
  // A sign outweighs a tag, so no lesson is counted twice.
  const tagged = (tag: string) => places.filter((one) => !one.signed && one.tag === tag).length;
  const [leave, absent] = [tagged('请假'), tagged('旷课')];
  // A lesson with some other tag ends up in unmarked, and the four counts add up to due. The rate
  // is a percentage with one decimal: 7 of 9 gives 778 / 10 = 77.8. Without lessons it is 0, not a
  // division by zero.
  return {
    due: places.length,
    signed,
    leave,
    absent,
    unmarked: places.length - signed - leave - absent,
    rate: places.length ? Math.round((signed / places.length) * 1000) / 10 : 0,
  };
}

function monthOf(start_ts: number) {
  const month = dayjs.unix(start_ts).startOf('month');
  // A timestamp that isn't a number makes an invalid date, which is refused before anything is
  // counted with it.
  if (!month.isValid()) throw new Refusal('请选择月份');
  return month;
}

export const studentAttendanceRoutes: Routes = {
  'GET /students/signs/analysis': answer<typeof Api.requestSignAnalysisBase>(
    (school, { student_id, start_ts }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const { rate, due, signed } = attendance(school, student, monthOf(start_ts));
      return { attendance_rate: rate, should_attendance_count: due, signed_count: signed };
    },
  ),
  'GET /students/not_attendance/analysis': answer<typeof Api.requestSignAnalysisNotAttendance>(
    (school, { student_id, start_ts }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const { unmarked, leave, absent } = attendance(school, student, monthOf(start_ts));
      return { not_tag_count: unmarked, ask_for_leave_count: leave, absent_count: absent };
    },
  ),
  'GET /students/attendance/analysis/by_month': answer<typeof Api.requestSignAnalysisAttendance>(
    (school, { student_id, start_ts }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const last = monthOf(start_ts);
      // Oldest first: place 0 goes back 5 months and place 5 none, so June gives January to June.
      const months = range(MONTHS).map((place) => last.subtract(MONTHS - 1 - place, 'month'));
      const figures = months
        .map((month) => ({ month, ...attendance(school, student, month) }))
        .filter(({ due }) => due); // nobody missed anything in the others
      // The lists are read in parallel, by position, so all have to come from the same filtered
      // figures.
      return {
        x: figures.map(({ month }) => month.format('M月')),
        y: {
          attendance_rate: figures.map(({ rate }) => rate),
          should_attendance_count: figures.map(({ due }) => due),
          attendance_count: figures.map(({ signed }) => signed),
        },
      };
    },
  ),
};
