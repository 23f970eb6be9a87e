import type { Lesson } from './Lesson';

type Named = { name: string };

/** Something at the time of a lesson that stands in its way. */
export type LessonConflict =
  | { type: 'lesson'; lesson?: Lesson }
  | { type: 'student'; lesson?: Lesson; students?: Named[] }
  | { type: 'teacher'; lesson?: Lesson; teachers?: Named[] }
  | { type: 'classroom'; lesson?: Lesson; classrooms?: Named[] }
  | { type: 'lesson_recurrence'; lesson_recurrence?: object };
