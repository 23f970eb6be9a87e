import { get, LOADING, type Loading, lookUp, type Paging, post, type ReadOnly } from '../app/api';
import type { Sundry, SundryCategory, SundryInstance } from './Sundry';

export interface SundryFilters {
  sundry_category_id?: number;
  /** Little is left, or less than nothing. */
  stock_status?: 'low' | 'negative';
}

interface OrgSundries extends ReadOnly {
  sundries: Sundry[];
  filters?: { sundry_category?: SundryCategory[] };
  /** Orders can give a discount on them. */
  can_change_discount?: boolean;
}

/** By category, all of them come with the first page. */
export const getOrgSundries = (
  params: Partial<Paging> & SundryFilters & { order_by_sundry_category?: 1 },
  loading?: Loading,
) => get<OrgSundries>('/sundry/list', params, loading);

export const getOrgSundriesSearch = (params: { pn: 0; kw: string }) =>
  get<{ kw?: string; sundries: Sundry[] }>('/sundry/search', params);

/** "open_stock": it can be counted for the first time. */
export const getSundryDetail = (params: { sundry_id: number }, loading?: Loading) =>
  get<
    {
      sundry: Sundry & { sundry_instances?: SundryInstance[] };
      menu?: 'open_stock'[];
    } & ReadOnly
  >('/sundry/detail/v2', params, loading);
export const requestDeleteSundry = (params: { sundry_id: number }) =>
  post('/sundry/deleted.json', params, LOADING);

/** Of goods with attributes, what is there of the chosen values. */
interface InstanceStock {
  sundry_instance_id?: number;
  stock_count?: number;
  wait_received_count?: number;
  sundry_attribute_value_1?: number;
  sundry_attribute_value_2?: number;
}
export const getSundryInstanceStockCount = (
  params: { sundry_id: number } & Pick<
    InstanceStock,
    'sundry_attribute_value_1' | 'sundry_attribute_value_2'
  >,
  loading?: Loading,
) => get<InstanceStock>('/sundry/instance/stock_count', params, loading);

/** A form's attribute: what has been stored keeps its id, and with it its stock. */
export interface SentAttribute {
  id?: number;
  title: string;
  sundry_attribute_values?: { id?: number; title: string }[];
}
/** The whole form: what it doesn't name is none. */
export interface SentSundry {
  title: string;
  unit: string;
  /** Fen. */
  unit_amount: number;
  sundry_category_id?: number;
  note?: string;
  sundry_attributes?: SentAttribute[];
}
export const requestCreateSundry = (params: SentSundry) =>
  post<{ sundry: { id: number } }>('/sundry/create.json', params, LOADING);
export const requestEditSundry = (params: SentSundry & { sundry_id: number }) =>
  post('/sundry/update.json', params, LOADING);
export const getSundryUnitList = () => get<{ unit?: string[] }>('/sundry/unit', {}, LOADING);

/** Refuses where an attribute would cost goods their stock. */
export const requestPreAddSundryAttribute = (params: { sundry_id: number }) =>
  lookUp('/sundry/attribute/pre_add.json', params, LOADING);

/** What may be done to a stored value, and why the rest may not. */
export interface ValueRights {
  can_edit?: boolean;
  can_delete?: boolean;
  error_msg?: string;
}
export const requestPreEditOrDeleteSundryAttribute = (params: { sundry_attribute_id: number }) =>
  lookUp<{
    sundry_attribute: Omit<ValueRights, 'can_edit'> & {
      sundry_attribute_values?: ({ id: number } & ValueRights)[];
    };
  }>('/sundry/attribute/pre_edit_or_delete.json', params, LOADING);

export const getSundryCategoryList = (loading?: Loading) =>
  get<{ list?: SundryCategory[] } & ReadOnly>('/sundry/category', {}, loading);
/** Without an id a new one is made. */
export const requestEditSundryCategory = (params: { name: string; sundry_category_id?: number }) =>
  post('/sundry/category/update.json', params, LOADING);
/** Its goods have no category then. */
export const requestDelegateSundryCategory = (params: { sundry_category_id: number }) =>
  post('/sundry/category/deleted.json', params, LOADING);
/** All of them, in their new order. */
export const requestChangeSundryCategorySort = (params: { sundry_category_ids: number[] }) =>
  post('/sundry/category/change_order.json', params, LOADING);
/** The goods of a category from now on: those left out have none any more. */
export const requestBatchSetSundryCategory = (params: {
  sundry_category_id: number;
  sundry_ids: number[];
}) => post('/sundry/category/batch_setting.json', params, LOADING);
