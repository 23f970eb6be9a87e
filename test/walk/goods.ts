import { actOf } from '../../school/books/act';
import { pay, placeOrder } from '../../school/books/enrol';
import { waitingOf } from '../../school/books/order';
import type { Actions, Walk } from './walk';

const COLOURS = ['红', '蓝', '白'];

/** Goods come in colours that come and go; students buy some, and get a part of them. */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  const goods = () => {
    const titles = COLOURS.filter(() => chance(0.6));
    const sundry_attribute_values = titles.map((title) => ({ title }));
    return {
      title: '水杯',
      unit: '只',
      unit_amount: between(0, 5_000),
      sundry_attributes: titles.length ? [{ title: '颜色', sundry_attribute_values }] : undefined,
    };
  };
  /** A student buys some, and has paid. */
  function buy() {
    const instance = pick(school.sundries.filter(({ org_id }) => org_id === 3));
    const items = [{ instance, count: between(1, 5), unit_amount: 500 }];
    const sundries = { items, origin_amount: 500 * items[0].count };
    const order = placeOrder(school, 3, pick(school.students), { cards: [], sundries }, actOf());
    pay(school, order, { amount: sundries.origin_amount }, actOf());
  }
  return {
    '/sundry/create.json': goods,
    '/sundry/update.json': () => {
      const { id, attributes } = pick(school.goods);
      const kept = attributes.map((one) => ({
        ...one,
        sundry_attribute_values: one.sundry_attribute_values.filter(() => chance(0.7)),
      }));
      return { ...goods(), ...(chance(0.7) && { sundry_attributes: kept }), sundry_id: id };
    },
    '/student_orders/received_sundries.json': () => {
      if (chance(0.5)) buy();
      const order = pick(school.orders.filter((one) => waitingOf(one).length));
      const sundry_items = waitingOf(order).map(({ instance, count }) => ({
        sundry_instance_id: instance.id,
        count: between(0, count + 1),
      }));
      return { student_order_id: order.id, sundry_items };
    },
  };
};
