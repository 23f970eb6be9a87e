/*
 * Serves the catalogue of goods: lists, search, details, units, and adding, changing and deleting.
 * Goods come from the school's records, and goodsRow turns them into rows with their counts. What
 * may be changed or deleted depends on the instances of the goods: isHeld and isSold are asked
 * about them before a deletion and when a form wants to know its rights. Refusals are thrown
 * before anything is changed.
 */
import { pull, sortBy, uniq } from 'es-toolkit';
import type * as Api from '../../src/sundries/SundryApi';
import type { SundryInstance } from '../books/Books';
import { stockOf } from '../books/goods';
import { stocks } from '../common/family';
import { find } from '../common/find';
import { page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { categoriesOf, categoryRow } from './categories';
import { countsOf, type GoodsRecord, goodsRow, instancesOf, instancesWith } from './Goods';
import { addGoods, isHeld, isSold, writeGoods } from './writeGoods';

/** Fewer than this, less what is sold already, and more should come in. */
const FEW = 5;

/**
 * Goods whose stock isn't counted are neither low nor negative. With 7 there and 3 of them sold
 * but not handed over, 4 are left to sell, fewer than 5, so they are low. Negative looks at the
 * stock alone.
 */
function stockStatusOf(school: School, goods: GoodsRecord) {
  const { stock, stock_count = 0, wait_received_count = 0 } = goodsRow(school, goods);
  return {
    low: !!stock && stock_count - wait_received_count < FEW,
    negative: !!stock && stock_count < 0,
  };
}

/** The newest first. */
export const goodsIn = ({ goods }: School, { id }: Org) =>
  goods.filter(({ org_id }) => org_id === id).reverse();

export const catalogueRoutes: Routes = {
  'GET /sundry/list': answer<typeof Api.getOrgSundries>((school, params, { org }) => {
    const { pn = 0, cpp, sundry_category_id, stock_status, order_by_sundry_category } = params;
    const categories = categoriesOf(school, org);
    // The status sent is the name of a property of stockStatusOf, "low" or "negative", and picks
    // the answer directly.
    const found = goodsIn(school, org).filter(
      (one) =>
        (!sundry_category_id || one.category?.id === sundry_category_id) &&
        (!stock_status || stockStatusOf(school, one)[stock_status]),
    );
    // Goods without a category come after the last one: with three categories at places 0 to 2,
    // their place is 3.
    const placeOf = ({ category }: GoodsRecord) =>
      category ? categories.indexOf(category) : categories.length;
    // In groups everything comes with page 0 and later pages are empty, so nothing is shown twice.
    // sortBy is stable and keeps the newest first within a group. Without groups and without cpp
    // the whole list is sent.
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
      // Builds the key of the instances map: values 12 and 30 give "12_30", one value gives "12",
      // and none gives "", the key of goods without attributes. The order of the two values
      // matters.
      const instance = goods.instances.get([first, second].filter(Boolean).join('_'));
      // A combination that doesn't exist is no error: the values go back without an id or counts.
      if (!instance) return values;
      return { sundry_instance_id: instance.id, ...countsOf(school, [instance]), ...values };
    },
  ),
  'GET /sundry/detail/v2': answer<typeof Api.getSundryDetail>((school, { sundry_id }, caller) => {
    const goods = find(school, caller.org, 'goods', sundry_id);
    const row = goodsRow(school, goods);
    const sundry_instances = instancesOf(goods).map((instance) => ({
      id: instance.id,
      sundry_instance_attribute_value_desc: instance.specs,
      sundry_instance_desc: instance.specs || goods.title,
      stock_count: stockOf(school, instance),
    }));
    // Opening the stock is offered while it isn't counted yet, to callers who may handle stocks.
    return {
      sundry: { ...row, sundry_instances },
      menu: row.stock || !stocks(school, caller) ? [] : ['open_stock'],
    };
  }),
  'POST /sundry/deleted.json': answer<typeof Api.requestDeleteSundry>(
    (school, { sundry_id }, { org }) => {
      const goods = find(school, org, 'goods', sundry_id);
      // One instance with stock, or waiting to be received, is enough to keep the goods.
      if (isAnyHeld(school, instancesOf(goods))) throw new Refusal(`${HELD}，不能删除`);
      // pull changes the arrays in place. The goods and their instances are in two lists and have
      // to leave both.
      pull(school.goods, [goods]);
      pull(school.sundries, instancesOf(goods)); // orders and the stock still hold them
    },
  ),

  'GET /sundry/unit': answer<typeof Api.getSundryUnitList>((school, _params, { org }) => ({
    unit: uniq([...UNITS, ...goodsIn(school, org).map(({ unit }) => unit)]),
  })),
  'POST /sundry/create.json': answer<typeof Api.requestCreateSundry>((school, sent, { org }) => ({
    sundry: { id: addGoods(school, org.id, sent).id },
  })),
  'POST /sundry/update.json': answer<typeof Api.requestEditSundry>(
    (school, { sundry_id, ...sent }, { org }) => {
      // The id is taken out first, so that what is written consists of the fields of the form
      // alone.
      writeGoods(school, find(school, org, 'goods', sundry_id), sent);
    },
  ),
  'POST /sundry/attribute/pre_add.json': answer<typeof Api.requestPreAddSundryAttribute>(
    (school, { sundry_id }, { org }) => {
      // Changes nothing: the form asks this before it lets an attribute be added, and an empty
      // reply means yes.
      const goods = find(school, org, 'goods', sundry_id);
      if (isAnyHeld(school, instancesOf(goods))) throw new Refusal(`已${HELD}，不能添加规格属性`);
    },
  ),
  'POST /sundry/attribute/pre_edit_or_delete.json': answer<
    typeof Api.requestPreEditOrDeleteSundryAttribute
  >((school, { sundry_attribute_id }, { org }) => {
    // The request names the attribute but not its goods, so they are searched for, within the org.
    const goods = goodsIn(school, org).find(({ attributes }) =>
      attributes.some(({ id }) => id === sundry_attribute_id),
    );
    if (!goods) throw new Refusal('规格属性不存在或已删除', 404);
    // Can't be missing, as the goods were chosen for having this very id.
    const attribute = goods.attributes.find(({ id }) => id === sundry_attribute_id)!;
    // The attribute as a whole is judged by all instances of the goods, a value by the instances
    // that have it. So the size L may be free to go while its attribute has to stay because of M.
    const isFree = !isAnyHeld(school, instancesOf(goods));
    return {
      sundry_attribute: {
        can_delete: isFree,
        error_msg: isFree ? undefined : `已${HELD}，不能删除`,
        sundry_attribute_values: attribute.sundry_attribute_values.map(({ id }) => ({
          id,
          ...rightsTo(school, instancesWith(goods, id)),
        })),
      },
    };
  }),
};

/** What every org can choose besides its own. */
const UNITS = ['个', '件', '本', '套', '次'];
/**
 * Part of several messages, some of which put 已 before it, so it has to read well both ways. It is
 * declared after the routes, which works because handlers read it when a request comes, not while
 * the table is built.
 */
const HELD = '有库存或待领取';

/**
 * False for an empty list, so a value that no instance has can be deleted.
 */
const isAnyHeld = (school: School, instances: SundryInstance[]) =>
  instances.some((one) => isHeld(school, one));

/** Whether a colour, a size … may be renamed or removed: what was bought in red can't be blue later. */
function rightsTo(school: School, instances: SundryInstance[]) {
  // Renaming depends on sales and removing on what is held, so either can be allowed without the
  // other. When both are refused the reasons are joined by "；", and when neither is, the message
  // is empty.
  const can_edit = !instances.some((one) => isSold(school, one));
  const can_delete = !isAnyHeld(school, instances);
  const reasons = [!can_edit && '已有订单，不能修改', !can_delete && `${HELD}，不能移除`];
  return { can_edit, can_delete, error_msg: reasons.filter(Boolean).join('；') };
}
