import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type { HomeworkSubmission } from '../../src/homework/HomeworkSubmission';
import { reward } from '../books/points';
import { sizedAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { nextId } from '../common/lists';
import { isTheirs } from '../common/parts';
import type { Caller } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { School, StudentRecord } from '../School';
import { looksAfter } from '../timetable/figures';
import { homeworksOn, practicesOf } from './assignments';
import type { HomeworkRecord, OccurrenceRecord } from './Homework';

/** What was handed in on a day, newest first. */
export const homeworksOf = (school: School, occurrence: OccurrenceRecord) =>
  homeworksOn(school, occurrence).toSorted((one, other) => other.time - one.time);

/** Until when something is in time: the deadline, or the end of its day. */
function dueOf({ assignment, planned_time }: OccurrenceRecord) {
  if (assignment.assignment_type === 'normal') return assignment.deadline || Infinity;
  return dayjs.unix(planned_time).endOf('day').unix();
}

export const isReturned = ({ returned }: HomeworkRecord) => !!returned && !returned.answered;

/** Who set it marks it, and so does whoever looks after the class or the lesson that it was for. */
export function marks({ org, staff }: Caller, homework: HomeworkRecord) {
  const { assignment } = homework.occurrence;
  const isOwn = looksAfter(staff);
  return (
    assignment.by === staff ||
    (isTheirs(org, homework) &&
      assignment.targets.some(({ class: of, lesson = of }) => isOwn(of) || isOwn(lesson)))
  );
}

/** A homework as lists and its page show it. */
export function homeworkRow(
  school: School,
  homework: HomeworkRecord,
  caller: Caller,
): HomeworkSubmission {
  const { id, occurrence, student, time, content, attachments, correction, returned } = homework;
  return {
    id,
    student: namedOf(student),
    content,
    attachments: sizedAttachments(school, attachments),
    create_time: time,
    timeout: time > dueOf(occurrence),
    corrected: !!correction,
    is_returned: isReturned(homework),
    return_info: returned && {
      reason: returned.reason,
      staff: { name: returned.by?.name },
      return_time: returned.time,
    },
    title: occurrence.assignment.title,
    read_only: !marks(caller, homework),
  };
}

export interface Work {
  content: string;
  attachments: AttachmentItem[];
}

/** A student hands something in. What was returned is replaced; it can be marked once more. */
export function handIn(
  school: School,
  occurrence: OccurrenceRecord,
  student: StudentRecord,
  work: Work,
  time = now(),
) {
  const old = homeworksOn(school, occurrence).find(
    (one) => one.student === student && isReturned(one),
  );
  if (old) {
    Object.assign(old, work, { time, returned: { ...old.returned, answered: true } });
    return old;
  }
  const id = nextId(school, 'homeworks');
  const added: HomeworkRecord = { id, occurrence, student, time, ...work, praises: [] };
  school.homeworks.push(added);
  const { title } = occurrence.assignment;
  reward(school, student, { type: 'homework', homework: { id, title } }, { time });
  return added;
}

/** A student does what is left of a day's practice. */
export function practise(
  school: School,
  occurrence: OccurrenceRecord,
  student: StudentRecord,
  work: Work,
) {
  const done = practicesOf(school, occurrence, student).map(({ task }) => task);
  for (const task of occurrence.group?.tasks ?? []) {
    if (done.includes(task)) continue;
    const homework =
      task.task_type === 'assignment' ? handIn(school, occurrence, student, work) : undefined;
    const record = { occurrence, student, task, time: now(), duration: 95, attempts: 1, homework };
    school.practices.push(record);
  }
}
