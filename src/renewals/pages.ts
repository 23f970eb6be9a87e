/*
 * Maps the page names of the renewals area to their titles and loaders. The keys are what jumpPage
 * is called with, such as renew_plan_item_detail, so renaming one means changing its callers too.
 */
import { page } from '../app/page';

/**
 * Each import stands inside a function, so it starts only when that function is called. The
 * renew_manager given along with the managers' page is also the name of the prop which that page
 * reads without a default.
 */
export const renewalsPages = {
  remain_notify: page('待续费课卡', () => import('./due/RemainNotifyList')),
  remain_notify_setting: page('待续费设置', () => import('./due/RemainNotifySetting')),
  send_notify_setting: page('发送续费提醒', () => import('./due/SendRemainNotify')),
  renew_manage: page('', () => import('./manage/RenewManage')),
  create_renew_plan: page('创建新的续费计划', () => import('./create/CreateRenewPlan')),
  renew_plan_edit_manager: page(
    '续费设置',
    () => import('./plan/RenewPlanEditManager'),
    'renew_manager',
  ),
  renew_plan_edit_title: page('修改计划名称', () => import('./plan/RenewPlanEditTitle')),
  renew_plan_item_detail: page('', () => import('./item/RenewPlanItemDetail')),
  renew_plan_analysis: page('续费率分析', () => import('./plan/RenewPlanAnalysis')),
  renew_plan_select_add_student_card: page(
    '选择要跟进续费的学员课卡',
    () => import('./plan/RenewPlanSelectAddStudentCard'),
  ),
  renew_plan_need_confirm_list: page('', () => import('./plan/RenewPlanNeedConfirmList')),
  renew_plan_deleted_items: page('已删的待续费', () => import('./plan/RenewManageDeletedItems')),
  renew_plan_student_activity_list: page(
    '续费跟进记录',
    () => import('./plan/RenewManageStudentActivityList'),
  ),
};
