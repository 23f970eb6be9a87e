import { get, LOADING, type Loading, post } from '../app/api';
import type { CardSignRecord } from '../cards/CardSignRecord';
import type { StudentCard } from '../cards/StudentCard';
import type { CardCategory } from '../common/CardCategory';
import type { Student } from '../students/Student';
import type { MoveType } from './MembershipApi';

/** A step into a class or out of it, and what can still be corrected. */
export interface StreamSegment {
  action?: {
    id: number;
    type?: MoveType;
    title?: string;
    /** Why. */
    note?: string;
    /** Unix seconds: from here on it counts. */
    action_time?: number;
    op_user?: { name?: string };
    class?: { id: number; type: 'group' | '1v1' };
  };
  /** The lessons that followed. */
  signs?: CardSignRecord[];
  menus?: FixAction[];
}
export type FixAction =
  | 'change_quit_time'
  | 'change_transfer_time'
  | 'change_add_time'
  | 'cancel_quit'
  | 'cancel_transfer';

/** A student's time in a class, from the day they joined to the day they left. */
export interface StreamDetail {
  stream_id?: number;
  class_id?: number;
  student?: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'mobiles'>;
  student_card?: StudentCard;
  use_type?: CardCategory;
  total_used_count?: number;
  sign_count?: number;
  absent_count?: number;
  ask_for_leave_count?: number;
  buttons?: ('transfer' | 'quit' | 'add_temp_lesson')[];
  top_menus?: ('student_detail' | 'cancel_bind_card' | 'remove_student')[];
  /** Without a card, one can be chosen for it, unless this is false. */
  can_bind_card?: boolean;
  /** Of another campus than the one the user works in. */
  other_org_class?: boolean;
  segs?: StreamSegment[];
}
export const getClassRecord = (stream_id: number, loading?: Loading) =>
  get<StreamDetail>('/streams/detail', { stream_id }, loading);

export const streamsChangeTime = (params: { action_id: number; time: number }) =>
  post('/streams/change_time', params, LOADING);
export const streamsCancelQuit = (params: { action_id: number }) =>
  post('/streams/cancel_quit', params, LOADING);
export const streamsCancelTransfer = (params: { action_id: number }) =>
  post('/streams/cancel_transfer', params, LOADING);
/** As if the student had never been in the class: all signs go, too. */
export const requestDeleteStreams = (stream_id: number) =>
  post('/streams/delete', { stream_id }, LOADING);
