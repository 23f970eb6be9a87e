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
  sundry: page('杂费管理', () => import('./catalogue/SundryList')),
  sundry_category_list: page('杂费分类', () => import('./catalogue/SundryCategoryList')),
  sundry_detail: page('杂费详情', () => import('./catalogue/SundryDetail'), 'sundry_id'),
  add_edit_sundry: page('新增编辑杂费', () => import('./editor/AddEditSundry')),
  add_edit_sundry_attribute: page(
    '新增编辑杂费规格属性',
    () => import('./editor/AddOrEditAttribute'),
  ),
  take_stock: unbuilt('盘库'),
  add_stock_in_out: unbuilt('新增出入库记录'),
};
