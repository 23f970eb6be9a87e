import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { SchoolClass } from '../../classes/SchoolClass';
import type { JoinedIds } from '../../common/JoinedIds';
import type { AreaType } from '../../resources/Classroom';
import type { Student } from '../../students/Student';
import type { SignTag } from '../LessonStudent';
import type { Adding, AddReply } from './adding';

/** A student with the missed lessons to be made up. */
export interface MakeupStudent {
  student_id: number;
  lesson_ids: number[];
}

/** A missed lesson that waits for a make-up. */
export interface NoSignLesson {
  /** The lesson's. */
  id: number;
  student: Pick<Student, 'id' | 'name'>;
  class: Pick<SchoolClass, 'id' | 'name' | 'type'>;
  /** Unix seconds. */
  start_time: number;
  end_time: number;
  tag: SignTag;
  /** What the missed lesson took off the card all the same. */
  used_count?: number;
}
export const getMakeupsNoSignLessons = (
  params: Paging & {
    /** The lesson in which they could be made up. */
    lesson_id?: number;
    tag?: SignTag;
    student_ids?: JoinedIds;
    class_ids?: JoinedIds;
  },
  loading?: Loading,
) => get<{ no_sign_lessons?: NoSignLesson[] }>('makeups/no_sign_lessons', params, loading);

/** The missed lesson isn't made up after all. */
export const makeupsRemoveForSign = (params: { lesson_id: number; student_id: number }) =>
  post('/makeups/remove_for_sign', params, LOADING);

/** Makes up in a lesson that is there already. */
export const requestAddMakeup = (params: Adding & { students: MakeupStudent[] }) =>
  post<AddReply>('/makeups/v2/add_follow.json', params, LOADING);

export const requestMakeupCreateConfig = () =>
  get<{ show_teacher_assistant?: boolean; area_type?: AreaType }>(
    '/lessons/makeup/create_config',
    {},
    LOADING,
  );
/** Makes up in a lesson of its own. */
export const requestAddMakeups = (params: {
  students: MakeupStudent[];
  /** Tells the parents. */
  notify: boolean;
  /** Unix seconds. */
  start_time: number;
  end_time: number;
  teacher_ids?: number[];
  assistant_ids?: number[];
  classroom_id?: number;
}) => post('/makeups/add.json', params, LOADING);
