/*
 * Answers the requests that list and search an org's assignments. The handlers take their records
 * from assignmentsOf, which filters by teacher and class and puts the newest first, then narrow
 * them by date, keyword or author, cut a page and build the rows. The instance list shows the
 * occurrences that have begun, grouped by day, and names apart the assignments still to come. What
 * has begun is judged by the clock at the time of the request.
 */
import { orderBy } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type * as Api from '../../src/homework/AssignmentsApi';
import type { ListedAssignment, TaskDays, TaskFilters } from '../../src/homework/AssignmentsApi';
import { dayAt, now, spokenTime } from '../common/clock';
import { heldBy } from '../common/find';
import { idsOf, page, pageAt } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { classOf } from '../timetable/find';
import {
  assignmentRow,
  countsOf,
  isTold,
  occurrenceOf,
  occurrenceRow,
  occurrencesOf,
  toldAt,
} from './assignments';
import type { AssignmentRecord, OccurrenceRecord } from './Homework';

const FILTERS: Api.TaskFilter[] = ['teacher', 'theclass', 'lesson_time'];

/** The org's assignments, the newest first: of a teacher's classes or set by them, and of some classes. */
function assignmentsOf(school: School, org: Org, { teacher_id, class_ids }: TaskFilters) {
  // Classes are compared as records further down, so the ids are resolved within the org first.
  const classes = idsOf(class_ids).map((id) => classOf(school, org, id));
  const found = school.assignments.filter(heldBy(school, org)).filter(({ by, targets }) => {
    // A target with a lesson counts by that lesson's teachers, which may differ from those of its
    // class.
    const teachers = targets.flatMap((one) => (one.lesson ?? one.class).teachers);
    const isTheirs = [by, ...teachers].some((one) => one?.id === teacher_id);
    const isIn = targets.some((one) => classes.includes(one.class));
    // A filter that was not given lets everything pass; when both are given, both must hold.
    return (!teacher_id || isTheirs) && (!classes.length || isIn);
  });
  // The id settles the order of assignments set in the same second, so that pages stay stable.
  return orderBy(found, ['time', 'id'], ['desc', 'desc']);
}

/** Both days count: they are named by their first second. */
const isWithin = (time: number, { start_time, end_time }: TaskFilters) =>
  (!start_time || dayAt(time) >= dayAt(start_time)) &&
  (!end_time || dayAt(time) <= dayAt(end_time));

/**
 * Needs both: the assignment has been sent out, and the occurrence's planned time is not in the
 * future.
 */
const isBegun = ({ assignment, planned_time }: OccurrenceRecord) =>
  isTold(assignment) && planned_time <= now();

/** "1月5日 周二" */
function dayText(time: number) {
  // The year is written only when it is not the current one, which also keeps the same day of two
  // years in separate groups.
  const isThisYear = formatTime(time, 'YYYY') === formatTime(now(), 'YYYY');
  return formatTime(time, isThisYear ? 'M月D日 ddd' : 'YYYY年M月D日 ddd');
}

const taskRow = (school: School, org: Org, occurrence: OccurrenceRecord) => ({
  assignment: assignmentRow(school, occurrence.assignment),
  assignment_instance: occurrenceRow(occurrence),
  ...countsOf(school, occurrence, org),
});

/**
 * Counts on at least one occurrence, as the first is read unchecked. What was already sent names
 * its starting day, what was not names its sending time.
 */
function comingRow(school: School, assignment: AssignmentRecord): Api.TaskToCome {
  const { id, title, assignment_type } = assignment;
  const [first] = occurrencesOf(school, assignment);
  const count_down_desc = isTold(assignment)
    ? `${formatTime(first.planned_time, 'M月D日')}开始`
    : `${spokenTime(toldAt(assignment))}发送`;
  return { id, title, assignment_type, count_down_desc };
}

