import { page, unbuilt } from '../app/page';

export const lifecyclePages = {
  student_merge: unbuilt('合并到学员'),
  student_apply_pause: page('办理休学', () => import('./pause/StudentApplyPause')),
  migrate_org_detail: unbuilt('给学员办理转校'),
  student_relation_student_order: page(
    '',
    () => import('./relation/StudentRelationStudentOrder'),
    'student_order_id',
  ),
  enroll_student: unbuilt('学员报名'),
  contact_export_student: unbuilt('手机联系人'),
  computer_export_student: unbuilt('到电脑添加学员'),
  wallet: page('电子钱包', () => import('./wallet/StudentWallet'), 'student_id'),
  wallet_recharge: page('充值', () => import('./wallet/WalletRecharge'), 'student_id'),
  wallet_refund: page('电子钱包退款', () => import('./wallet/WalletRefund'), 'wallet_id'),
  birthday: unbuilt('生日安排'),
  pending_loss_analysis: unbuilt('待流失学员分析'),
  student_cancel_pause: page('复课', () => import('./pause/StudentCancelPause')),
};
