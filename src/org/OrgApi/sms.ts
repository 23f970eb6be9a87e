import { get, LOADING, type Loading, type Paging, post } from '../../app/api';

/** How many SMS the org can still send. */
export const getSmsCount = (loading?: Loading) =>
  get<{ sms?: { total_count?: number } }>('/sms/count', {}, loading);

/** What recommends the app to other schools. */
export interface SmsShare {
  url?: string;
  title?: string;
  description?: string;
  image_url?: string;
}
export const getSmsShareResource = () =>
  get<{ sms_share?: SmsShare }>('/sms/share/resource', {}, LOADING);

export interface SmsOrder {
  subject: string;
  time: string;
  sms_count: number;
}
export const getSmsOrders = (loading?: Loading) =>
  get<{ sms_orders?: SmsOrder[] }>('/sms/orders', {}, loading);

export interface SmsLog {
  name: string;
  receiver_count: number;
  op_user?: string;
  /** Unix seconds. */
  create_time: number;
  sms_count: number;
}
export const getSmsLogs = (params: Paging, loading?: Loading) =>
  get<{ sms_logs?: SmsLog[] }>('/sms/logs', params, loading);

/** Prices are yuan: of one SMS, and of all in Apple's store. */
export interface SmsPackage {
  item_id: number;
  count: number;
  unit_price?: number;
  iap_price?: number;
  iap_product_id?: string;
}
export const getSmsPrice = (loading?: Loading) =>
  get<{ sms_price?: { sms_item?: SmsPackage[] } }>('/sms/price2', {}, loading);

export type SmsChannel = 'alipay' | 'wx' | 'iap';
/** What the shell is given to pay with: in WeChat it is the whole reply. */
export const requestSmsPay = (params: { item_id: number; channel: SmsChannel }) =>
  post<{ order_no?: string; pay_sign?: string }>('/sms/pay2', params, LOADING);
