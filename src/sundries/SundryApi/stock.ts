import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../../app/api';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import type { Cursor } from '../../common/list/usePagedList';
import type {
  StockRecord,
  StockRecordDetail,
  StockRecordItem,
  WaitReceivedSundry,
} from '../StockRecord';

/** `wait_received_count`: how many students have still to get something. */
export const getSundryStockRecord = (params: Cursor, loading?: Loading) =>
  get<{ list?: StockRecord[]; next_cursor?: string; wait_received_count?: number } & ReadOnly>(
    '/sundry/stock_record/list',
    params,
    loading,
  );
export const getSundryStockRecordDetail = (
  params: { stock_record_id: number },
  loading?: Loading,
) => get<StockRecordDetail>('/sundry/stock_record/detail', params, loading);
/** As if it had never been, with its money. */
export const requestAbandonedSundryStockRecord = (params: {
  stock_record_id: number;
  abandoned_reason: string;
}) => post('/sundry/stock_record/abandoned.json', params, LOADING);

export const getSundryInstanceStockRecord = (
  params: Paging & { sundry_instance_id: number },
  loading?: Loading,
) =>
  get<{ stock_record_items?: StockRecordItem[] }>(
    '/sundry/stock_record_item/list',
    params,
    loading,
  );

export const getSundryWaitReceivedList = (params: Cursor, loading?: Loading) =>
  get<{ list?: WaitReceivedSundry[]; next_cursor?: string }>(
    '/sundry/wait_received/list',
    params,
    loading,
  );
/** What goes with every movement. */
interface Told {
  note?: string;
  attachments?: AttachmentParam[];
}
interface Moved {
  sundry_instance_id: number;
  count: number;
}

/** Every one of some goods, as it was counted. */
export const requestTakeStockSundry = (params: Told & { sundry_id: number; data: Moved[] }) =>
  post('/sundry/stock_count.json', params, LOADING);

/** `amount`: what was paid for all of them, or got, in fen. Only then there is an account. */
export const requestAddSundryStockInOut = (
  params: Told & Moved & { stock_type: 'in' | 'out'; amount: number; account_name?: string },
) => post('/sundry/stock_in_out.json', params, LOADING);

/** `amount`: the price of a line, in fen. */
export const requestBatchStockIn = (
  params: Told & { items: (Moved & { amount: number })[]; account_name?: string },
) => post('/sundry/stock_in_out/batch_in.json', params, LOADING);

/** "out": somebody takes goods for the school's own use; "in": brings them back. */
export const requestStaffStockInOut = (
  params: Told & { items: Moved[]; staff_id: number; stock_type: 'in' | 'out' },
) => post('/sundry/stock_in_out/staff_in_out.json', params, LOADING);
