/*
 * Registers the pages about an org under the names by which the rest of the app opens them, such
 * as jumpPage(navigation, 'notify_settings', …). An entry pairs a title with a function that
 * imports the page's module when it is called, so listing a page here doesn't load it.
 */
import { page } from '../app/page';

/**
 * A key is what callers and tests pass as the page's name, so renaming one means changing them
 * too. Where the title is empty, the page can set its own, as view_log does from the record it is
 * given.
 */
export const orgPages = {
  orgs_manage: page('校区管理', () => import('./info/OrgsManage')),
  org_info: page('机构信息', () => import('./info/OrgInfo')),
  lead_info: page('修改校长信息', () => import('./info/UpdateLeadInfo')),
  update_org_info: page('', () => import('./info/UpdateOrgInfo'), 'type'),
  lead_org_manager: page('管理机构', () => import('./info/LeadOrgManager')),
  lesson_consume_settings: page('课耗规则', () => import('./rules/LessonConsumeSettings')),
  notify_settings: page('通知规则', () => import('./rules/NotifySettings')),
  select_auto_send_lesson_notify_time: page(
    '选择自动提醒时间',
    () => import('./rules/SelectAutoSendLessonNotifyTime'),
  ),
  messages: page('消息', () => import('./messages/MessageList')),
  view_log: page('', () => import('./logs/ViewLog')),
  student_card_consume_log: page('课消日志', () => import('./logs/StudentCardConsumeLog')),
  student_source_config: page('学员来源配置', () => import('./data/StudentSourceConfig')),
  export_org_all_data: page('导出所有数据', () => import('./data/ExportOrgAllData')),
  deleted_student_list: page('已删除学员恢复', () => import('./data/DeletedStudentList')),
  authorized_application: page('售后协助', () => import('./messages/AuthorizedApplication')),
  staff_browser: page('', () => import('./staff/StaffBrowserList')),
  create_staff: page('新建员工', () => import('./staff/CreateStaff')),
  admin_management_scope: page('限制教务管理范围', () => import('./scope/AdminManagementScope')),
};
