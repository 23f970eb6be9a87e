/*
 * Lists the pages for orders under the names by which they are opened, such as
 * `set_order_note_and_image`. Callers pass these names as strings, so a renamed key has to change
 * there too. Each import sits in a function, so a page's module is not loaded until that function
 * is called.
 */
import { page } from '../app/page';

export const ordersPages = {
  create_student_order: page('填写报课', () => import('./form/CreateStudentOrder')),
  sel_all_card_list: page('课卡类型', () => import('./card_list/SelectStudentCardList')),
  buy_student_card_info: page('', () => import('./purchase/BuyStudentCradInfo')),
  set_order_note_and_image: page('设置备注', () => import('./note/SetOrderNoteAndImage')),
  set_sales_statistics: page('业绩归属', () => import('./attribution/SetSalesStatistics')),
  sel_sales_commission: page('设置定额提成', () => import('./attribution/SetSalesCommission')),
  single_student_order_list: page(
    '学员报名列表',
    () => import('./records/SingleStudentOrderRecord'),
    'student_id',
  ),
  student_orders: page('报名记录', () => import('./records/AllStudentOrderRecord')),
  change_noti_setting: page('报名设置', () => import('./records/ChangeNotiSetting')),
  student_order_detail: page('', () => import('./detail/StudentOrderDetail'), 'student_order_id'),
};
