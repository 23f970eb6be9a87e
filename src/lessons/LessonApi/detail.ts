import { get, LOADING, type Loading, QUIETLY, type ReadOnly } from '../../app/api';
import type { JoinedIds } from '../../common/JoinedIds';
import type { AreaType } from '../../resources/Classroom';
import type { Lesson } from '../Lesson';
import type { LessonStudent } from '../LessonStudent';

/** A lesson with all that its page shows. Menus list the keys of what the user may do, in order. */
export interface LessonReply extends ReadOnly {
  lesson: Lesson;
  transcripts?: LessonTranscript[];
  assignments?: LessonAssignment[];
  enable_search?: boolean;
  /** Requests that wait for a decision. */
  ask_for_leave?: { ask_for_leave_count?: number };
  /** Students who are in another lesson for once. */
  temp_shift_student_count?: number;
  remove_student_count?: number;
  student_work_count?: number;
  teacher_review_count?: number;
  view_config?: {
    area_type?: AreaType;
    can_add_practice?: boolean;
  };
  plus_sign_menu?: ('add_temp' | 'add_temp_shift' | 'add_makeup' | 'add_appointment')[];
  interactive_menu?: Interaction[];
  /** Others write down what the lesson teaches. */
  content_read_only?: boolean;
  menu_view_configs?: { top_menu?: LessonOperation[]; view_class_detail?: boolean };
  /** The org works with assistant teachers. */
  teacher_assistant?: boolean;
  /** The mini program's card that shares the lesson. */
  shareWXMini?: { title: string; path: string; userName: string };
}

export type Interaction =
  'add_teacher_review' | 'add_student_works' | 'add_assignments' | 'add_transcripts';

export type LessonOperation =
  | 'change_time'
  | 'suspend'
  | 'cancel_suspend'
  | 'change_teacher'
  | 'change_classroom'
  | 'change_sign_use_count'
  | 'delete_lesson'
  | 'meeting';

/** Scores that were given in the lesson. */
export interface LessonTranscript {
  id: number;
  score_count?: number;
  max_score?: { score?: number };
  min_score?: { score?: number };
}

/** Homework that was set in the lesson. */
export interface LessonAssignment {
  id: number;
  title: string;
  /** Any other type is a check-in task. */
  assignment_type?: 'normal' | 'practice' | 'daka';
  /** A practice that is no plan of several. */
  is_single?: boolean;
  assignment_status_desc?: string;
  assignment_status_color?: string;
}

export const getLessonDetail = (params: { id: number }, loading?: Loading) =>
  get<LessonReply>('/lesson/v2', params, loading);

interface CardRemainInfo extends Pick<LessonStudent, 'remain_desc' | 'need_renew'> {
  student_id: number;
}
/** What is left on the students' cards; the roll call comes without it. A failure would cover that of a sign. */
export const getLessonsCardRemainInfo = (params: { lesson_id: number; student_ids: JoinedIds }) =>
  get<{ card_remain_infos?: CardRemainInfo[] }>(
    '/students/lessons/card_remain_info',
    params,
    QUIETLY,
  );

interface Found {
  /** The text that was searched. */
  kw?: string;
  students?: LessonStudent[];
}
export const getSearchLessonStudent = (params: { lesson_id: number; kw: string }) =>
  get<Found>('/lessons/search_student', params);
export const getSearchClassStudent = (params: { class_id: number; kw: string }) =>
  get<Found>('/classes/search_student', params);

export interface ListedStudent
  extends Pick<LessonStudent, 'id' | 'name' | 'avatar_uri' | 'upload_face' | 'signed' | 'tag'> {
  /** Why they can't be signed in, such as "正在休学". */
  obstacle?: string;
  /** A request for leave still waits for an answer. */
  asks_leave?: boolean;
}
/** Everybody in a lesson: whom a notice can be for and, unless something stands against it, a sign. */
export const lessonStudentList = (params: { lesson_id: number }, loading: Loading = LOADING) =>
  get<{ list?: ListedStudent[] }>('/lesson/student_list', params, loading);
