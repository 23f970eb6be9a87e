import { page, unbuilt } from '../app/page';

export const ordersPages = {
  create_student_order: unbuilt('填写报课'),
  sel_all_card_list: unbuilt('课卡类型'),
  buy_student_card_info: page('', () => import('./purchase/BuyStudentCradInfo')),
  set_order_note_and_image: page('设置备注', () => import('./note/SetOrderNoteAndImage')),
  set_sales_statistics: page('业绩归属', () => import('./attribution/SetSalesStatistics')),
  sel_sales_commission: page('设置定额提成', () => import('./attribution/SetSalesCommission')),
  single_student_order_list: unbuilt('学员报名列表'),
  student_orders: unbuilt('报名记录'),
  change_noti_setting: unbuilt('报名记录'),
  student_order_detail: page('', () => import('./detail/StudentOrderDetail'), 'student_order_id'),
};
