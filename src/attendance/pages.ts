/*
 * Ties each attendance page's name to a title and to the module that draws it. The import sits
 * inside a function, so a page's module is loaded only when that function is called.
 */
import { page } from '../app/page';

/**
 * The keys are the names given to jumpPage, such as 'simple_consume_add', so renaming one means
 * changing its callers too.
 */
export const attendancePages = {
  student_sign_detail: page('', () => import('./detail/StudentSignDetail')),
  student_sign_note: page('签到备注', () => import('./notes/StudentSignNote'), 'note'),
  student_sign_remove_student_note: page(
    '移除学员备注',
    () => import('./notes/StudentSignRemoveStudentNote'),
  ),
  sign_statistic: page('签到汇总', () => import('./summary/SignStatistic')),
  student_sign_record: page('', () => import('./records/StudentSignRecordList')),
  student_sign_analysis: page('', () => import('./analysis/StudentSignAnalysis')),
  ask_for_leave: page('请假申请列表', () => import('./leave/AskForLeaveList')),
  court_entry: page('入场记录', () => import('./court/CourtEntryRecordList')),
  court_entry_scan: page('扫码入场', () => import('./court/CourtEntryScanQRCode')),
  court_entry_input: page('手动输入入场码', () => import('./court/CourtEntryInputCode')),
  simple_consume: page('自由扣课', () => import('./free/SimpleConsumeList')),
  simple_consume_add: page('', () => import('./free/SimpleConsumeAdd')),
};
