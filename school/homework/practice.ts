/*
 * Reports how far students are with practice and check-ins: per day for a class, per student in
 * detail, and over all days of an assignment as rows or a CSV table. Everything is worked out on
 * request from the practices and homework on record, and nothing is stored as progress. Whether a
 * student is done is decided by hasDone throughout, while the stars come from the average number
 * of attempts.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/homework/AssignmentDetailApi';
import type { AssignmentDetail, PracticeProgress } from '../../src/homework/AssignmentDetailApi';
import { durationText } from '../../src/homework/durationText';
import { csv } from '../common/csv';
import { find } from '../common/find';
import { answer, type Caller, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { School, StudentRecord } from '../School';
import { addressOf, type WebPage } from '../web/webPages';
import {
  assignmentRow,
  hasDone,
  homeworksOn,
  occurrencesOf,
  practicesOf,
  receiversOf,
} from './assignments';
import type { OccurrenceRecord } from './Homework';
import { homeworkRow, isReturned } from './homeworks';

/** Who needs no second try gets three stars. */
function starsOf(school: School, occurrence: OccurrenceRecord, student: StudentRecord) {
  // The average number of attempts is rounded and taken from 4, but one star is the least for
  // anyone who practised. Attempts of 1 and 2 average 1.5, which rounds to 2 and gives 2 stars; an
  // average of 5 still gives 1. Nothing done gives 0. Attempts start at 1, which keeps the result
  // at 3 or below.
  const done = practicesOf(school, occurrence, student);
  if (!done.length) return 0;
  return Math.max(1, 4 - Math.round(sumBy(done, ({ attempts }) => attempts) / done.length));
}

/** Only what is answered or spoken can be done well. */
const isScored = ({ group }: OccurrenceRecord) =>
  !!group?.tasks.some(({ task_type }) => task_type === 'quiz' || task_type === 'practice');

const handedIn = (school: School, occurrence: OccurrenceRecord, student: StudentRecord) =>
  homeworksOn(school, occurrence).filter((one) => one.student === student);

/**
 * The status asks hasDone first, so the count of practices only tells a started student from one
 * who has not begun. Returned homework is left out of what needs correction, because it waits for
 * the student and not for the teacher.
 */
function progressOf(
  school: School,
  occurrence: OccurrenceRecord,
  student: StudentRecord,
): PracticeProgress {
  const completed_count = practicesOf(school, occurrence, student).length;
  const homeworks = handedIn(school, occurrence, student);
  return {
    student: namedOf(student),
    status: hasDone(school, occurrence, student)
      ? 'completed'
      : completed_count
        ? 'in_progress'
        : 'not_start',
    total_count: occurrence.group?.tasks.length,
    completed_count,
    star: starsOf(school, occurrence, student),
    show_correction: homeworks.length > 0,
    need_correction_count: homeworks.filter((one) => !one.correction && !isReturned(one)).length,
  };
}

/**
 * The order in which students are listed; the status texts in progressOf must match these, as
 * indexOf would put an unknown one first.
 */
const ORDER = ['completed', 'in_progress', 'not_start'];

/** What there is to practise on a day, and how far everybody is. */
export function practiceOf(
  school: School,
  { org }: Caller,
  day: OccurrenceRecord,
): Partial<AssignmentDetail> {
  // An occurrence without a group has no practice, and the caller gets no practice fields at all.
  if (!day.group) return {};
  // Students of equal status keep the order of receiversOf, because the sort is stable.
  const students = receiversOf(school, day, org)
    .map((one) => progressOf(school, day, one))
    .sort((one, other) => ORDER.indexOf(one.status) - ORDER.indexOf(other.status));
  // Of 5 students with 3 completed, 2 are left. Without any students nothing is left either, and
  // the practice counts as all done.
  const left = students.filter(({ status }) => status !== 'completed').length;
  return {
    tasks: day.group.tasks,
    students,
    show_score: isScored(day),
    practice_all_done: !left,
    practice_not_completed_student_count: left,
  };
}

