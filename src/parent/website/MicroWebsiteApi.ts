import { get, getImageFile, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { MomentItem, MomentType } from '../../growth/MomentItem';
import type { MiniProgramCard } from '../../org/useShareMiniProgram';

/** What the org's small website shows, sells and brings. */
export interface MicroWebsite extends ReadOnly {
  today_visit_count?: number;
  week_visit_count?: number;
  org_micro_website?: { head_attachments?: AttachmentItem[] };
  /** Reviews and works that anybody may see there. */
  moment_count?: number;
  /** Said where it is shared. */
  org_micro_website_desc?: string;
  card_sales?: boolean;
  card_store_desc?: string;
  sundry_sales?: boolean;
  sundry_store_desc?: string;
  view_config?: { show_sundry_store?: boolean };
  trial_lesson_appointment_guide?: string;
  trial_lesson_appointment_count?: number;
  /** False: nothing can be sold there yet. */
  wechat_pay_open?: boolean;
  wechat_pay_apply_url?: string;
  shareWXMini?: MiniProgramCard;
}
export const getOrgMicroWebsiteMainPage = (params: object, loading?: Loading) =>
  get<MicroWebsite>('/org_micro_website/main_page', params, loading);

/** The code that leads there, as the Base64 text of a JPEG. */
export const getMicroWebsitePreViewQrCode = (params: { org_id: number }) =>
  getImageFile('/org_micro_website/preview/qrcode', params, LOADING);

export interface MicroWebsiteSetting {
  /** The parents' mini program leads there. */
  mini_student_show_org_micro_website?: boolean;
  /** Parents can pay with what is on their wallet. */
  pay_use_wallet?: boolean;
}
export const getOrgMicroWebsiteSetting = (loading: Loading = LOADING) =>
  get<MicroWebsiteSetting>('/org_micro_website/setting', {}, loading);
/** Takes what has changed, and answers with all. */
export const updateOrgMicroWebsiteSetting = (params: MicroWebsiteSetting) =>
  post<MicroWebsiteSetting>('/org_micro_website/setting/update.json', params, LOADING);

/** All pictures at the top of it, in their order. */
export const updateOrgMicroWebsiteHeaderImages = (params: {
  head_attachments: { image: string }[];
}) => post('/org_micro_website/head_attachments/update.json', params, LOADING);

export const getOrgMicroWebsiteMomentsInfo = (
  /** The time of the last one shown. */
  params: { cpp: number; cursor?: string },
  loading?: Loading,
) => get<{ moments?: MomentItem[] } & ReadOnly>('/org_micro_website/moments/info', params, loading);
/** It stays with its lesson. */
export const cancelShowOrgMicroWebsiteMoment = (params: {
  moment_id: number;
  moment_type: MomentType;
}) => post('/org_micro_website/moments/cancel_show.json', params);
