import { getImageFile, LOADING } from '../../app/api';

/** The code with which a parent binds the student in WeChat. */
export const getWechatBindQRcode = (params: { student_id: number }) =>
  getImageFile('/students/wechat_bind/personal_qrcode', params, LOADING);
