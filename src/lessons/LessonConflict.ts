import type { Lesson } from './Lesson';

type Named = { name: string };

/** Something at the time of a lesson that stands in its way. */
export type LessonConflict =
  | { type: 'lesson'; lesson?: Lesson }
  | { type: 'student'; lesson?: Lesson; students?: (Named & { id?: number })[] }
  | { type: 'teacher'; lesson?: Lesson; teachers?: Named[] }
  | { type: 'classroom'; lesson?: Lesson; classrooms?: Named[] }
  | { type: 'lesson_recurrence'; lesson_recurrence?: ClashingRule };

/** When a class repeats its lessons. Of its Unix seconds only the times of day count. */
export interface ClashingRule {
  class?: Named;
  dtstart?: number;
  lesson_et?: number;
  freq?: 'WEEKLY' | 'DAILY';
  interval?: number;
  /** From 0, which is Monday. */
  byweekday?: number[];
}
