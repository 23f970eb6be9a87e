/*
 * Keeps the shop of a campus: a flag on each of its goods tells whether parents see it, and one
 * setting belongs to the campus itself. An update sends the whole selection, so goods whose id
 * isn't in it go off sale.
 */
import type * as Api from '../../src/parent/store/SundryStoreApi';
import { answer, type Routes } from '../common/routes';
import { goodsIn } from './catalogue';
import { goodsRow } from './Goods';

/** What parents can buy in the mini program. */
export const storeRoutes: Routes = {
  'GET /sundry_store/setting': answer<typeof Api.getOrgSundryStoreSetting>(
    (school, _params, { org }) => ({
      stock_count_less_zero_can_buy: !!org.sells_without_stock,
      sundries: goodsIn(school, org)
        .filter(({ on_sale }) => on_sale)
        .map((one) => goodsRow(school, one)),
    }),
  ),
  'POST /sundry_store/setting/update.json': answer<typeof Api.requestStockCountLessZeroCanBuy>(
    (_school, { stock_count_less_zero_can_buy }, { org }) => {
      // Stored on the campus, so it holds for the shop as a whole.
      org.sells_without_stock = stock_count_less_zero_can_buy;
    },
  ),
  'POST /sundry_store/update.json': answer<typeof Api.requestSundryStoreUpdate>(
    (school, { sundry_ids }, { org }) => {
      // what was deleted meanwhile is passed over
      for (const one of goodsIn(school, org)) one.on_sale = sundry_ids.includes(one.id);
    },
  ),
};
