import { get, LOADING, type Loading, lookUp, post, type ReadOnly } from '../../app/api';
import type { WechatWorkContact } from '../../crm/WechatWorkApi';
import type { Student } from '../Student';
import type { StudentDetailInfo } from '../StudentDetailInfo';

interface OfStudent {
  student_id: number;
}

export const getStudentDetail = (params: OfStudent, loading?: Loading) =>
  get<StudentDetailInfo>('/students/detail', params, loading);

/** What the record form begins with, by `refer_key`. */
export interface StudentValues
  extends Partial<Pick<Student, 'name' | 'avatar_uri' | 'mobiles' | 'birthday' | 'sex' | 'grade'>> {
  /** The avatar's key in the object store. */
  avatar?: string;
  age?: number;
  source?: string;
  [refer_key: string]: unknown;
}
/** A parent who reads the school's messages in WeChat. */
export interface WechatSubscriber {
  headimgurl?: string;
  nickname?: string;
  bind_student_agent_id?: number;
  /** Names somebody without a nickname. */
  bind_student_agentid?: string;
}
export interface StudentProfile extends ReadOnly {
  student?: Student;
  student_info_dict?: StudentValues;
  /** The same as texts, in the org's order. */
  student_info_list?: { refer_key: string; title: string; value?: string }[];
  relationships?: {
    wechat_subscribers?: WechatSubscriber[];
    wechat_work_contacts?: WechatWorkContact[];
  };
  view_config?: { show_edit?: boolean; have_face_recognition?: boolean };
  /** Unix seconds. */
  face_info?: { update_time?: number };
}
export const getStudentsProfile = ({ student_id }: OfStudent, loading?: Loading) =>
  get<StudentProfile>(`/students/profile/${student_id}`, {}, loading);

/** The record form's fields; of choices, the ids of the options. */
export interface StudentForm {
  name: string;
  mobiles?: { mobile: string; relation: string }[];
  avatar?: string;
  birthday?: string;
  /** Left out with a birthday, it is none. */
  age?: number;
  channel_name?: string;
  server_id?: number;
  [refer_key: string]: unknown;
}
/** With an `id` it completes the record of a student who is there. */
export const requestCreateStudentData = (
  params: StudentForm & { id?: number; status?: 'suspect' },
) => post<{ student?: Student }>('/student/create.json', params, LOADING);
export const requestUpdateStudentData = (params: StudentForm & { id: number }) =>
  post('/student/update.json', params, LOADING);

export const requestCheckConflictByName = (params: { name: string; student_id?: number }) =>
  lookUp<{ students?: Student[] }>('/student/create/check_conflict.json', params, LOADING);
/** Asked while the user goes on, perhaps with the tap that saves. */
export const requestCheckConflictByMobiles = (params: {
  mobiles: string[];
  exclude_student_id?: number;
}) =>
  lookUp<{ students?: { student: Pick<Student, 'name'>; follower_name?: string }[] }>(
    '/student/check_conflict/by_mobiles.json',
    params,
  );

/** What is erased with a student. */
export interface ErasedCounts {
  student_order_count?: number;
  sign_count?: number;
  ask_for_leave_count?: number;
  absent_count?: number;
}
export const requestStudentDeleteInfo = (params: OfStudent) =>
  get<ErasedCounts>('/students/delete_info', params, LOADING);
export const requestDeleteStudent = (params: OfStudent) =>
  post('/students/delete.json', params, LOADING);
/** Makes a former student of them. */
export const requestTerminalStudent = (params: OfStudent) =>
  post('/students/terminal.json', params, LOADING);

/** Until a day (Unix seconds), or until somebody brings the student back. */
export const requestApplyPauseStudent = (
  params: OfStudent & { reason: string; auto_cancel_pause_date?: number },
) => post('/students/pause.json', params, LOADING);
export const requestCancelStudentPause = (
  params: OfStudent & {
    confirm_resume: boolean;
    /** How much longer the cards last. */
    delay_days?: number;
  },
) =>
  post<{
    /** Days can be added to the cards first, or the user has to confirm. */
    need_more_info?: 'need_delay_days' | 'need_alert';
  }>('/students/pause/cancel.json', params, LOADING);

export const editAlias = (params: OfStudent & { aliases: string[] }) =>
  post('/students/alias/edit.json', params, LOADING);
export const setDefaultMobile = (params: OfStudent & { default_mobile: string }) =>
  post('/student/set_default_mobile', params, LOADING);
