/*
 * Serves the page of one assignment: its details, what was handed in, who is missing, and the
 * actions to remind, announce and delete. Most requests first settle on one day of the assignment,
 * by its timestamp or its id, and then ask `receiversOf`, `hasDone` and `countsOf` about that day.
 * These get the caller's org, so that lists, reminders and counts cover the same students.
 * Deleting looks beyond the day, at everything done for the assignment.
 */
import { getWeekStr } from '../../src/common/CommonUtils/dateTexts';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/homework/AssignmentDetailApi';
import { areAllTheirs, checkWhole, find } from '../common/find';
import { isSeen } from '../common/parts';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import { mayChange } from '../growth/records';
import { tellParents } from '../phone';
import type { School, StudentRecord } from '../School';
import {
  assignmentRow,
  countsOf,
  hasDone,
  isTold,
  occurrenceOf,
  occurrenceRow,
  occurrencesOf,
  receiversOf,
} from './assignments';
import type { AssignmentRecord, OccurrenceRecord } from './Homework';
import { homeworkRow, homeworksOf } from './homeworks';
import { practiceOf } from './practice';
import { announce, deleteAssignment } from './setting';

/** The day that a request means. A homework has but one, whatever it names. */
function dayAt(
  school: School,
  { org }: Caller,
  { assignment_id, daka_timestamp }: { assignment_id: number; daka_timestamp?: number },
) {
  const assignment = find(school, org, 'assignments', assignment_id);
  // The timestamp has to equal the planned time exactly. Otherwise the day is today's or the last
  // one begun, and before the start it is the first.
  return (
    occurrencesOf(school, assignment).find((one) => one.planned_time === daka_timestamp) ??
    occurrenceOf(school, assignment)
  );
}

/** Who hasn't handed in on a day: whoever came to the lesson that it is for, and the others. */
function missingOn(school: School, { org }: Caller, occurrence: OccurrenceRecord) {
  const { targets } = occurrence.assignment;
  // Students who signed in any of the lessons that it is for. A target without a lesson adds
  // nobody, so when an assignment is for classes only, everyone missing ends up in `others`.
  const signed = new Set(
    targets.flatMap(({ lesson }) =>
      (lesson?.students ?? []).flatMap((one) => (one.signed ? one.student : [])),
    ),
  );
  // For practice, `hasDone` asks for as many records as the day has tasks, so whoever did only
  // some of them still counts as missing.
  const missing = receiversOf(school, occurrence, org).filter(
    (one) => !hasDone(school, occurrence, one),
  );
  // Each missing student is in exactly one of the two lists, so together they are as long as
  // `not_submit_count`.
  return {
    signed: missing.filter((one) => signed.has(one)),
    others: missing.filter((one) => !signed.has(one)),
  };
}

function remind(school: School, students: StudentRecord[], { title }: AssignmentRecord) {
  // One message for each student; an empty list sends nothing.
  for (const student of students) tellParents(school, student, `请完成作业“${title}”。`);
}

/** All days of a task for several days. */
const timetable = (school: School, { org }: Caller, assignment: AssignmentRecord) =>
  occurrencesOf(school, assignment).map((day) => ({
    timestamp: day.planned_time,
    week_desc: `周${getWeekStr(dayjs.unix(day.planned_time).day())}`,
    assignment_instance: occurrenceRow(day),
    task_desc: day.group?.tasks.map(({ title }) => title).join('、'),
    ...countsOf(school, day, org),
  }));

/** What goes with an assignment: also what students have done who are in other classes by now. */
const allOf = ({ homeworks, practices }: School, assignment: AssignmentRecord) => [
  assignment,
  ...[...homeworks, ...practices].filter(({ occurrence }) => occurrence.assignment === assignment),
];

