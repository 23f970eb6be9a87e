/*
 * Lists the pages around a student's enrolment, pauses, moves, wallet and loss, each under the
 * name by which it is opened. An entry joins a title to a dynamic import, so a page's module is
 * loaded only when its function is called.
 */
import { page } from '../app/page';

/**
 * The keys are used as plain strings elsewhere, as in jumpPage(navigation, 'wallet_refund', ...),
 * so a renamed key needs its callers changed too.
 */
export const lifecyclePages = {
  student_merge: page('合并到学员', () => import('./merge/StudentMerge')),
  student_apply_pause: page('办理休学', () => import('./pause/StudentApplyPause')),
  migrate_org_detail: page('给学员办理转校', () => import('./migrate/MigrateOrgDetail')),
  student_relation_student_order: page(
    '',
    () => import('./relation/StudentRelationStudentOrder'),
    'student_order_id',
  ),
  enroll_student: page('学员报名', () => import('./enrol/EnrollStudent')),
  contact_export_student: page('手机联系人', () => import('./contacts/ContactExportStudent')),
  computer_export_student: page('到电脑添加学员', () => import('./enrol/ComputerExportStudent')),
  wallet: page('电子钱包', () => import('./wallet/StudentWallet'), 'student_id'),
  wallet_recharge: page('充值', () => import('./wallet/WalletRecharge'), 'student_id'),
  wallet_refund: page('电子钱包退款', () => import('./wallet/WalletRefund'), 'wallet_id'),
  birthday: page('生日安排', () => import('./birthdays/Birthday')),
  pending_loss_analysis: page('待流失学员分析', () => import('./loss/PendingLossAnalysis')),
  student_cancel_pause: page('复课', () => import('./pause/StudentCancelPause'), 'pause_time'),
};
