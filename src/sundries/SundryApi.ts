import { get, type Loading, type Paging } from '../app/api';
import type { Sundry, SundryCategory } from './Sundry';

export interface SundryFilters {
  sundry_category_id?: number;
  /** Little is left, or less than nothing. */
  stock_status?: 'low' | 'negative';
}

export interface OrgSundries {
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

/** Of goods with attributes, what is there of the chosen values. */
export interface InstanceStock {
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
