import { page, unbuilt } from '../app/page';

export const orgPages = {
  orgs_manage: unbuilt(),
  org_info: unbuilt(),
  lead_info: unbuilt('修改校长信息'),
  update_org_info: unbuilt('修改机构信息'),
  lead_org_manager: unbuilt('管理机构'),
  lesson_consume_settings: unbuilt('课耗规则'),
  notify_settings: unbuilt('通知规则'),
  select_auto_send_lesson_notify_time: unbuilt('选择自动提醒时间'),
  messages: unbuilt('消息列表'),
  view_log: unbuilt('修改日志'),
  student_card_consume_log: unbuilt('修改日志'),
  student_source_config: unbuilt('学员来源配置'),
  export_org_all_data: unbuilt('导出所有数据'),
  deleted_student_list: unbuilt('已删除学员恢复'),
  authorized_application: unbuilt('售后协助'),
  staff_browser: page('员工浏览器', () => import('./staff/StaffBrowserList')),
  create_staff: unbuilt('新建员工'),
  admin_management_scope: unbuilt('限制教务管理范围'),
};
