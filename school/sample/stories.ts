import { placeOf } from '../lessons';
import { nextId } from '../lists';
import type { ClassRecord, LessonRecord, RollCallEntry, School, StudentRecord } from '../School';
import { clear } from '../signsBooks';
import { timeOf } from './dates';
import { faceOf } from './faces';
import { isGivenLater, pinyinOf, sexOf } from './names';

/** The sample campus. */
const CAMPUS = 3;

export const lessonOn = ({ lessons }: School, day: number, name: string) =>
  lessons.find(
    (one) =>
      one.org_id === CAMPUS &&
      one.class.name === name &&
      one.start_time > timeOf(day) &&
      one.start_time < timeOf(day + 1),
  )!;

export const studentNamed = ({ students }: School, name: string) =>
  students.find((one) => one.org_id === CAMPUS && one.name === name)!;
export const cardOf = ({ cards }: School, student: StudentRecord) =>
  cards.find((one) => one.student === student)!;

/** Somebody who may become a student, and has no name in a story yet. */
export const suspectOf = ({ students }: School) =>
  students.find(
    ({ org_id, new_status, name }) =>
      org_id === CAMPUS && new_status === 'suspect' && !isGivenLater(name),
  )!;

export const rename = (student: StudentRecord, name: string) =>
  Object.assign(student, {
    name,
    pinyin_name: pinyinOf(name),
    sex: sexOf(name),
    avatar_uri: faceOf(sexOf(name), student.id),
  });

/** A parent asks; nobody has answered yet. */
export function askLeave(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  ask_for_reason: string,
) {
  clear(entry);
  const request = {
    id: nextId(school.leaveRequests),
    org_id: lesson.org_id,
    student: entry.student,
    lesson,
    ask_for_reason,
    result: 'waiting' as const,
    create_time: timeOf(0, '07:40'),
  };
  school.leaveRequests.push(request);
  return request;
}

/** A parent has asked, and the teacher has agreed. */
export function excuse(school: School, lesson: LessonRecord, entry: RollCallEntry, reason: string) {
  const request = askLeave(school, lesson, entry, reason);
  entry.tag = '请假';
  const op_user = lesson.teachers[0];
  Object.assign(request, { result: 'agreed', reply_time: timeOf(0, '08:05'), op_user });
}

/** A student makes up a missed lesson in another one. */
export function makeUp(
  school: School,
  student: StudentRecord,
  missed: LessonRecord,
  lesson: LessonRecord,
) {
  school.makeups.push({ student, missed, lesson, arrange_time: timeOf(-1, '09:00') });
  const entry = { student, card: placeOf(missed, student)?.card };
  lesson.students.push(entry);
  return entry;
}

/** Students join a class some days from now. */
export function joinClass(
  school: School,
  of: ClassRecord,
  students: StudentRecord[],
  days: number,
) {
  const join_time = timeOf(days);
  let id = Math.max(...school.classes.flatMap(({ members }) => members.map((one) => one.id)));
  const places = students.map((student) => ({ student, card: cardOf(school, student) }));
  for (const place of places) of.members.push({ ...place, id: ++id, join_time });
  const later = school.lessons.filter((one) => one.class === of && one.start_time > join_time);
  for (const lesson of later) lesson.students.push(...places.map((place) => ({ ...place })));
}

/** A lesson that stands alone, in the room and with the teachers of another one. */
export function addLesson(
  school: School,
  like: LessonRecord,
  type: LessonRecord['type'],
  day: number,
  [start, end]: [string, string],
) {
  const lesson: LessonRecord = {
    ...like,
    id: nextId(school.lessons),
    type,
    lesson_no: 0,
    topic: '',
    start_time: timeOf(day, start),
    end_time: timeOf(day, end),
    appointment_status: '',
    students: [],
    removed: [],
  };
  school.lessons.push(lesson);
  return lesson;
}
