import { unbuilt } from '../app/page';

export const homeworkPages = {
  homework_score_setting: unbuilt('约课设置'),
  homework_detail: unbuilt('作业详情'),
  correction_homework: unbuilt('提交批改'),
  set_homework_return_reason: unbuilt('退回修改'),
  assignments: unbuilt('作业管理'),
  assignments_new: unbuilt('学习任务（作业）'),
  deadline_setting: unbuilt('截止时间设置'),
  add_edit_assignment: unbuilt('布置图文任务'),
  history_assignments_list: unbuilt('之前作业内容'),
  byweekday_list: unbuilt('选择频次'),
  assignment_detail: unbuilt('学习任务详情'),
  assignment_task_detail: unbuilt('学员练习详情'),
  assignment_daka_analyse: unbuilt('打卡统计'),
  online_course_resources_list: unbuilt('选择线上练习任务'),
  online_course_topic_list: unbuilt(),
  online_course_task_list: unbuilt(),
  select_student_alpha_list: unbuilt('选择学员'),
};
