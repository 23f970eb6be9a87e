import { get, getImageFile, LOADING, type Loading, post } from '../../app/api';
import type { MiniProgramCard } from '../../org/useShareMiniProgram';

/** How far parents use the mini program, and what the org sends them notices through. */
export interface MiniStudentInfo {
  student_agent_count?: number;
  wechat_bind_count?: number;
  view_config?: { can_manage_org_setting?: boolean };
  /** The official account that the org's notices come from. */
  wechat_service?: { head_img?: string; nick_name?: string; qrcode_url?: string };
  no_bind_wechat_students_count?: number;
  /** A page on how its menu leads to the mini program. */
  set_wx_platform_menu_html?: string;
  /** The official account is the org's own. */
  self_wechat_service?: boolean;
  wechat_massed_count?: number;
  have_teacher_rating?: boolean;
  org_micro_website_desc?: string;
  shareWXMini?: MiniProgramCard;
}
export const getOrgMiniStudentInfo = (params: object, loading?: Loading) =>
  get<MiniStudentInfo>('/org/mini_student/info', params, loading);

/** The code that leads to the mini program, as the Base64 text of a JPEG. */
export const getMiniStudentQrCode = (params: { org_id: number }) =>
  getImageFile('/mini_student/qr_code', params, LOADING);

/** What parents can do in the mini program. */
export interface MiniStudentSwitches {
  view_remain_lesson_count?: boolean;
  view_student_order?: boolean;
  view_student_wallet?: boolean;
  view_class?: boolean;
  view_student_score?: boolean;
  video_download_allow?: boolean;
  view_other_student_homework?: boolean;
  allow_ask_for_leave?: boolean;
  teacher_rating?: boolean;
}
export interface MiniStudentChoices extends MiniStudentSwitches {
  /** Days and hours: "1d12h". */
  ask_for_leave_before_lesson?: string;
  /** Days: "365d". Without it, there is no limit. */
  view_sign_time_range?: string;
}
export interface MiniStudentSetting extends MiniStudentChoices {
  view_configs?: { show_student_wallet?: boolean };
}
export const getOrgMiniStudentSetting = (loading?: Loading) =>
  get<MiniStudentSetting>('/org/mini_student/setting', {}, loading);
/** Takes what has changed, and answers with all. */
export const updateMiniStudentSetting = (params: MiniStudentChoices) =>
  post<MiniStudentSetting>('/org/mini_student/setting/update.json', params, LOADING);