function listedRow(school: School, org: Org, assignment: AssignmentRecord): ListedAssignment {
  const { deadline } = assignment;
  const current = occurrenceOf(school, assignment);
  // Both counts concern the current occurrence alone; their sum serves as the number of students,
  // so 12 handed in and 8 not give 20.
  const { submit_count, not_submit_count } = countsOf(school, current, org);
  return {
    ...assignmentRow(school, assignment),
    send_time: isTold(assignment) ? toldAt(assignment) : undefined,
    deadline_desc: deadline ? `${spokenTime(deadline)}截止` : undefined,
    submit_count,
    student_count: submit_count + not_submit_count,
    current_daka_days: occurrencesOf(school, assignment).filter(isBegun).length,
    assignment_instance: occurrenceRow(current),
  };
}

export const listRoutes: Routes = {
  'GET /assignments/instance_list': answer<typeof Api.getAssignmentsListNew>(
    (school, { next_cursor: cursor, cpp, ...filters }, { org }) => {
      const assignments = assignmentsOf(school, org, filters);
      const days = assignments.flatMap((one) => occurrencesOf(school, one));
      // Sorted by day before the assignment's time, so rows of one day stay together whatever hour
      // they were planned for.
      const begun = orderBy(
        days.filter((one) => isBegun(one) && isWithin(one.planned_time, filters)),
        [({ planned_time }) => dayAt(planned_time), ({ assignment }) => assignment.time, 'id'],
        ['desc', 'desc', 'desc'],
      );
      const { paging, next_cursor } = pageAt({ next_cursor: cursor, cpp }, begun);
      // Grouping keeps the order of the rows, so the days stay newest first. The page is cut
      // before that: a day that straddles two pages appears in both under the same date.
      const groups = Map.groupBy(page(begun, paging), (one) => dayText(one.planned_time));
      const list = [...groups].map(
        ([date, rows]): TaskDays => ({ date, datas: rows.map((one) => taskRow(school, org, one)) }),
      );
      // A cursor means a later page, and what is still to come belongs to the first page only.
      if (cursor) return { list, next_cursor };
      const coming = assignments.filter((one) => {
        const [first] = occurrencesOf(school, one);
        return !isBegun(first) && isWithin(first.planned_time, filters);
      });
      return {
        list,
        next_cursor,
        not_start_assignments: coming.map((one) => comingRow(school, one)),
        view_config: { can_add_practice: true },
        filter_condition: FILTERS,
      };
    },
  ),
  'GET /assignments/list': answer<typeof Api.getAssignmentsList>(
    (school, { pn, cpp, ...filters }, { org }) => {
      // One fitting target is enough. A target without a lesson is judged by the time of the
      // assignment itself.
      const found = assignmentsOf(school, org, filters).filter(({ time, targets }) =>
        targets.some(({ lesson }) => isWithin(lesson?.start_time ?? time, filters)),
      );
      return {
        assignments: page(found, { pn, cpp }).map((one) => listedRow(school, org, one)),
        filter_condition: FILTERS,
      };
    },
  ),
  'GET /assignments/search': answer<typeof Api.getAssignmentsSearch>(
    (school, { kw, pn = 0, cpp = Infinity }, { org }) => {
      // Without a keyword nothing is found, whereas the list by user then shows everything.
      const found = assignmentsOf(school, org, {}).filter(
        ({ title, content }) => kw && `${title}${content}`.includes(kw),
      );
      // Pages count from 0: page 2 of 20 takes rows 40 to 59. The check on pn avoids 0 * Infinity,
      // which is NaN, when no page size is given.
      const rows = found.slice(pn && pn * cpp, (pn + 1) * cpp);
      return { kw, list: rows.map((one) => listedRow(school, org, one)) };
    },
  ),
  'GET /assignments/list/by_user': answer<typeof Api.getAssignmentsByUser>(
    (school, { kw, ...paging }, { org, person }) => {
      const own = assignmentsOf(school, org, {}).filter(
        ({ by, title, content }) =>
          by?.user_id === person.id && (!kw || `${title}${content}`.includes(kw)),
      );
      return { kw, assignments: page(own, paging).map((one) => assignmentRow(school, one)) };
    },
  ),
};