/** What parents read of a day's practice. */
function reportOn(school: School, day: OccurrenceRecord, student: StudentRecord): WebPage {
  // One line for each practice on record; a task not done has no line.
  const lines = practicesOf(school, day, student).map(
    ({ task, duration }) => `${task.title}：${durationText(duration)}`,
  );
  // Must lie between 0 and 3, since repeat throws on a negative count. Two stars are drawn as ★★☆.
  const star = starsOf(school, day, student);
  const { title } = day.assignment;
  return {
    title: `${student.name}的学习报告`,
    lines: [
      title,
      ...lines,
      ...(isScored(day) ? [`${'★'.repeat(star)}${'☆'.repeat(3 - star)}`] : []),
    ],
  };
}

/** How often everybody has handed in so far. */
function checkIns(school: School, { org }: Caller, assignment_id: number) {
  const assignment = find(school, org, 'assignments', assignment_id);
  const counts = new Map<StudentRecord, number>();
  for (const day of occurrencesOf(school, assignment)) {
    for (const student of receiversOf(school, day, org)) {
      // Zero is added as well, so that a student who has done nothing still gets a row. Someone
      // done on 2 of 3 days ends with 2, and each day counts once however much was handed in.
      const more = hasDone(school, day, student) ? 1 : 0;
      counts.set(student, (counts.get(student) ?? 0) + more);
    }
  }
  // Most check-ins first; students with equal counts stay in the order in which they were first
  // met.
  const rows = [...counts].sort(([, one], [, other]) => other - one);
  return { assignment, rows };
}

export const practiceRoutes: Routes = {
  'GET /assignment_task/detail/by_student': answer<typeof Api.getAssignmentsTaskDetailByStudent>(
    (school, { assignment_instance_id, student_id }, caller) => {
      const { org } = caller;
      const day = find(school, org, 'occurrences', assignment_instance_id);
      const student = find(school, org, 'students', student_id);
      const done = practicesOf(school, day, student);
      const all_completed = hasDone(school, day, student);
      // Handed on as a function, not as a finished page, and used only when the student has
      // completed everything.
      const draw = () => reportOn(school, day, student);
      return {
        all_completed,
        completed_count: done.length,
        total_count: day.group?.tasks.length ?? 0,
        total_learning_time: durationText(sumBy(done, ({ duration }) => duration)),
        report_url: all_completed
          ? addressOf(school, `practice ${day.id} ${student.id}`, draw)
          : undefined,
        show_score: isScored(day),
        star: starsOf(school, day, student),
        homeworks: handedIn(school, day, student).map((one) => homeworkRow(school, one, caller)),
        tasks: (day.group?.tasks ?? []).map((task) => {
          // A task without a practice falls back to an empty object, leaving all three values
          // undefined.
          const { duration, attempts, homework } = done.find((one) => one.task === task) ?? {};
          // Compared with undefined and not tested for truth, so a practice of 0 seconds would
          // still count as completed.
          const status = duration === undefined ? 'not_start' : 'completed';
          return { ...task, status, duration, attemp_count: attempts, homework_id: homework?.id };
        }),
      };
    },
  ),
  'GET /assignments/daka_analyse': answer<typeof Api.getAssignmentsDakaAnalyse>(
    (school, { assignment_id }, caller) => {
      const { assignment, rows } = checkIns(school, caller, assignment_id);
      return {
        assignment: assignmentRow(school, assignment),
        data: rows.map(([student, daka_count]) => ({ student: namedOf(student), daka_count })),
      };
    },
  ),
  'GET /assignments/daka_analyse/excel': answer<typeof Api.requestAssignmentsDakaAnalyseExport>(
    (school, { assignment_id }, caller) => {
      const { assignment, rows } = checkIns(school, caller, assignment_id);
      // Plain name and count, in the same order as the rows on screen.
      const table = rows.map(([{ name }, count]) => [name, count]);
      return csv(`${assignment.title}打卡统计`, [['学员', '打卡次数'], ...table]);
    },
  ),
};
