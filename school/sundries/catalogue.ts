import { sortBy } from 'es-toolkit';
import type * as Api from '../../src/sundries/SundryApi';
import { find } from '../common/find';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { categoriesOf, categoryRow } from './categories';
import { countsOf, type GoodsRecord, goodsRow } from './Goods';

/** Fewer than this, less what is sold already, and more should come in. */
const FEW = 5;

function stockStatusOf(school: School, goods: GoodsRecord) {
  const { stock, stock_count = 0, wait_received_count = 0 } = goodsRow(school, goods);
  return {
    low: !!stock && stock_count - wait_received_count < FEW,
    negative: !!stock && stock_count < 0,
  };
}

/** The newest first. */
const goodsIn = ({ goods }: School, { id }: Org) =>
  goods.filter(({ org_id }) => org_id === id).reverse();

export const catalogueRoutes: Routes = {
  'GET /sundry/list': answer<typeof Api.getOrgSundries>((school, params, { org }) => {
    const { pn = 0, cpp, sundry_category_id, stock_status, order_by_sundry_category } = params;
    const categories = categoriesOf(school, org);
    const found = goodsIn(school, org).filter(
      (one) =>
        (!sundry_category_id || one.category?.id === sundry_category_id) &&
        (!stock_status || stockStatusOf(school, one)[stock_status]),
    );
    const placeOf = ({ category }: GoodsRecord) =>
      category ? categories.indexOf(category) : categories.length;
    const rows = order_by_sundry_category
      ? sortBy(pn ? [] : found, [placeOf]) // whoever asks for them in groups wants whole groups
      : cpp
        ? page(found, { pn, cpp })
        : found;
    return {
      sundries: rows.map((one) => goodsRow(school, one)),
      filters: { sundry_category: categories.map(categoryRow) },
      can_change_discount: true,
    };
  }),
  'GET /sundry/search': answer<typeof Api.getOrgSundriesSearch>((school, { kw }, { org }) => ({
    kw,
    sundries: goodsIn(school, org)
      .filter(({ title }) => title.toLowerCase().includes(kw.trim().toLowerCase()))
      .map((one) => goodsRow(school, one)),
  })),
  'GET /sundry/instance/stock_count': answer<typeof Api.getSundryInstanceStockCount>(
    (school, { sundry_id, ...values }, { org }) => {
      const goods = find(school, org, 'goods', sundry_id);
      const { sundry_attribute_value_1: first, sundry_attribute_value_2: second } = values;
      const instance = goods.instances.get([first, second].filter(Boolean).join('_'));
      if (!instance) return values;
      return { sundry_instance_id: instance.id, ...countsOf(school, [instance]), ...values };
    },
  ),
};
