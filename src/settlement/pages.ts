/*
 * Maps the names of the settlement screens to their titles and loaders. Each loader is a function
 * around a dynamic import, so a screen's module is not evaluated until the function is called.
 */
import { page } from '../app/page';

/**
 * The keys are what callers open a screen by, as the tests do with student_order_group_buy_users,
 * so renaming one means changing its callers too. Where a third argument is given, it names a
 * parameter: ChangePrintSettingEdit takes welcome_text as a prop, and StudentOrderGroupBuyUsers
 * takes student_order_id. Both of those screens are default exports, unlike the named components
 * they use.
 */
export const settlementPages = {
  receipt_order_list: page('收款单列表', () => import('./receipt_order/ReceiptOrderList')),
  receipt_order_detail: page(
    '',
    () => import('./receipt_order/ReceiptOrderDetail'),
    'receipt_order_id',
  ),
  create_receipt_order: page('创建收款单', () => import('./receipt_order/CreateReceiptOrder')),
  select_card_type_list: page('课卡类型', () => import('./receipt_order/SelectCardTypeList')),
  change_print_setting_edit: page(
    '修改欢迎语',
    () => import('./printer/ChangePrintSettingEdit'),
    'welcome_text',
  ),
  already_allocation_class_list: page(
    '分班',
    () => import('./records/AlreadyAllocationClassList'),
    'student_card_id',
  ),
  student_order_move_out_detail: page(
    '转出详情',
    () => import('./records/StudentOrderMoveOutDetail'),
    'student_order_id',
  ),
  student_order_group_buy_users: page(
    '拼团列表',
    () => import('./group/StudentOrderGroupBuyUsers'),
    'student_order_id',
  ),
  printer_index: page('', () => import('./printer/PrinterIndex'), 'student_order_id'),
  printer_bluetooth_list: page('设备列表', () => import('./printer/PrinterBluetoothList')),
  'printer-setting': page('打印配置', () => import('./printer/PrinterSetting')),
  student_order_handle_refund: page(
    '取消报名',
    () => import('./refund/StudentOrderHanleRefund'),
    'student_order_id',
  ),
  student_order_refund_card_list: page(
    '办理退费',
    () => import('./refund/StudentOrderRefundCardList'),
  ),
  student_order_refund_card_info: page(
    '办理退费',
    () => import('./refund/StudentOrderRefundCardInfo'),
    'rights',
  ),
  student_order_refund_card_record: page(
    '退款记录',
    () => import('./records/StudentOrderRefundCardRecord'),
  ),
  student_order_move_out_card_record: page(
    '关联转课的订单列表',
    () => import('./records/StudentOrderMoveOutCardRecord'),
  ),
  student_order_history_order: page(
    '历史记录',
    () => import('./records/StudentOrderHistoryOrder'),
    'student_order_id',
  ),
};
