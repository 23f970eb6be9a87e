import { getImageFile, LOADING, post } from '../../app/api';

/** The code with which a parent binds the student in WeChat. */
export const getWechatBindQRcode = (params: { student_id: number }) =>
  getImageFile('/students/wechat_bind/personal_qrcode', params, LOADING);

export const wechatBindDelete = (params: { student_id: number; student_agent_id: number }) =>
  post('/students/wechat_bind/delete.json', params, LOADING);
