import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../app/api';
import type { TagQuestion } from '../attendance/SignApi';
import type { LeaveRequest } from './LeaveRequest';

/** A request in a lesson's list, which has names of its own. */
export interface LessonLeave {
  ask_for_leave_id: number;
  student_name: string;
  avatar_uri?: string;
  ask_for_leave_reason?: string;
  ask_for_leave_result?: LeaveRequest['result'];
}
export const getAskForLeaveListWithLesson = (params: { lesson_id: number }, loading?: Loading) =>
  get<{ ask_for_leave?: { waiting?: LessonLeave[]; processed?: LessonLeave[] } }>(
    '/ask_for_leave_list',
    params,
    loading,
  );

export interface OrgLeaves {
  ask_for_leaves?: LeaveRequest[];
  /** The user is told of new requests. */
  notify_subscribed?: boolean;
}
export const getAskForLeaveByOrg = (params: Paging & { status?: 'waiting' }, loading?: Loading) =>
  get<OrgLeaves>('/ask_for_leave/by_org/list', params, loading);
export const requestAskForLeaveNotifySubscribedUpdate = (notify_subscribed: boolean) =>
  post('/ask_for_leave/notify_subscribed/update.json', { notify_subscribed }, LOADING);

export const getAskForLeaveListDetail = (params: { ask_for_leave_id: number }, loading?: Loading) =>
  get<{ ask_for_leave?: LeaveRequest } & ReadOnly>('/ask_for_leave/detail', params, loading);

/** Ids go as text. */
export interface LeaveDecision {
  result: 'agreed' | 'refused';
  student_id: string;
  lesson_id: string;
  ask_for_leave_id: string;
  refuse_reason?: string;
  /** Both answer `need_more_info`: whether an agreed leave is taken off the card. */
  consume?: 0 | 1;
  consume_free_ask_for_leave_count?: 1;
}
export const requestAskForLeaveResult = (params: LeaveDecision) =>
  post<{ need_more_info?: TagQuestion }>('/v2/ask_for_leave_result/result.json', params, LOADING);
