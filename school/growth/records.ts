import { orderBy } from 'es-toolkit';
import type { MomentId, MomentType } from '../../src/growth/MomentItem';
import type { LessonTranscript } from '../../src/lessons/LessonApi/detail';
import type { Act } from '../books/Books';
import { arranges } from '../common/family';
import { heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { isSeen, isTheirs, lookAt } from '../common/parts';
import { type Caller, Refusal } from '../common/routes';
import type { LessonRecord, Org, School, StudentRecord } from '../School';
import type { MomentRecord } from './Growth';

/** What there is of a lesson, newest first; with a student, only theirs. */
export const momentsIn = (
  { moments }: School,
  type: MomentType,
  lesson: LessonRecord,
  student?: StudentRecord,
) =>
  moments[type]
    .filter((one) => one.lesson === lesson && (!student || one.student === student))
    .sort((one, other) => other.time - one.time);

/** There is one review of a student in a lesson: whoever writes another hasn't seen it. */
export const isReviewed = (school: School, lesson: LessonRecord, student: StudentRecord) =>
  momentsIn(school, 'teacher_review', lesson, student).length > 0;

/** A guest's is kept by their own campus, too. */
const keptBy = (school: School, org: Org) => {
  const isHeld = heldBy(school, org);
  return (moment: MomentRecord) =>
    isHeld(moment) || (!!moment.lesson && isHeld(moment.lesson) && isTheirs(org, moment.lesson));
};

/** All that there is of a student. */
export function momentsAbout(school: School, org: Org, student_id: number, types: MomentType[]) {
  const student = school.students.find(({ id }) => id === student_id);
  if (student) lookAt(org, student);
  return types
    .flatMap((type) => school.moments[type])
    .filter((one) => one.student === student && keptBy(school, org)(one));
}

/** Requests name the id of an item after its type. */
export const idIn = ({ review_id, student_works_id, student_activity_id }: MomentId) =>
  review_id ?? student_works_id ?? student_activity_id;

/** Whoever opens a lesson opens the works that it lists. */
export function findMoment(school: School, org: Org, type: MomentType, id?: number) {
  const moment = school.moments[type]?.find((one) => one.id === id);
  const listedIn = type === 'student_works' && moment?.lesson;
  const isThere =
    moment && (keptBy(school, org)(moment) || (listedIn && heldBy(school, org)(listedIn)));
  if (!isThere) throw new Refusal('内容不存在或已删除', 404);
  return moment;
}

/** Whoever wrote something may change it, and so may whoever arranges the lessons. */
export const mayChange = (record: Act, { org, staff }: Caller) =>
  record.by === staff || (arranges(staff) && isTheirs(org, record));

export const newestFirst = (moments: MomentRecord[]) =>
  orderBy(moments, ['time', 'id'], ['desc', 'desc']);

/** A page of what came before a moment. It never ends within a second: the next one begins after it. */
export function pageBefore(
  moments: MomentRecord[],
  { cpp, cursor }: { cpp: number; cursor?: number },
) {
  const rest = newestFirst(moments).filter(({ time }) => !cursor || time < cursor);
  const last = rest[cpp - 1]?.time;
  return rest.filter(({ time }, place) => place < cpp || time === last);
}

type New = Pick<MomentRecord, 'type' | 'student' | 'content' | 'attachments'> &
  Partial<MomentRecord>;

export function addMoment(school: School, moment: New, { time, by }: Act) {
  const id = nextId(school, 'moments');
  const { org_id } = moment.student;
  const added: MomentRecord = { id, org_id, praises: [], ...moment, time, by };
  school.moments[moment.type].push(added);
  return added;
}

/** The scores that were given in a lesson, in short. */
export const transcriptsIn = ({ transcripts }: School, org: Org, lesson: LessonRecord) =>
  transcripts
    .filter((one) => one.lesson === lesson && isSeen(org, one))
    .map(({ id, scores }): LessonTranscript => {
      const all = scores.map(({ score }) => score);
      return {
        id,
        score_count: all.length,
        max_score: { score: Math.max(...all) },
        min_score: { score: Math.min(...all) },
      };
    });
