import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { Student } from '../../students/Student';
import type { Receivers } from '../AssignmentsApi';

interface Chosen {
  /** Only these students. Without any, all of them. */
  selectedStudents?: Student[];
}
export interface LessonTarget extends Chosen {
  id: number;
  start_time: number;
  end_time?: number;
  class: { id: number; name: string };
}
export interface ClassTarget extends Chosen {
  class_id: number;
  name: string;
}
/** Whom a new assignment is for. Lessons and classes have ids of their own. */
export type AssignmentTarget = LessonTarget | ClassTarget;

export const isClass = (target: AssignmentTarget): target is ClassTarget => 'class_id' in target;
export const isLesson = (target: AssignmentTarget): target is LessonTarget => !isClass(target);

export const keyOf = (target: AssignmentTarget) =>
  isClass(target) ? `class ${target.class_id}` : `lesson ${target.id}`;

export const nameOf = (target: AssignmentTarget) =>
  isClass(target) ? target.name : target.class.name;

/** When all of its students will know of an assignment: after the last of the lessons. */
export const heardAt = (targets: AssignmentTarget[]) =>
  Math.max(0, ...targets.filter(isLesson).map((one) => one.end_time ?? one.start_time));

/** "课节：2026.9.19 周六 08:30" */
export const lessonText = (target: AssignmentTarget) =>
  isClass(target) ? undefined : `课节：${formatTime(target.start_time, 'YYYY.M.D ddd HH:mm')}`;

/** Takes what is chosen anew, but keeps the students that were picked before. */
export const kept = <Target extends AssignmentTarget>(chosen: Target[], old: AssignmentTarget[]) =>
  chosen.map((one) => (old.find((other) => keyOf(other) === keyOf(one)) as Target) ?? one);

export const receiverOf = (target: AssignmentTarget): Receivers => {
  const { selectedStudents = [] } = target;
  const some = selectedStudents.length > 0 && { student_ids: selectedStudents.map(({ id }) => id) };
  return isClass(target)
    ? { class_id: target.class_id, ...some }
    : { lesson_id: target.id, ...some };
};
