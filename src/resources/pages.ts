/*
 * Ties page names to a title and a module that is imported when its function is called, not at
 * startup. The names are what callers pass to `jumpPage`, so renaming one means changing those
 * calls as well.
 */
import { inner, page } from '../app/page';

/**
 * The pages for adding and editing a classroom or learning station have no title here, as they set
 * one themselves depending on whether an id was given.
 */
export const resourcesPages = {
  card_type_goods_collect_info: page(
    '收集的信息',
    () => import('./fields/CardTypeGoodsCollectInfo'),
  ),
  custom_student_fields: page('自定义学员字段', () => import('./fields/CustomStudentFields')),
  'select-field-type': page('选择字段', () => import('./fields/SelectFieldType')),
  add_edit_custom_field_attr: page('编辑字段属性', () => import('./fields/AddEditCustomFieldArr')),
  custom_leads_fields: page('线索字段设置', () => import('./fields/CustomLeadsFields')),
  classroom: page('教室列表', () => import('./places/ClassroomList')),
  add_edit_classroom: page('', () => import('./places/AddEditClassRoom')),
  learning_station_list: page('教学点列表', () => import('./places/LearningStationList')),
  add_edit_learning_station: page('', () => import('./places/AddEditLearningStation')),
  course: page('课程管理', () => import('./courses/CourseList')),
  add_edit_course: page('', () => import('./courses/AddEditCourse')),
  common_select_course_resource: page(
    '课程资源管理',
    () => import('./course_resources/CommonSelectCourseResource'),
  ),
  common_preview_file_view: inner(
    page('', () => import('./course_resources/CommonPreviewFileView')),
  ),
};
