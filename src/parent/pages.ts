/*
 * Maps route names to the pages of the parent area, each with a title and a function that imports
 * its component. Because the import sits inside a function, a page's module isn't loaded by
 * reading this table, but when that function is called.
 */
import { page } from '../app/page';

/**
 * The keys are the names that `jumpPage` is called with, so renaming one means changing its
 * callers too: `wechat_mass_detail`, for instance, is opened from the message list. The title need
 * not be what the user ends up reading: `wechat_mass_create_edit` is registered as 新建群发, yet shows
 * 编辑群发 when an existing message is edited.
 */
export const parentPages = {
  micro_website: page('微官网', () => import('./website/MicroWebsiteDetail')),
  micro_website_config: page('微官网配置', () => import('./website/MicroWebsiteConfig')),
  micro_website_header_image: page(
    '设置官网头图',
    () => import('./website/MicroWebsiteHeaderImage'),
    'attachments',
  ),
  org_micro_website_moments_info_list: page(
    '精彩互动',
    () => import('./website/OrgMicroWebsiteMomentsInfoList'),
  ),
  trial_lesson_appointment_list: page(
    '预约列表',
    () => import('./trials/TrialLessonAppointmentList'),
  ),
  trial_lesson_appointment_update: page(
    '预约试听引导',
    () => import('./trials/TrailLessonAppointmentUpdate'),
  ),
  mini_student_manage: page('家长端管理', () => import('./hub/MiniStudentManage')),
  wechat_notify_list: page('微信通知', () => import('./mass/WechatNotifyList')),
  wechat_mass_detail: page('微信群发', () => import('./mass/WechatMassDetail')),
  wechat_mass_create_edit: page('新建群发', () => import('./mass/WechatMassCreateEdit')),
  wechat_mass_edit_content: page('修改群发内容', () => import('./mass/WechatMassEditContent')),
  mini_student_config: page('家长端功能配置', () => import('./config/MiniStudentConfig')),
  teacher_rating_list: page('点评老师', () => import('./ratings/TeacherRatingList')),
  teacher_rating_analysis: page(
    '点评老师分析',
    () => import('./ratings/TeacherRatingListAnalysis'),
  ),
  student_bind_wechat_detail: page(
    '微信绑定情况',
    () => import('./binding/NotBindWechatStudentList'),
  ),
  sundry_store_setting: page('小商店设置', () => import('./store/SundryStoreSetting')),
  sundry_store_add_sundry: page('选择上架的杂费', () => import('./store/SundryStoreAddSundry')),
  card_type_goods_list: page('选课列表', () => import('./goods/CardTypeGoodsList')),
  card_type_add_edit_goods_list: page('', () => import('./goods/CardTypeAddEditGoods'), 'goods'),
  card_type_goods_group_buy: page('团购设置', () => import('./goods/CardTypeGoodsGroupBuy')),
  card_type_goods_profit_sharing: page(
    '分销设置',
    () => import('./goods/CardTypeGoodsProfitSharing'),
  ),
  card_type_goods_select_class: page(
    '家长自主选班',
    () => import('./goods/CardTypeGoodsSelectClass'),
  ),
};
