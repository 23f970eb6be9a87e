import { get, LOADING, type Loading, lookUp, type Paging, post, type ReadOnly } from '../app/api';
import type { StudentCard } from '../cards/StudentCard';
import type { JoinedIds } from '../common/JoinedIds';
import type { AddReply } from '../lessons/LessonApi/adding';
import type { LessonConflict } from '../lessons/LessonConflict';
import type { NamedStudent } from '../students/Student';
import type { SchoolClass } from './SchoolClass';

/** What puts a student into a class or takes them out. */
export type MoveType = 'add' | 'move-in' | 'move-out' | 'quit';

/** It is read only where the user may not take them out of the class. */
export interface ClassStudentRow extends ReadOnly {
  /** The membership, if it may be opened. */
  stream_id?: number;
  desc?: string;
  /** The student is due to leave. */
  exit_action?: { action_type: MoveType; action_time: number };
  student: NamedStudent & {
    org_name?: string;
    deleted?: boolean;
    remain_desc?: string;
    need_renew?: boolean;
    card_terminated?: boolean;
  };
}

export interface ClassStudentsReply extends ReadOnly {
  list?: ClassStudentRow[];
  future_students?: {
    stream_id?: number;
    student: NamedStudent;
    student_card?: { card_type: { name: string } };
    action_type: MoveType;
    action_time: number;
  }[];
  wait_pay_students?: {
    student: NamedStudent;
    card_type?: { name: string };
    student_order_id?: number;
  }[];
  history_count?: number;
}
export const getClasseStudents = (params: { class_id: number }, loading?: Loading) =>
  get<ClassStudentsReply>('/classes/students', params, loading);
/** Who has left. */
export const getClasseHistoryStudents = (params: { class_id: number }, loading?: Loading) =>
  get<ClassStudentsReply>('/classes/history_students', params, loading);

export interface ClassMove {
  title: string;
  type: MoveType;
  /** Unix seconds: from here on it counts. */
  action_time: number;
  note?: string;
  op_user?: { name: string };
  /** When it was recorded. */
  create_time: number;
}
export const getClassStudentsActionList = (
  params: Paging & { class_ids: JoinedIds },
  loading?: Loading,
) => get<{ list?: { action: ClassMove }[] }>('/streams/analysis', params, loading);

export interface JoinTime {
  desc: string;
  join_timestamp: number;
}
export const requestClassesJoinTimeList = (params: {
  /** The class that is joined, or left for good. */
  class_id: number;
  /** The class that is left for the other one. */
  current_class_id?: number;
  student_id?: number;
}) =>
  get<{ time_list?: JoinTime[]; default_index?: number }>(
    '/classes/join_time_list',
    params,
    LOADING,
  );

interface Leaving {
  stream_ids: JoinedIds;
  show_in_progress: '1';
}
export interface RoomyClass extends SchoolClass {
  /** Missing when the class has no limit. */
  remain_student_count?: number;
}
export const streamsClassListForTransfer = (
  params: Leaving & { cursor?: number; cpp?: number },
  loading?: Loading,
) =>
  get<{ classes?: RoomyClass[]; next_cursor?: number }>(
    '/classes/type_group_for_transfer',
    params,
    loading,
  );
export const classesSearchForTransfer = (params: Leaving & { kw: string }) =>
  get<{ classes?: RoomyClass[] }>('/classes/search_for_transfer', params);

export const classesAddStudentsCheckLessonConflict = (params: {
  class_id: number;
  student_ids: number[];
  join_timestamp?: number;
  /** The class that the students leave. */
  exclude_class_id?: number;
}) =>
  lookUp<{ conflicts?: LessonConflict[] }>(
    '/classes/add_students/check_lesson_conflict.json',
    params,
    LOADING,
  );

/** Students leave a class from a moment on. */
export interface Leave {
  stream_ids: number[];
  org_id?: number;
  /** Whether their parents are told. */
  notify: 0 | 1;
  notify_name?: 'default';
  join_timestamp?: number;
  note: string;
}
export const streamsStudentQuit = (params: Leave) =>
  post('/streams/student_quit.json', params, LOADING);
export const streamsStudentTransfer = (
  params: Leave & { to_class_id: number; need_more_info: true; confirm_add?: boolean },
) => post<AddReply>('/streams/student_transfer.json', params, LOADING);

/** Resolves with a question instead, until it is sent with `confirm_add`. */
export const requestClassAddStudents = (params: {
  class_id: number;
  student_ids: number[];
  /** What pays for the lessons of each, by the student's id. */
  bind_card: Record<number, number>;
  need_more_info: true;
  confirm_add?: true;
}) => post<AddReply>('/classes/add_students.json', params, LOADING);

interface CardForClass extends StudentCard {
  can_bind?: boolean;
  /** Why it can't pay. */
  error_msg?: string;
}
/** The cards with which a student could join a class, or why none could. */
export const getStudentCardsForClass = (params: { class_id: number; student_id: number }) =>
  get<{ can_not_bind_msg?: string; student_cards?: CardForClass[] }>(
    '/student_cards/cards_for_class',
    params,
    LOADING,
  );

export interface CardForMembership extends StudentCard {
  can_bind?: boolean;
  can_not_bind_msg?: string;
}
/** All cards of the student whose membership it is. */
export const getStudentCardsForStreamBind = (params: { stream_id: number }, loading?: Loading) =>
  get<{ student_cards?: CardForMembership[] }>('/student_cards/for_stream_bind', params, loading);
/** The card pays for the lessons from now on. */
export const studentCardsBindStream = (params: { stream_id: number; student_card_id: number }) =>
  post('/student_cards/bind_stream.json', params, LOADING);
