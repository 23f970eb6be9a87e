/*
 * Maps the names of the CRM pages to a title and a loader. The lists navigate by these names, as
 * with leads_detail, and the parameters they pass match the props of the page. Each import sits
 * inside a function, so a page's module is loaded only when that function is called.
 */
import { page } from '../app/page';

/**
 * The keys are what callers pass, so renaming one breaks its callers, while a file can move freely
 * if its path here follows. Go by the path, not by likeness of names: need_follow_leads opens
 * CompletedLeasList, and completed_leads opens NeedFollowLeadsList.
 */
export const crmPages = {
  set_trail_info: page('设置试听信息', () => import('./trials/SetTrailInfo')),
  add_trail_1v1_lesson: page('安排试听课', () => import('./trials/AddTrail1v1Lesson')),
  crm: page('我的跟进', () => import('./list/LeadsList')),
  leads_detail: page('', () => import('./detail/LeadsDetail')),
  need_follow_leads: page('今日待跟进', () => import('./list/CompletedLeasList')),
  completed_leads: page('公海池', () => import('./pool/NeedFollowLeadsList')),
  'crm-public-sea-setting': page('公海池设置', () => import('./pool/CrmPublicSeaSetting')),
  leads_activity: page('跟进记录', () => import('./follow_records/OrgLeadsAllActivities')),
  add_or_update_leads_follow_record: page(
    '',
    () => import('./follow_records/AddOrEditLeadsFollowRecord'),
  ),
  crm_history_data_list: page('', () => import('./history/CrmHistoryDataList')),
  smart_form: page('智能表单', () => import('./smart_forms/SmartList')),
  smart_detail: page('表单详情', () => import('./smart_forms/SmartDetail')),
  smart_qrcode: page('表单二维码', () => import('./smart_forms/SmartFormQrCode')),
  create_or_update_smart_form: page('', () => import('./smart_forms/CreateOrUpdateSmartForm')),
  smart_form_collection_list: page(
    '收集数据',
    () => import('./smart_forms/SmartFormCollectionList'),
  ),
  wechat_work_contact: page('企微好友', () => import('./wechat_work/WechatWorkContacts')),
  wechat_work_contact_detail: page('', () => import('./wechat_work/WechatWorkContactDetail')),
  wechat_work_edit_alias: page('', () => import('./wechat_work/WechatWorkEditAlias')),
  add_or_edit_wework_follow_record: page(
    '',
    () => import('./wechat_work/AddOrEditWechatWorkFollowRecord'),
  ),
  wechat_notice_share: page('微信通知', () => import('./notice/WechatNoticeShare')),
  trial_lesson: page('试听管理', () => import('./trials/TrialLessonList')),
};
