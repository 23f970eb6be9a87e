import { get, getImageFile, LOADING, type Loading, post } from '../../app/api';

/** The code with which a parent binds the student in WeChat. */
export const getWechatBindQRcode = (params: { student_id: number }) =>
  getImageFile('/students/wechat_bind/personal_qrcode', params, LOADING);

/** Students whom the school's messages don't reach, and why. */
export interface NoBindWechat {
  /** Of how many. */
  student_count?: number;
  help_url?: string;
  list?: NoBindWechatStudent[];
}
export interface NoBindWechatStudent {
  student?: { id: number; name?: string; avatar_uri?: string };
  reason?: string;
}
export const studentsAnalysisNoBindWechat = (loading: Loading = LOADING) =>
  get<NoBindWechat>('/students/analysis/no_bind_wechat', {}, loading);

export const wechatBindDelete = (params: { student_id: number; student_agent_id: number }) =>
  post('/students/wechat_bind/delete.json', params, LOADING);

/** A friend that somebody of the staff has in WeChat Work, linked to a student. */
export interface WechatWorkContact {
  contact?: {
    external_userid?: string;
    name?: string;
    avatar?: string;
    /** 2 is somebody of WeChat Work, else of WeChat. */
    wechat_type?: number;
  };
  relationships?: {
    alias?: string;
    /** Who added them, and when, in Unix seconds. */
    wechat_work_user?: { name?: string; add_time?: number };
  };
}
/** Links such a friend to a student, or takes the link away. */
export const editWechatWorkContactLink = (params: {
  student_id: number;
  external_userid: string;
  link: boolean;
}) => post('/wechat_work/student/link.json', params, LOADING);
