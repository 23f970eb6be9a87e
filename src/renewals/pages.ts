import { unbuilt } from '../app/page';

export const renewalsPages = {
  remain_notify: unbuilt('待续费课卡'),
  remain_notify_setting: unbuilt('待续费设置'),
  send_notify_setting: unbuilt('发送续费提醒'),
  renew_manage: unbuilt('续费管理'),
  create_renew_plan: unbuilt('创建续费计划'),
  renew_plan_edit_manager: unbuilt('续费设置'),
  renew_plan_edit_title: unbuilt('修改计划名称'),
  renew_plan_item_detail: unbuilt(),
  renew_plan_analysis: unbuilt('续费率分析'),
  renew_plan_select_add_student_card: unbuilt('选择要跟进续费的学员课卡'),
  renew_plan_need_confirm_list: unbuilt(),
  renew_plan_deleted_items: unbuilt('已删的待续费'),
  renew_plan_student_activity_list: unbuilt('续费跟进记录'),
};
