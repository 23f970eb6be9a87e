import { uniq } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { DAY } from '../../src/common/time/Day';
import type { Assignment, AssignmentInstance } from '../../src/homework/Assignment';
import type { LessonAssignment } from '../../src/lessons/LessonApi/detail';
import { sizedAttachments } from '../common/attachments';
import { now, spokenTime } from '../common/clock';
import { arranges } from '../common/family';
import { grouped } from '../common/grouped';
import { namesOf } from '../common/lists';
import { isSeen } from '../common/parts';
import type { LessonRecord, Org, School, Staff, StudentRecord } from '../School';
import { covers, pauseOf } from '../timetable/roll';
import type {
  AssignmentRecord,
  HomeworkRecord,
  OccurrenceRecord,
  PracticeRecord,
  Target,
} from './Homework';

const daysByAssignment = grouped(({ assignment }: OccurrenceRecord) => assignment);

export const occurrencesOf = ({ occurrences }: School, assignment: AssignmentRecord) =>
  daysByAssignment(occurrences).get(assignment) ?? [];

/** The day that a page begins with: today's, else the last one that has begun, else the first. */
export function occurrenceOf(school: School, assignment: AssignmentRecord) {
  const days = occurrencesOf(school, assignment);
  return days.findLast(({ planned_time }) => planned_time <= now()) ?? days[0];
}

const homeworksByDay = grouped(({ occurrence }: HomeworkRecord) => occurrence);
const practicesByDay = grouped(({ occurrence }: PracticeRecord) => occurrence);

/** What was handed in on a day. */
export const homeworksOn = ({ homeworks }: School, occurrence: OccurrenceRecord) =>
  homeworksByDay(homeworks).get(occurrence) ?? [];

const practicesOn = ({ practices }: School, occurrence: OccurrenceRecord) =>
  practicesByDay(practices).get(occurrence) ?? [];

/** Whoever has left the school, or stays away for a time, has nothing to do. */
const isAway = (school: School, student: StudentRecord) =>
  student.new_status === 'history' ||
  !!pauseOf(school, student) ||
  school.deletedStudents.some((one) => one.student === student);

/**
 * Who has something to do on a day, once they have been told: of a class, whoever is in it then. Who has
 * done something stays, even if no longer in the lesson, the class or the school. With the caller's org,
 * only those whom they look after.
 */
export function receiversOf(school: School, occurrence: OccurrenceRecord, org?: Org) {
  const { assignment, planned_time } = occurrence;
  const told = assignment.targets.flatMap(({ class: { members }, lesson, students, told }) => {
    if (!told) return [];
    if (students) return students;
    if (lesson) return lesson.students.map(({ student }) => student);
    const day = { start_time: planned_time, end_time: planned_time + DAY };
    return members.filter((one) => covers(one, day)).map(({ student }) => student);
  });
  const done = [...homeworksOn(school, occurrence), ...practicesOn(school, occurrence)];
  const due = told.filter((student) => !isAway(school, student));
  const all = uniq([...due, ...done.map(({ student }) => student)]);
  return org ? all.filter((student) => isSeen(org, student)) : all;
}

/** The tasks of a day of practice that a student has done. */
export const practicesOf = (school: School, occurrence: OccurrenceRecord, student: StudentRecord) =>
  practicesOn(school, occurrence).filter((one) => one.student === student);

export const hasDone = (school: School, occurrence: OccurrenceRecord, student: StudentRecord) =>
  occurrence.group
    ? practicesOf(school, occurrence, student).length >= occurrence.group.tasks.length
    : homeworksOn(school, occurrence).some((one) => one.student === student);

/** How many have done what there was to do on a day. All pages tell it by this. */
export function countsOf(school: School, occurrence: OccurrenceRecord, org?: Org) {
  const receivers = receiversOf(school, occurrence, org);
  const done = receivers.filter((student) => hasDone(school, occurrence, student));
  return { submit_count: done.length, not_submit_count: receivers.length - done.length };
}

