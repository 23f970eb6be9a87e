/*
 * Carries each call about a request for payment to the server: two reads with `get`, for the list
 * and one detail, and a `post` for whatever creates, closes, deletes or changes one. The id that a
 * create answers with, or that a list row holds, is what the detail and the later changes are
 * addressed by. None of these functions emits the list event declared here, so whoever creates or
 * deletes has to announce it.
 */
import { get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { CustomFieldDef } from '../common/CustomFieldDef';
import type { SentAchievement, SentCommission } from '../orders/attribution/Attribution';
import type { SentNote } from '../orders/note/Note';
import type { SentOrder } from '../orders/StudentOrderApi/forming';
import type { ReceiptOrder, ReceiptOrderRow } from './ReceiptOrder';

declare module '../app/events' {
  interface AppEvents {
    /** A request for payment is new, or gone. */
    refresh_receipt_order_list: undefined;
  }
}

/**
 * Asks for a page, or for one request by its id. `loading` is handed on as given, so without it
 * the default of `get` holds.
 */
export const getReceiptOrderList = (params: Paging | { id_filter: number }, loading?: Loading) =>
  get<{ list?: ReceiptOrderRow[] }>('/receipt_order/list', params, loading);

/**
 * Differs from the list in falling back to LOADING when the caller names no choice.
 */
export const getReceiptOrderDetail = (receipt_order_id: number, loading: Loading = LOADING) =>
  get<ReceiptOrder>('/receipt_order/detail', { receipt_order_id }, loading);

/** What is left out is none. */
export interface SentReceiptOrder
  extends Pick<
    SentOrder,
    'card_items' | 'sundry_items' | 'note' | 'attachments' | 'achievement' | 'commissions'
  > {
  /** As the server takes them. */
  fields?: CustomFieldDef[];
  /** Without them, anybody may pay. */
  target_student_ids?: number[];
}
/**
 * The new id is optional in the answer, so a caller has to cope without one.
 */
export const requestReceiptOrderCreate = (params: SentReceiptOrder) =>
  post<{ receipt_order_id?: number }>('/receipt_order/create.json', params, LOADING);

export const requestReceiptOrderClose = (receipt_order_id: number) =>
  post('/receipt_order/closed.json', { receipt_order_id }, LOADING);
export const requestReceiptOrderDelete = (receipt_order_id: number) =>
  post('/receipt_order/deleted.json', { receipt_order_id }, LOADING);

/** `fields`: as the server takes them. */
export const requestReceiptOrderChangeFileds = (params: {
  receipt_order_id: number;
  fields: CustomFieldDef[];
}) => post('/receipt_order/change_fields.json', params, LOADING);

export const requestReceiptOrderChangeNote = (params: SentNote & { receipt_order_id: number }) =>
  post('/receipt_order/change_note.json', params, LOADING);

/**
 * The type demands at least one of achievement and commissions beside the id; either goes to the
 * same address.
 */
export const requestReceiptOrderChangeAchievementsOrCommissions = (
  params: { receipt_order_id: number } & (
    | { achievement: SentAchievement }
    | { commissions: SentCommission[] }
  ),
) => post('/receipt_order/change_achievements_or_commissions.json', params, LOADING);
