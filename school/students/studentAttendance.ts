/*
 * Answers how a student attended in one month or over several. Each route turns its start_ts into
 * a month, and attendance() collects that month's places and counts them, so the rate, the
 * absences and the chart rest on the same lessons.
 */
import { range } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/students/StudentApi/attendance';
import { attendancesOf, countSigns, placesOf } from '../attendance/signRecords';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { School } from '../School';

const MONTHS = 6;

/**
 * Any moment within a month will do, as it is taken back to the month's first day. A missing or
 * unreadable time gives an invalid date and is refused.
 */
function monthOf(start_ts: number) {
  const month = dayjs.unix(start_ts).startOf('month');
  if (!month.isValid()) throw new Refusal('请选择月份');
  return month;
}

/** How a student attended in a month, of the lessons that the records list. */
function attendance(school: School, caller: Caller, student_id: number, month: dayjs.Dayjs) {
  const [from, to] = [month.unix(), month.add(1, 'month').unix()];
  const places = attendancesOf(school, placesOf(school, caller, { student_id, from, to }));
  const [due, signed] = [places.length, countSigns(places, 'full_attendance')];
  // A percentage with one decimal: 7 of 9 gives 778 / 10 = 77.8. With nothing due the rate is 0
  // rather than the NaN of 0 / 0.
  return { places, due, signed, rate: due && Math.round((signed / due) * 1000) / 10 };
}

export const studentAttendanceRoutes: Routes = {
  'GET /students/signs/analysis': answer<typeof Api.requestSignAnalysisBase>(
    (school, { student_id, start_ts }, caller) => {
      const { rate, due, signed } = attendance(school, caller, student_id, monthOf(start_ts));
      return { attendance_rate: rate, should_attendance_count: due, signed_count: signed };
    },
  ),
  'GET /students/not_attendance/analysis': answer<typeof Api.requestSignAnalysisNotAttendance>(
    (school, { student_id, start_ts }, caller) => {
      const { places } = attendance(school, caller, student_id, monthOf(start_ts));
      return {
        not_tag_count: countSigns(places, 'not_tag'),
        ask_for_leave_count: countSigns(places, 'ask_for_leave'),
        absent_count: countSigns(places, 'absent'),
      };
    },
  ),
  'GET /students/attendance/analysis/by_month': answer<typeof Api.requestSignAnalysisAttendance>(
    (school, { student_id, start_ts }, caller) => {
      const last = monthOf(start_ts);
      // Runs from the oldest month to the chosen one: for June, place 0 is January and place 5 is
      // June. Months with nothing due are dropped, so the chart may have fewer than six points.
      const figures = range(MONTHS)
        .map((place) => last.subtract(MONTHS - 1 - place, 'month'))
        .map((month) => ({ month, ...attendance(school, caller, student_id, month) }))
        .filter(({ due }) => due); // nobody missed anything in the others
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
