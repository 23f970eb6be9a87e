/*
 * Turns what the assignment form sends into records. Receivers, plan and content are looked up and
 * checked by helpers that throw a `Refusal`, and a new assignment is stored only after all of them
 * have passed. Setting the days themselves is left to `planDays`, which reads the dates from the
 * assignment. The score rule built here serves both an assignment and a class's own setting.
 */
import type * as ClassApi from '../../src/classes/ClassSettingApi';
import { DAY } from '../../src/common/time/Day';
import type { AssignmentType } from '../../src/homework/Assignment';
import type * as Api from '../../src/homework/AssignmentsApi';
import type { AssignmentContent, Receivers } from '../../src/homework/AssignmentsApi';
import { type HomeworkScoreRule, scoringText } from '../../src/homework/HomeworkScoreRule';
import { taskDays } from '../../src/homework/taskDays';
import { actOf } from '../books/act';
import { checkDays } from '../books/periods';
import { keptAttachments } from '../common/attachments';
import { checkWhole, find } from '../common/find';
import { answer, checkRight, Refusal, type Routes } from '../common/routes';
import { groupsOf } from '../resources/courseResources';
import type { Org, School, StudentRecord } from '../School';
import { classOf } from '../timetable/find';
import { lessonOf } from '../timetable/lessons';
import { membersOf } from '../timetable/roll';
import { mayEdit } from './assignments';
import type { Target } from './Homework';
import { levelRanges } from './levelRanges';
import { addAssignment, announceDue, planDays } from './setting';

function targetOf(school: School, org: Org, { student_ids, ...to }: Receivers): Target {
  // Without `student_ids` this stays undefined, which is not the same as an empty list. An id is
  // sought among the members first, then among the org's students, so someone who is not in the
  // class can be named too.
  const chosenFrom = (all: { student: StudentRecord }[]) =>
    student_ids?.map(
      (id) =>
        all.find(({ student }) => student.id === id)?.student ?? find(school, org, 'students', id),
    );
  if ('class_id' in to) {
    const of = classOf(school, org, to.class_id);
    return { class: of, students: chosenFrom(membersOf(of)) };
  }
  const lesson = lessonOf(school, org, to.lesson_id);
  return { class: lesson.class, lesson, students: chosenFrom(lesson.students) };
}

/** A rule with the text that pages show. */
export function scoringOf(rule: HomeworkScoreRule): HomeworkScoreRule | undefined {
  const { score_type, full_score, level_range = [] } = rule;
  // No type means no scoring, and the caller stores undefined.
  if (!score_type) return;
  if (score_type !== 'level') {
    // Missing, zero and negative full scores are all refused.
    if (!(full_score && full_score > 0)) throw new Refusal('请设置满分');
    return { score_type, full_score, desc: scoringText({ score_type, full_score }) };
  }
  // Arrays are compared by their joined text, so the same levels in another order don't match. A
  // range that is no default is described by its own levels: A and B become "A、B".
  const list = levelRanges.find(({ range }) => range.join() === level_range.join());
  return { score_type, level_range, desc: scoringText(rule, list?.desc ?? level_range.join('、')) };
}

/**
 * What a form says, whether the assignment is new or not: what it doesn't name is none. Only homework
 * can be done without being handed in.
 */
function contentOf(type: AssignmentType, sent: AssignmentContent) {
  // Left out, `submit_online` is false for homework and true for the other two types.
  const { title, content = '', attachments, submit_online = type !== 'normal', deadline } = sent;
  if (!title) throw new Refusal('请输入标题');
  return {
    title,
    content,
    attachments: keptAttachments(attachments),
    submit_online,
    deadline,
    scoring: sent.score_homework ? scoringOf(sent) : undefined,
  };
}

/** The days and the tasks of a plan. One without a day would never be seen again. */
function checkPlan(type: AssignmentType, sent: AssignmentContent) {
  const { start_date, end_date, byweekday, task_group_eids = [] } = sent;
  // Homework has no days of its own: without a `start_date` its one day is the time it was set.
  if (type === 'normal') return { days: {}, groups: [] };
  const groups = type === 'practice' ? groupsOf(task_group_eids) : [];
  if (type === 'practice' && !groups.length) throw new Refusal('请选择练习任务');
  if (!start_date || (type === 'daka' && !end_date)) throw new Refusal('请选择日期');
  // An end is kept for a 'daka' only. A practice runs for as many days as it has task groups.
  const days = { start_date, byweekday, ...(type === 'daka' && { end_date }) };
  // From the 1st to the 4th gives 3, and an end before the start gives a negative number. Checked
  // before `taskDays` lays out the period.
  if (end_date) checkDays((end_date - start_date) / DAY);
  const count = groups.length || undefined;
  // Dates can be in order and still leave nothing, as a Monday and Tuesday do when only Friday is
  // chosen.
  if (!taskDays({ ...days, count }).length) throw new Refusal('打卡周期内没有需要打卡的日子');
  return { days, groups };
}

export const settingRoutes: Routes = {
  'POST /assignments/v2/create.json': answer<typeof Api.createAssignments>(
    (school, { assignment_type, refer_id_and_student_ids, ...sent }, { org, staff }) => {
      const targets = refer_id_and_student_ids.map((one) => targetOf(school, org, one));
      if (!targets.length) throw new Refusal('请选择学员');
      const { days, groups } = checkPlan(assignment_type, sent);
      const assignment = {
        org_id: org.id,
        assignment_type,
        targets,
        ...contentOf(assignment_type, sent),
        ...days,
      };
      addAssignment(school, { ...assignment, ...actOf(staff) }, groups);
      // Tells those whose time has come at once. Targets that wait for a lesson's end stay without
      // `told` until a later request.
      announceDue(school);
    },
  ),
  'POST /assignments/v2/update.json': answer<typeof Api.assignmentsUpdate>(
    (school, { assignment_id, ...sent }, { org, staff }) => {
      const assignment = find(school, org, 'assignments', assignment_id);
      checkRight(mayEdit(assignment, staff));
      checkWhole(org, [assignment]);
      // Worked out before anything is written, so a missing title leaves the plan as it was.
      const content = contentOf(assignment.assignment_type, sent);
      // Only a form that names task groups, even an empty list, lays out the days again. Otherwise
      // dates that were sent are not used.
      if (sent.task_group_eids) {
        const { days, groups } = checkPlan(assignment.assignment_type, sent);
        // Must come before `planDays`, which takes the dates from the assignment.
        Object.assign(assignment, days);
        planDays(school, assignment, groups);
      }
      // Copies undefined as well, so a deadline or scoring that the form left out is cleared.
      Object.assign(assignment, content);
    },
  ),
  'GET /classes/homework_score_setting': answer<typeof ClassApi.getClassHomeworkScoreSetting>(
    (school, { class_id }, { org }) => ({
      homework_score_setting: classOf(school, org, class_id).scoring ?? {},
    }),
  ),
};
