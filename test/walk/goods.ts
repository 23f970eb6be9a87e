/*
 * Makes request bodies for goods and their stock: creating and changing goods, moving stock in and
 * out, counting it and handing it to students. Small helpers draw from the school at each call, so
 * goods and orders that came up earlier in the walk can be drawn too. `buy` alone changes the
 * school directly, to give the handing out an order to work on.
 */
import { actOf } from '../../school/books/act';
import { pay, placeOrder } from '../../school/books/enrol';
import { waitingOf } from '../../school/books/order';
import type { Actions, Walk } from './walk';

const COLOURS = ['红', '蓝', '白'];

/**
 * Goods come in colours that come and go; students buy some, and get a part of them. Others come in,
 * are counted, and taken by staff.
 */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  const goods = () => {
    // Each colour is in about three times out of five. When none is, the attributes stay undefined
    // and the goods have no colours at all.
    const titles = COLOURS.filter(() => chance(0.6));
    const sundry_attribute_values = titles.map((title) => ({ title }));
    return {
      title: '水杯',
      unit: '只',
      unit_amount: between(0, 5_000),
      sundry_attributes: titles.length ? [{ title: '颜色', sundry_attribute_values }] : undefined,
    };
  };
  const instance = () => pick(school.sundries.filter(({ org_id }) => org_id === 3));
  /** A student buys some, and has paid. */
  function buy() {
    const items = [{ instance: instance(), count: between(1, 5), unit_amount: 500 }];
    // The total follows from the one item, 3 at 500 making 1500, and is then paid in full.
    const sundries = { items, origin_amount: 500 * items[0].count };
    const order = placeOrder(school, 3, pick(school.students), { cards: [], sundries }, actOf());
    pay(school, order, { amount: sundries.origin_amount }, actOf());
  }
  const moved = () => ({ sundry_instance_id: instance().id, count: between(0, 9) });
  const account_name = () => pick(school.accounts.filter(({ org_id }) => org_id === 3)).name;
  return {
    '/sundry/stock_in_out.json': () => ({
      ...moved(),
      stock_type: pick(['in', 'out']),
      amount: between(-1, 9_000),
      account_name: account_name(),
    }),
    '/sundry/stock_in_out/batch_in.json': () => ({
      items: [moved(), moved()].map((one) => ({ ...one, amount: between(0, 9_000) })),
      account_name: account_name(),
    }),
    '/sundry/stock_in_out/staff_in_out.json': () => ({
      items: [moved()],
      staff_id: pick(school.staff).id,
      stock_type: pick(['in', 'out']),
    }),
    '/sundry/stock_count.json': () => {
      // A count names every kind of the goods, each with a number of its own.
      const { id: sundry_id, instances } = pick(school.goods);
      const kinds = [...instances.values()];
      const data = kinds.map(({ id }) => ({ sundry_instance_id: id, count: between(0, 20) }));
      return { sundry_id, data };
    },
    '/sundry/stock_record/abandoned.json': () => ({
      stock_record_id: pick(school.stock).id,
      abandoned_reason: '重复录入',
    }),
    '/sundry/create.json': goods,
    '/sundry/update.json': () => {
      const { id, attributes } = pick(school.goods);
      // Existing attributes keep their other fields and lose some values, about three in ten.
      const kept = attributes.map((one) => ({
        ...one,
        sundry_attribute_values: one.sundry_attribute_values.filter(() => chance(0.7)),
      }));
      // Order matters: `kept`, when chosen, overrides the attributes that `goods` has just drawn.
      // Otherwise the new colours replace the old ones.
      return { ...goods(), ...(chance(0.7) && { sundry_attributes: kept }), sundry_id: id };
    },
    '/student_orders/received_sundries.json': () => {
      // Buying comes before the draw, so the new order can be among those still waiting for goods.
      if (chance(0.5)) buy();
      const order = pick(school.orders.filter((one) => waitingOf(one).length));
      // The count may be one more than is waiting, or 0: with 2 waiting it lies between 0 and 3.
      const sundry_items = waitingOf(order).map(({ instance, count }) => ({
        sundry_instance_id: instance.id,
        count: between(0, count + 1),
      }));
      return { student_order_id: order.id, sundry_items };
    },
  };
};
