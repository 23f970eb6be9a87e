import { page, unbuilt } from '../app/page';

export const sundriesPages = {
  add_sundry: page('添加杂费', () => import('./picker/AddSundry')),
  received_sundries: page(
    '领取杂费',
    () => import('./handout/ReceivedSundries'),
    'student_order_id',
  ),
  stock_in_out_record: unbuilt(),
  sundry_stock_in_out_record_detail: unbuilt(),
  sundry_stock_in_out_record_abandoned: unbuilt(),
  sundry_wait_received_list: unbuilt(),
  sundry_batch_stock_in: unbuilt(),
  sundry_staff_apply: unbuilt(),
  sundry_staff_return: unbuilt(),
  select_sundries_group_list: unbuilt(),
  stock_record: unbuilt('库存记录'),
  sundry: unbuilt('杂费管理'),
  sundry_category_list: unbuilt('杂费分类'),
  sundry_detail: unbuilt('杂费详情'),
  add_edit_sundry: unbuilt('新增编辑杂费'),
  add_edit_sundry_attribute: unbuilt('新增编辑杂费规格属性'),
  take_stock: unbuilt('盘库'),
  add_stock_in_out: unbuilt('新增出入库记录'),
};