export const detailRoutes: Routes = {
  'GET /assignments/detail/v2': answer<typeof Api.getAssignmentsDetail>(
    (school, { assignment_id, assignment_instance_id }, caller) => {
      const assignment = find(school, caller.org, 'assignments', assignment_id);
      // An id that is missing or belongs to another assignment isn't refused: the page opens on
      // the default day instead.
      const day =
        occurrencesOf(school, assignment).find(({ id }) => id === assignment_instance_id) ??
        occurrenceOf(school, assignment);
      const { assignment_type, title } = assignment;
      const { org } = caller;
      // The right to change is needed for both menu entries, but each asks for more. Editing needs
      // the assignment to be wholly the caller's, deleting also everything that students did for
      // it. One who may edit may therefore find no `delete`.
      const changes = mayChange(assignment, caller);
      // The link carries the id of the day, not that of the assignment.
      const path = `pages/assignment/assignment?id=${day.id}`;
      // Only a task for several days has a timetable. What `practiceOf` returns is spread last and
      // would win over a key of the same name above.
      return {
        assignment: assignmentRow(school, assignment),
        assignment_instance: occurrenceRow(day),
        timetable: assignment_type === 'normal' ? [] : timetable(school, caller, assignment),
        menu: [
          ...(changes && areAllTheirs(org, [assignment]) ? (['edit'] as const) : []),
          ...(changes && areAllTheirs(org, allOf(school, assignment)) ? (['delete'] as const) : []),
          ...(isTold(assignment) ? (['share'] as const) : []),
        ],
        shareWXMini: { userName: 'gh_tovrel', path, title },
        ...practiceOf(school, caller, day),
      };
    },
  ),
  'GET /assignments/homework/list': answer<typeof Api.getAssignmentsHomeworkList>(
    (school, params, caller) => {
      const day = dayAt(school, caller, params);
      // Narrowed to what the caller may see, before the rows are built.
      const own = homeworksOf(school, day).filter((one) => isSeen(caller.org, one));
      const homeworks = own.map((one) => homeworkRow(school, one, caller));
      return { homeworks, ...countsOf(school, day, caller.org) };
    },
  ),
  'GET /assignments/not_submit_homework/students/v2': answer<
    typeof Api.getAssignmentsNotSubmitHomeworkList
  >((school, params, caller) => {
    const day = dayAt(school, caller, params);
    // The counts below are asked for the same day and org as these lists, so the numbers fit the
    // rows.
    const { signed, others } = missingOn(school, caller, day);
    const rowOf = (student: StudentRecord) => studentRow(school, caller.org, student);
    return {
      not_submit_no_sign_students: others.map(rowOf),
      not_submit_signed_students: signed.map(rowOf),
      ...countsOf(school, day, caller.org),
    };
  }),

  'POST /assignments/notify.json': answer<typeof Api.assignmentsNotify>(
    (school, { notify_all_not_submit_student = true, ...params }, caller) => {
      const day = dayAt(school, caller, params);
      const { signed, others } = missingOn(school, caller, day);
      // Everyone missing is reminded unless the request says false; then only those who came to
      // the lesson are.
      const all = notify_all_not_submit_student ? [...others, ...signed] : signed;
      remind(school, all, day.assignment);
    },
  ),
  'POST /assignments/practice/notify.json': answer<typeof Api.assignmentsPracticeNotify>(
    (school, { assignment_instance_id }, { org }) => {
      const day = find(school, org, 'occurrences', assignment_instance_id);
      // Names its day by id, so there is no default day here. Whoever has finished part of the
      // tasks is reminded too.
      const left = receiversOf(school, day, org).filter((one) => !hasDone(school, day, one));
      remind(school, left, day.assignment);
    },
  ),
  'POST /assignments/immediately_notify.json': answer<typeof Api.assignmentsImmediatelyNotify>(
    (school, { assignment_id }, { org }) => {
      const assignment = find(school, org, 'assignments', assignment_id);
      // One target that was told is enough for `isTold`, so this is refused even while other
      // targets still wait.
      if (isTold(assignment)) throw new Refusal('作业通知已发送');
      // Only the targets that the caller may see are announced now.
      const own = assignment.targets.filter((one) => isSeen(org, one));
      announce(school, assignment, own); // the others hear of it in time
    },
  ),
  'POST /assignments/delete.json': answer<typeof Api.assignmentsDelete>(
    (school, { assignment_id }, caller) => {
      const assignment = find(school, caller.org, 'assignments', assignment_id);
      checkRight(mayChange(assignment, caller));
      // Looks at the students' work as well as the assignment, the same set that decides whether
      // the menu offers `delete`. Both checks come before the deletion, so a refusal leaves
      // everything in place.
      checkWhole(caller.org, allOf(school, assignment));
      deleteAssignment(school, assignment);
    },
  ),
};
