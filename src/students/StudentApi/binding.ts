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
