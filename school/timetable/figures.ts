import type { AddReply } from '../../src/lessons/LessonApi/adding';
import { now } from '../common/clock';
import { arranges } from '../common/family';
import type {
  ClassRecord,
  LessonRecord,
  RollCallEntry,
  School,
  Staff,
  StudentRecord,
  Teaching,
} from '../School';
import { bookingStateOf } from '../scheduling/bookingState';
import { placeOf } from './lessons';
import { hasLeft } from './roll';
import { isDone } from './settle';
import type { Move } from './Timetable';

/** Whoever works on several campuses has a place on each, and one day for all. */
export const teaches = ({ teachers, assistants }: Teaching, { user_id }: Staff) =>
  [...teachers, ...assistants].some((one) => one.user_id === user_id);

/** Tells what somebody looks after: teachers their own classes and lessons, whoever arranges them all. */
export const looksAfter = (staff: Staff) => (of: Teaching) => arranges(staff) || teaches(of, staff);

export const takesPlace = (school: School, lesson: LessonRecord) =>
  !lesson.suspended && bookingStateOf(school, lesson) !== 'cancelled';

/** Whether a student's records tell of a lesson: it has begun, or somebody has already decided on it. */
export const isOnRecord = (school: School, lesson: LessonRecord, entry: RollCallEntry) =>
  isDone(lesson, entry) ||
  (takesPlace(school, lesson) && (lesson.start_time <= now() || !!entry.tag));

/** Teachers may sign some minutes early: with the first one a lesson has begun. */
export const hasBegun = ({ start_time, students }: LessonRecord) =>
  start_time <= now() || students.some(({ signed }) => signed);

interface Wanted {
  org_id?: number;
  class?: ClassRecord;
  /** One of them teaches or assists. */
  teachers?: Staff[];
  student?: StudentRecord;
}

/** The lessons that begin from one moment up to another, in their order. */
export const lessonsBetween = (
  { lessons }: School,
  [from, to]: [from: number, to: number],
  { org_id, class: of, teachers, student }: Wanted = {},
) =>
  lessons.filter(
    (one) =>
      one.start_time >= from &&
      one.start_time < to &&
      (!org_id || one.org_id === org_id) &&
      (!of || one.class === of) &&
      (!teachers || teachers.some((teacher) => teaches(one, teacher))) &&
      (!student || placeOf(one, student)),
  );

/** How many places of a class are taken from a moment on: whoever joins later has one already. */
export const placesTaken = ({ members }: ClassRecord, from: number) =>
  members.filter((one) => !hasLeft(one, from)).length;

/** How many more it has room for, if it has a limit. */
export const roomIn = (of: ClassRecord, from: number) =>
  of.max_student_count ? of.max_student_count - placesTaken(of, from) : undefined;

export const hasRoom = (of: ClassRecord) => (roomIn(of, now()) ?? 1) > 0;

/** Too many students join a class only when the user says so. */
export function askIfCrowded(
  of: ClassRecord,
  added: number,
  from: number,
  isConfirmed = false,
): AddReply {
  const { name, max_student_count: max = 0 } = of;
  const room = roomIn(of, from) ?? added;
  if (isConfirmed || room >= added) return {};
  const content = `「${name}」最多${max}人，加入后将有${max - room + added}人`;
  return { need_more_info: { title: '班级人数超出上限', content } };
}

/** How a step into a class or out of it is called. */
export const typeOf = (move: Move) => {
  const isIn = move === move.member.joined;
  if (move.other) return isIn ? 'move-in' : 'move-out';
  return isIn ? 'add' : 'quit';
};
