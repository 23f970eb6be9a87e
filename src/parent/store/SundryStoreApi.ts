import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { Sundry } from '../../sundries/Sundry';

/** The small store in which parents buy goods. */
export interface SundryStoreConfig extends ReadOnly {
  /** Also those of which none are left. */
  stock_count_less_zero_can_buy?: boolean;
  /** On sale there. */
  sundries?: Sundry[];
}
export const getOrgSundryStoreSetting = (loading?: Loading) =>
  get<SundryStoreConfig>('/sundry_store/setting', {}, loading);
export const requestStockCountLessZeroCanBuy = (params: {
  stock_count_less_zero_can_buy: boolean;
}) => post('/sundry_store/setting/update.json', params, LOADING);
/** All that is on sale from now on. */
export const requestSundryStoreUpdate = (params: { sundry_ids: number[] }) =>
  post('/sundry_store/update.json', params, LOADING);
