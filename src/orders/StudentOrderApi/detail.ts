import { get, LOADING, post } from '../../app/api';
import type { AchievementType } from '../StudentOrder';

export const studentOrderChangeAchievementType = (params: {
  student_order_item_id: number;
  achievement_type: AchievementType;
}) => post('/student_orders/v2/update_achievement_type.json', params, LOADING);

/** Moves a payment to another of the school's own accounts, by its name. */
export const studentOrderChangeAccount = (params: { payment_id: number; account_name: string }) =>
  post('/finance/payment/change_account.json', params, LOADING);

/** Goods that were handed out, or came back. */
export interface RelatedStockRecord {
  stock_record: {
    id: number;
    type_desc?: string;
    op_user?: { name: string };
    create_time?: number;
  };
  stock_record_items?: { sundry_title: string; sundry_specs?: string }[];
}
export const studentOrderRelatedStockRecord = (params: { student_order_id: number }) =>
  get<{ data?: RelatedStockRecord[] }>('/student_orders/related_stock_record', params, LOADING);

/** Who came with a court that was booked, and when. */
export interface CourtOrderEntry {
  id: number;
  way?: 'qrcode' | 'manual' | 'access';
  record_type?: 'in' | 'out';
  op_staff?: { name: string };
  create_time?: number;
}
export const studentOrderCourtEntryRecords = (params: { student_order_id: number }) =>
  get<{ list?: CourtOrderEntry[] }>('/student_orders/court_entry_records', params, LOADING);
