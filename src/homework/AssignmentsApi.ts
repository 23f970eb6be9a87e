import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { JoinedIds } from '../common/JoinedIds';
import type { Cursor } from '../common/list/usePagedList';
import type { Assignment, AssignmentInstance, AssignmentType } from './Assignment';

declare module '../app/events' {
  interface AppEvents {
    /** An assignment has changed or is gone; without ids there is a new one. */
    refresh_assignments_list: { assignment_id?: number; assignment_instance_id?: number };
  }
}

/** Days are named by their first second; the last one counts. */
export interface TaskFilters {
  teacher_id?: number;
  class_ids?: JoinedIds;
  start_time?: number;
  end_time?: number;
}
/** What the lists can be narrowed by: who set it, for which class, when. */
export type TaskFilter = 'teacher' | 'theclass' | 'lesson_time';

/** A day of an assignment, and how many have done what there was to do. */
export interface TaskRow {
  assignment: Assignment;
  assignment_instance: AssignmentInstance;
  submit_count: number;
  not_submit_count: number;
}
export interface TaskDays {
  /** As the server writes it. */
  date: string;
  datas: TaskRow[];
}
/** What students don't know of yet, or is still to begin. */
export interface TaskToCome extends Pick<Assignment, 'id' | 'title' | 'assignment_type'> {
  count_down_desc: string;
}
export const getAssignmentsListNew = (params: Cursor & TaskFilters, loading?: Loading) =>
  get<
    {
      list?: TaskDays[];
      next_cursor?: string;
      view_config?: { can_add_practice?: boolean };
      not_start_assignments?: TaskToCome[];
      filter_condition?: TaskFilter[];
    } & ReadOnly
  >('/assignments/instance_list', params, loading);

/** An assignment as a whole, with how far it is. */
export interface ListedAssignment extends Assignment {
  /** When its students heard of it, if they have. */
  send_time?: number;
  deadline_desc?: string;
  student_count: number;
  submit_count: number;
  /** Of a task for several days: how many have begun. */
  current_daka_days: number;
  /** Today's day, or else the last one that has begun, or the first. */
  assignment_instance: AssignmentInstance;
}
export const getAssignmentsList = (params: Paging & TaskFilters, loading?: Loading) =>
  get<{ assignments?: ListedAssignment[]; filter_condition?: TaskFilter[] }>(
    '/assignments/list',
    params,
    loading,
  );
export const getAssignmentsSearch = (params: Partial<Paging> & { kw: string }) =>
  get<{ kw?: string; list?: ListedAssignment[] }>('/assignments/search', params);

/** What the user has set before. */
export interface PastAssignment extends Assignment {
  create_time: number;
}
export const getAssignmentsByUser = (params: Paging & { kw?: string }, loading?: Loading) =>
  get<{ kw?: string; assignments?: PastAssignment[] }>(
    '/assignments/list/by_user',
    params,
    loading,
  );

/** Left out, there is none; only the days and tasks stay as they are. */
export interface AssignmentContent {
  title: string;
  content?: string;
  attachments?: AttachmentParam[];
  submit_online?: boolean;
  deadline?: number;
  start_date?: number;
  end_date?: number;
  byweekday?: number[];
  task_group_eids?: string[];
  score_homework?: boolean;
  score_type?: 'score' | 'star' | 'level';
  level_range?: string[];
  full_score?: number;
}
/** A lesson or a class, or only some of its students. */
export type Receivers = ({ lesson_id: number } | { class_id: number }) & { student_ids?: number[] };
export const createAssignments = (
  params: AssignmentContent & {
    assignment_type: AssignmentType;
    refer_id_and_student_ids: Receivers[];
  },
) => post('/assignments/v2/create.json', params, LOADING);
export const assignmentsUpdate = (params: AssignmentContent & { assignment_id: number }) =>
  post('/assignments/v2/update.json', params, LOADING);
