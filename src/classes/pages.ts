/*
 * Ties the route names of the class pages to their titles and to loaders of their modules. Since a
 * loader is a function around import(), a page's code is fetched when the loader is called, not
 * when this table is read. Other code opens pages by these keys, as in jumpPage(navigation,
 * 'class_detail', { class_id }), so a key has to be renamed together with its callers.
 */
import { page } from '../app/page';

/**
 * The third argument of multi_select_card_category names a param that page can't do without: its
 * first render reads the keys of support_card_categories, which would throw on undefined.
 */
export const classesPages = {
  create_group_class: page('创建集体班', () => import('./create/CreateGroupClass')),
  create_1v1_class: page('创建一对一', () => import('./create/Create1V1Class')),
  copy_group_class: page('复制集体班', () => import('./create/CopyGroupClass')),
  class_detail: page('', () => import('./detail/ClassDetail')),
  change_class_setting: page('班级设置', () => import('./setting/ChangeClassSetting')),
  multi_select_card_category: page(
    '每节扣课数设置',
    () => import('./setting/MultiSelectCardCategory'),
    'support_card_categories',
  ),
  change_class_base_info: page('修改班级基本信息', () => import('./setting/ChangeClassBaseInfo')),
  class_record: page('班级记录', () => import('./record/ClassRecord')),
  quit_class: page('退班设置', () => import('./leaving/QuitClass')),
  transfer_class: page('转班设置', () => import('./leaving/TransferClass')),
  select_student_card_and_bind: page(
    '选择要关联的学员课卡',
    () => import('./students/SelectStudentCardAndBind'),
  ),
  class_student_list: page('', () => import('./students/ClassStudentList')),
  class_students_action_list: page(
    '分班/转班/退班记录',
    () => import('./students/ClassStudentsActionList'),
  ),
  select_student_join_class: page('', () => import('./students/SelectStudentJoinClass')),
  closed_class_list: page('已完结班级', () => import('./closed/CloseClassList')),
  class_group_list: page('', () => import('./groups/ClassGroupList')),
  closed_class_list_analysis_detail: page(
    '完结班级分析',
    () => import('./closed/CloseClassListAnalysisDetail'),
  ),
  sel_appointment_class_card_type: page(
    '选择可用于约课的课卡',
    () => import('./SelAppointmentClassCardType'),
  ),
  class_sign_statics: page('学员考勤汇总', () => import('./ClassSignStatics')),
};
