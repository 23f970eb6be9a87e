/*
 * Registers the finance pages under the names by which the app opens them. Each entry pairs a
 * title with a function that imports the component, so the code of a page is loaded when that
 * function is called and not along with this table. Some entries also name a parameter that the
 * page works on, such as payment_id for the detail page.
 */
import { page } from '../app/page';

/**
 * The keys have to match what jumpPage is given: the list of payments opens payment_detail and
 * add_payment, and a payment opens self_pay_note. Renaming one means changing those calls too.
 */
export const financePages = {
  student_order_pay_success: page(
    '',
    () => import('./paid/StudentOrderPaySuccess'),
    'student_order_id',
  ),
  select_payment_method: page(
    '',
    () => import('./checkout/SelectPaymentMethod'),
    'student_order_id',
  ),
  self_pay_note: page('设置备注', () => import('./SelfPayNote')),
  scan_qr_code_to_collect_money: page(
    '',
    () => import('./collecting/ScanQrCodeToCollectMoney'),
    'student_order_id',
  ),
  show_qr_code_to_collect_money: page(
    '',
    () => import('./collecting/ShowQrCodeToCollectMoney'),
    'student_order_id',
  ),
  pos_to_collect_money: page(
    '',
    () => import('./collecting/PosToCollectMoney'),
    'student_order_id',
  ),
  finance_account: page('收支账户', () => import('./accounts/FinanceAccountList')),
  finance_account_detail: page('', () => import('./accounts/FinanceAccountDetail'), 'account_id'),
  add_edit_finance_account: page('', () => import('./accounts/EditFinanceAccount')),
  payment: page('财务流水', () => import('./flow/PaymentList')),
  payment_analysis: page('', () => import('./analysis/PaymentAnalysis')),
  payment_detail: page('财务流水详情', () => import('./flow/PaymentDetail'), 'payment_id'),
  add_payment: page('新增流水记录', () => import('./entry/AddPayment')),
  payment_statics: page('', () => import('./sales/PaymentStatics')),
  payment_by_sale_list: page(
    '归属销售的报名记录',
    () => import('./sales/PaymentBySaleList'),
    'user_id',
  ),
  sms: page('公费短信余量', () => import('./sms/SMS')),
  sms_orders: page('短信购买记录', () => import('./sms/SmsOrders')),
  buy_sms: page('购买公费短信', () => import('./sms/BuySms')),
  unified_collection_code: page('统一收款码', () => import('./services/UnifiedCollectionQrCode')),
  tovrel_account: page('Tovrel收银账户', () => import('./services/WorkbenchTovrelAccount')),
  contract: page('电子合同', () => import('./contracts/ContractList')),
};