/** When its students hear of it: not before their own lesson has ended. */
export const dueAt = ({ time }: AssignmentRecord, { lesson }: Target) =>
  Math.max(time, lesson?.end_time ?? 0);

/** When the first students were told, or will be. */
export const toldAt = (assignment: AssignmentRecord) =>
  Math.min(...assignment.targets.map((one) => one.told ?? dueAt(assignment, one)));
export const isTold = ({ targets }: AssignmentRecord) => targets.some(({ told }) => told);

export const mayEdit = ({ by }: AssignmentRecord, staff: Staff) => by === staff || arranges(staff);

const classesOf = ({ targets }: AssignmentRecord) =>
  namesOf(uniq(targets.map((target) => target.class)));

/** Classes, and for a lesson also when it was: "创意美术启蒙A班(9月19日08:30)". */
const targetsText = ({ targets }: AssignmentRecord) =>
  targets
    .map(({ class: { name }, lesson }) =>
      lesson ? `${name}(${spokenTime(lesson.start_time)})` : name,
    )
    .join('、');

/** An assignment as all pages read it. */
export function assignmentRow(
  school: School,
  assignment: AssignmentRecord,
): Assignment & { create_time: number } {
  const { id, title, assignment_type, content, attachments, submit_online } = assignment;
  const { deadline, start_date, end_date, byweekday, scoring, targets, by, time } = assignment;
  const lesson = targets.find((one) => one.lesson)?.lesson;
  const days = occurrencesOf(school, assignment).length;
  return {
    id,
    title,
    assignment_type,
    content,
    attachments: sizedAttachments(school, attachments),
    submit_online,
    deadline,
    start_date,
    end_date,
    byweekday,
    total_daka_days: assignment_type === 'normal' ? undefined : days,
    score_homework: !!scoring,
    score_type: scoring?.score_type,
    full_score: scoring?.full_score,
    level_range: scoring?.level_range,
    score_desc: scoring?.desc,
    class_name: classesOf(assignment),
    format_class_name: targetsText(assignment),
    lesson: lesson && { id: lesson.id },
    user: by && { name: by.name },
    create_time: time,
    count_down: isTold(assignment) ? undefined : `${spokenTime(toldAt(assignment))}课节结束后发送`,
  };
}

export const occurrenceRow = (occurrence: OccurrenceRecord): AssignmentInstance => {
  const { id, assignment, order_index, planned_time } = occurrence;
  const isSingle = assignment.assignment_type === 'normal';
  return { id, planned_time, order_index: isSingle ? undefined : order_index };
};

/** How far an assignment is, in a word: days that have begun count. */
function stateOf(
  school: School,
  assignment: AssignmentRecord,
  org: Org,
): Partial<LessonAssignment> {
  const grey = { assignment_status_color: '#8b8b8b' };
  const days = occurrencesOf(school, assignment);
  const [first, last] = [days[0], days[days.length - 1]];
  if (!isTold(assignment)) return { assignment_status_desc: '待发送', ...grey };
  if (first.planned_time > now()) return { assignment_status_desc: '未开始', ...grey };
  if (assignment.assignment_type === 'normal') {
    if (!assignment.submit_online) return {};
    const { submit_count, not_submit_count } = countsOf(school, first, org);
    const all = submit_count + not_submit_count;
    return { assignment_status_desc: `${submit_count}/${all}人已交` };
  }
  const isOver = formatTime(last.planned_time, 'YYYYMMDD') < formatTime(now(), 'YYYYMMDD');
  return isOver
    ? { assignment_status_desc: '已结束', ...grey }
    : { assignment_status_desc: '进行中' };
}

/** What was set in a lesson, as its page tells it. */
export const assignmentsIn = (school: School, org: Org, lesson: LessonRecord) =>
  school.assignments
    .filter((one) => one.targets.some((of) => of.lesson === lesson) && isSeen(org, one))
    .map((assignment): LessonAssignment => {
      const { id, title, assignment_type } = assignment;
      const is_single = occurrencesOf(school, assignment).length === 1;
      return { id, title, assignment_type, is_single, ...stateOf(school, assignment, org) };
    });
