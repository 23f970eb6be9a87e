import type { ClassTeacher } from '../classes/ClassTeacher';
import type { SchoolClass } from '../classes/SchoolClass';
import type { CardDeductions } from '../common/CardCategory';
import type { Classroom } from '../resources/Classroom';
import type { LessonStudent, SignTag } from './LessonStudent';

export interface Lesson {
  id: number;
  /** The last three stand alone; any other type is a lesson of a class's timetable. */
  type: 'normal' | 'trial' | 'temp' | 'makeup';
  /** Its number within the class; 0 is none. */
  lesson_no?: number;
  topic?: string;
  /** Unix seconds. */
  start_time: number;
  end_time: number;
  class: SchoolClass;
  classroom?: Classroom;
  teachers?: ClassTeacher[];
  suspended?: boolean;
  suspended_reason?: string;
  /** There when students book the lesson themselves. */
  appointment_status?: 'not_started' | 'in_progress' | 'locking' | 'finished' | 'cancelled' | '';
  /** The same, as the server words it. */
  appointment_status_desc?: string;
  support_card_categories?: CardDeductions;
  /** Class hours of one sign. */
  sign_use_count?: number;
  /** The invitation to the online meeting. */
  meeting_link?: string;
  meeting_desc?: string;

  /** The roll call, in the lesson's own reply. */
  students?: LessonStudent[];
  /** Who joins the class after this lesson, and could be brought in. */
  will_join_count?: number;

  /** In lists: local times that begin with "YYYY-MM-DD". */
  start_time_str?: string;
  end_time_str?: string;
  teacher_name?: string;
  course_name?: string;
  student_count?: number;
  signed_count?: number;
  ask_for_leave_tag_count?: number;
  absent_tag_count?: number;
  /** In lists: the state of the one student of a one-to-one class. */
  makeup?: LessonStudent['makeup'];
  tag?: SignTag;
  sign?: Pick<LessonStudent, 'signed' | 'tag' | 'makeup'>;
  /** The campus, when it is another one. */
  org_name?: string;
}

/** "第12节", where lessons are counted. */
export const lessonNumber = ({ type, lesson_no }: Lesson) =>
  lesson_no && type !== 'makeup' && type !== 'temp' ? `第${lesson_no}节` : '';

export const lessonTitle = (lesson: Lesson) =>
  `${lesson.class.name} ${lessonNumber(lesson)}`.trimEnd();
