import { difference, partition, remove } from 'es-toolkit';
import { taskDays } from '../../src/homework/taskDays';
import { now } from '../common/clock';
import { eachAlone } from '../common/eachAlone';
import { nextId } from '../common/lists';
import { tellParents } from '../phone';
import type { TaskGroup } from '../resources/practice';
import type { School } from '../School';
import { dueAt, occurrencesOf, receiversOf } from './assignments';
import type { AssignmentRecord, OccurrenceRecord, Target } from './Homework';

function timesOf(assignment: AssignmentRecord, count?: number) {
  const { time, start_date, end_date, byweekday } = assignment;
  return start_date ? taskDays({ start_date, end_date, byweekday, count }) : [time];
}

/** Takes days out of the plan, with all that was done on them. */
function dropDays(school: School, isGone: (one: { assignment: AssignmentRecord }) => boolean) {
  remove(school.occurrences, isGone);
  remove(school.homeworks, ({ occurrence }) => isGone(occurrence));
  remove(school.practices, ({ occurrence }) => isGone(occurrence));
}

/** Sets what there is to do on which day. Of a practice, what stays in the plan keeps its results. */
export function planDays(school: School, assignment: AssignmentRecord, groups: TaskGroup[] = []) {
  const [old, others] = partition(school.occurrences, (one) => one.assignment === assignment);
  const count = groups.length || undefined;
  const days = timesOf(assignment, count).map((planned_time, place): OccurrenceRecord => {
    const group: TaskGroup | undefined = groups[place];
    const same = old.find((one) => one.group && one.group.eid === group?.eid);
    const day = { planned_time, order_index: place + 1, assignment, group };
    return same ? Object.assign(same, day) : { id: nextId(school, 'occurrences'), ...day };
  });
  dropDays(school, (one) => old.some((day) => day === one && !days.includes(day)));
  school.occurrences = [...others, ...days];
}

export function addAssignment(
  school: School,
  assignment: Omit<AssignmentRecord, 'id'>,
  groups?: TaskGroup[],
) {
  const added = { id: nextId(school, 'assignments'), ...assignment };
  school.assignments.push(added);
  planDays(school, added, groups);
  return added;
}

const KINDS = { normal: '作业', daka: '打卡', practice: '线上练习' };

/** The parents of those who are to do it from now on hear of it, each once. */
export function announce(school: School, assignment: AssignmentRecord, targets: Target[]) {
  const { title, assignment_type } = assignment;
  const [first] = occurrencesOf(school, assignment);
  const before = receiversOf(school, first);
  for (const target of targets) target.told = now();
  for (const student of difference(receiversOf(school, first), before)) {
    tellParents(school, student, `${student.name}有新的${KINDS[assignment_type]}：${title}`);
  }
}

/** What waits for the end of a lesson goes out at the first request after it. */
export function announceDue(school: School) {
  eachAlone(school.assignments, (one) => {
    const due = one.targets.filter((target) => !target.told && dueAt(one, target) <= now());
    if (due.length) announce(school, one, due);
  });
}

export function deleteAssignment(school: School, assignment: AssignmentRecord) {
  remove(school.assignments, (one) => one === assignment);
  dropDays(school, (one) => one.assignment === assignment);
}
