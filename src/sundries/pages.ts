/*
 * Maps the route names of the sundries pages to their titles and components. Each component sits
 * behind a dynamic import, so its module is loaded only when the function is called. Where a third
 * argument is given, it names a parameter that belongs to the page, such as the sundry_id that
 * sundry_detail is opened with.
 */
import { page } from '../app/page';

/**
 * The keys are the names that pages are opened by, so renaming one breaks its callers. Buying,
 * staff taking and staff returning share one module under three names; a change there touches all
 * three.
 */
export const sundriesPages = {
  add_sundry: page('添加杂费', () => import('./picker/AddSundry')),
  received_sundries: page(
    '领取杂费',
    () => import('./handout/ReceivedSundries'),
    'student_order_id',
  ),
  stock_in_out_record: page('出入库记录', () => import('./stock/SundryStockInOutRecord')),
  sundry_stock_in_out_record_detail: page(
    '',
    () => import('./stock/SundryStockInOutRecordDetail'),
    'stock_record_id',
  ),
  sundry_stock_in_out_record_abandoned: page(
    '作废库存记录',
    () => import('./stock/SundryStockInOutRecordAbandoned'),
    'stock_record_id',
  ),
  sundry_wait_received_list: page('待领取杂费', () => import('./stock/SundryWaitReceivedList')),
  sundry_batch_stock_in: page('采购入库', () => import('./movements/SundryBatchStockIn')),
  sundry_staff_apply: page('员工领用', () => import('./movements/SundryBatchStockIn')),
  sundry_staff_return: page('员工退领', () => import('./movements/SundryBatchStockIn')),
  select_sundries_group_list: page('', () => import('./choose/SelectSundriesGroupList')),
  stock_record: page('库存记录', () => import('./stock/SundryStockRecord'), 'sundry_instance_id'),
  sundry: page('杂费管理', () => import('./catalogue/SundryList')),
  sundry_category_list: page('杂费分类', () => import('./catalogue/SundryCategoryList')),
  sundry_detail: page('杂费详情', () => import('./catalogue/SundryDetail'), 'sundry_id'),
  add_edit_sundry: page('新增编辑杂费', () => import('./editor/AddEditSundry')),
  add_edit_sundry_attribute: page(
    '新增编辑杂费规格属性',
    () => import('./editor/AddOrEditAttribute'),
  ),
  take_stock: page('盘库', () => import('./movements/SundryTakeStock'), 'sundry'),
  add_stock_in_out: page(
    '新增出入库',
    () => import('./movements/AddStockInOut'),
    'sundry_instance_id',
  ),
};
