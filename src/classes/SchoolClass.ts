import type { CardDeductions } from '../common/CardCategory';
import type { Classroom } from '../resources/Classroom';
import type { Course } from '../resources/Course';
import type { ClassTeacher } from './ClassTeacher';

/** A class. Rows of lists bring a summary, the class page and its settings the rest. */
export interface SchoolClass {
  id: number;
  name: string;
  type: 'group' | '1v1';
  course_name?: string;
  /** All teachers in one text. */
  teacher_name?: string;
  classroom?: Classroom;
  /** 0 is no limit. */
  max_student_count?: number;
  student_count?: number;
  lesson_count?: number;
  lessons_count_of_recent_week?: number;
  /** Students book its lessons. */
  appointment_enable?: boolean;
  /** The one student of a one-to-one class. */
  student?: { avatar_uri?: string };
  closed?: boolean;
  /** Somebody else looks after it, though not after each of its lessons. */
  read_only?: boolean;
  /** Unix seconds. */
  close_time?: number;
  deleted?: boolean;

  course?: Course;
  teachers?: ClassTeacher[];
  support_card_categories?: CardDeductions;
  note?: string;
}
