/*
 * Registers the scheduling pages under the names by which the app opens them. Each entry pairs a
 * title with a function that imports the page's module, so the module is loaded when that function
 * is called and not along with this table. A page is reached by its key, for example when the
 * make-up list jumps to 'select_wait_makeup_lesson_student', and the params of the jump become the
 * page's props or route params.
 */
import { page } from '../app/page';

/**
 * The keys are used as plain strings elsewhere, so renaming one means changing the jumps to it as
 * well. student_transfer and student_quit load the same module on purpose: that component reads
 * its route name to decide which of the two it shows. The name 'makeup' is also where
 * useLeaveArranged returns to. select_lesson passes 'type' as a third argument, and the make-up
 * page opens it with a param of that name.
 */
export const schedulingPages = {
  appointment_setting: page('', () => import('./booking/AppointmentSetting')),
  timetables: page('时间表设置', () => import('./timetables/Timetables')),
  add_timetable: page('增加时间段', () => import('./timetables/AddTimetable')),
  all_teacher_available_time_list: page(
    '老师可约课时间',
    () => import('./teacher_times/AllTeachersAvailableTimeList'),
  ),
  teacher_available_time_list: page('', () => import('./teacher_times/TeacherAvailableTimeList')),
  edit_teacher_available_time_slot: page(
    '',
    () => import('./teacher_times/TeachersAvailableTimeList'),
  ),
  add_temp_lesson: page('安排临时课', () => import('./temp_lesson/AddTempLesson')),
  class_all_lessons: page('所有课节', () => import('./class_lessons/ClassAllLessons')),
  add_edit_lesson: page('', () => import('./add_lessons/AddEditLesson')),
  select_lesson_common_time: page(
    '时间表设置',
    () => import('./timetables/SelectLessonCommonTime'),
  ),
  edit_lesson_repeat_setting: page(
    '重复设置',
    () => import('./add_lessons/EditLessonRepeatSetting'),
  ),
  batch_delay_lesson_time: page('批量延后', () => import('./class_lessons/BatchDelayLessonTime')),
  change_lesson_date: page('修改上课时间', () => import('./class_lessons/ChangeLessonDate')),
  change_lesson_reset_times: page(
    '课节序号重排设置',
    () => import('./class_lessons/ClassLessonResetTimes'),
  ),
  add_makeup_lesson: page('安排时间和老师', () => import('./makeups/AddMakeupLesson')),
  select_lesson: page('', () => import('./select_lesson/SelectLesson'), 'type'),
  appointment: page('约课管理', () => import('./appointments/WorkbenchAppointmentLessonList')),
  student_transfer: page('转班分析', () => import('./movements/StudentTransferSteamList')),
  student_quit: page('退班分析', () => import('./movements/StudentTransferSteamList')),
  student_stream_analysis_detail: page('', () => import('./analyses/StreamAnalysisDetail')),
  student_cards_need_to_allocation: page(
    '待分班课卡',
    () => import('./waiting_cards/StudentCardsNeedToAllocation'),
  ),
  stream_student_add_by_month_list: page(
    '分班记录',
    () => import('./movements/StreamStudentAddByMonthList'),
  ),
  student_add_stream_analysis: page('分班分析', () => import('./analyses/AddStreamAnalysisDetail')),
  student_pause: page('', () => import('./pauses/StudentPauseManager')),
  student_pause_or_cancel_pause_analysis: page(
    '',
    () => import('./analyses/StudentPauseOrCancelPauseAnalysisDetail'),
  ),
  student_pause_list: page('休学中学员', () => import('./pauses/StudentPauseList')),
  student_pause_detail: page('', () => import('./pauses/StudentPauseDetail')),
  makeup: page('补课管理', () => import('./makeups/StudentMakeUpByMonthList')),
  student_make_up_analysis_detail: page(
    '补课分析',
    () => import('./analyses/StudentMakeUpAnalysisDetail'),
  ),
  select_wait_makeup_lesson_student: page(
    '',
    () => import('./makeups/SelectWaitMakeupLessonStudent'),
  ),
};
