/*
 * Registers the student pages by name, each with a title and a function that imports its
 * component. The import runs only when that function is called, so listing a page here doesn't
 * load its module.
 */
import { page } from '../app/page';

/**
 * The keys are the names by which pages are opened, so renaming one means changing its callers
 * too: HistoryStudents jumps to student_detail, and StudentJoinClassList.test.ts opens
 * student_join_class_list.
 */
export const studentsPages = {
  student_in_progress_list: page('', () => import('./progress/StudentInProgressList')),
  student_detail: page('', () => import('./detail/StudentDetail')),
  student_information: page('详细信息', () => import('./information/StudentInformation')),
  edit_student_alias: page('编辑学员别名', () => import('./alias/EditStudentAlias')),
  student_info_form: page('', () => import('./form/StudentInfoForm'), 'from'),
  sel_student_grade: page('选择年级', () => import('./form/SelStudentGrade')),
  sel_student_channel_name: page('选择来源', () => import('./form/SelStudentChannelName')),
  sel_student_manager: page('选择学管师', () => import('./form/SelStudentManager')),
  sel_student_salesman: page('选择跟进人', () => import('./form/SelStudentSalesman')),
  select_student_list: page('选择学员', () => import('./choose/SelectStudentList')),
  student_join_class_list: page(
    '选择要将学生加入的班级',
    () => import('./join/StudentJoinClassList'),
  ),
  add_edit_tags: page('', () => import('./tags/AddEditTags'), 'student_tags'),
  tag_list: page('学员标签管理', () => import('./tags/TagList')),
  tag_student_list: page('', () => import('./tags/TagStudentList')),
  sel_student_mobiles_relation: page('选择关系', () => import('./form/SelStudentMobilesRelation')),
};
