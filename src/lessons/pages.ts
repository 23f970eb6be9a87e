/*
 * Maps the route names of the lesson pages to their titles and components. Each entry hands page()
 * a function around a dynamic import, so a screen's module is asked for when that function is
 * called, not when this table is read. The keys are the names that navigation uses, as jumpPage
 * does with 'lesson_notify_select_student', so renaming one means changing its callers too.
 */
import { page } from '../app/page';

/**
 * The third argument of lesson_notify_select_student, 'students', is a prop that its component has
 * no default for; send_lesson_notify passes none, and its lesson_id falls back to 0. The import
 * paths have to match the file names letter for letter, ChangeTeacther included.
 */
export const lessonsPages = {
  lesson_detail: page('', () => import('./detail/LessonDetail'), 'lesson_id'),
  lesson_change_time: page('修改时间', () => import('./changes/LessonChangeTime'), 'start_time'),
  suspend_lesson: page('', () => import('./changes/SuspendLesson')),
  change_teacher: page('修改老师', () => import('./changes/ChangeTeacther'), 'teachers'),
  change_multi_lesson_consume: page(
    '修改课节扣课数',
    () => import('./changes/ChangeMultiLessonConsume'),
    'support_card_categories',
  ),
  lesson_content_detail: page('课节内容', () => import('./content/LessonContentDetail')),
  edit_lesson_content: page('设置上课内容', () => import('./content/EditLessonContent')),
  history_lesson_content_list: page(
    '之前上课内容',
    () => import('./content/HistoryLessonContentList'),
    'backPageName',
  ),
  review_student_list: page('学员点评', () => import('./content/ReviewStudentList')),
  batch_review: page('批量点评', () => import('./content/BatchReview')),
  lesson_add_students: page('选择临时要加入的学员', () => import('./roster/LessonAddStudents')),
  three_day_view: page('', () => import('./three_days/ThreeDayView')),
  batch_student_score_upload: page('成绩上传', () => import('./scores/BatchStudentScoreUpload')),
  lesson_will_join_student_list: page(
    '待插班学员',
    () => import('./roster/LessonWillJoinStudentList'),
  ),
  lesson_temp_shift_student_list: page(
    '临时调走学员',
    () => import('./roster/LessonTempShiftStudentList'),
  ),
  lesson_remove_student_list: page('被移除学员', () => import('./roster/LessonRemoveStudentList')),
  lesson_batch_sign: page('批量签到', () => import('./sign/LessonBatchSign')),
  send_lesson_notify: page('发送上课提醒', () => import('./notices/SendLessonNotify')),
  lesson_notify_select_student: page(
    '选择接收人',
    () => import('./notices/SelectSendLessonNotifyList'),
    'students',
  ),
  teacher_review_and_student_work: page(
    '',
    () => import('./content/TeacherReviewAndStudentWorksList'),
  ),
  lesson_ask_for_leave: page('请假学员列表', () => import('./leave/LessonAskForLeave')),
  ask_for_leave_detail: page('申请请假记录', () => import('./leave/AskForLeaveDetail')),
};
