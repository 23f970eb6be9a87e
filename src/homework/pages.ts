/*
 * Ties the names of the homework pages to their titles and components. Each component sits behind
 * an import function, so its module is loaded when that function is called and not along with this
 * table.
 */
import { page } from '../app/page';

/**
 * The keys are the names that jumpPage and layPages are given as plain strings, so a renamed key
 * has to be renamed there as well. Those of the practice picker must keep the prefix
 * online_course_, by which the picker knows its own pages when it closes. Two titles are empty
 * because those pages show the title of the course, group or topic passed to them.
 */
export const homeworkPages = {
  homework_score_setting: page('评分方式', () => import('./scoring/HomeworkScoreSetting')),
  homework_detail: page('学生作业详情', () => import('./marking/HomeworkDetail')),
  correction_homework: page('提交批改', () => import('./marking/CorrectionHomework')),
  set_homework_return_reason: page('退回修改', () => import('./marking/SetHomeworkReturnReason')),
  assignments: page('作业管理', () => import('./list/AssignmentsManageList')),
  assignments_new: page('学习任务（作业）', () => import('./list/AssignmentsList')),
  deadline_setting: page('截止时间设置', () => import('./editor/DeadlineSetting')),
  add_edit_assignment: page(
    '布置图文任务',
    () => import('./editor/AddEditAssignments'),
    'assignment_type',
  ),
  history_assignments_list: page(
    '之前作业内容',
    () => import('./editor/HistoryAssignmentsList'),
    'backPageName',
  ),
  byweekday_list: page('选择频次', () => import('./editor/ByweekdayList')),
  assignment_detail: page('学习任务详情', () => import('./detail/AssignmentDetail')),
  assignment_task_detail: page('学员练习详情', () => import('./progress/AssignmentTaskDetail')),
  assignment_daka_analyse: page('打卡统计', () => import('./progress/DakaAnalyse')),
  online_course_resources_list: page(
    '选择线上练习任务',
    () => import('./practice/OnlineCourseResourcesList'),
  ),
  online_course_topic_list: page('', () => import('./practice/OnlineCourseTopicList')),
  online_course_task_list: page('', () => import('./practice/OnlineCourseTaskList')),
  select_student_alpha_list: page(
    '选择学员',
    () => import('./select_students/SelectStudentAlphaList'),
    'type',
  ),
};
