/*
 * Answers with an existing order in the shape that the form for changing it expects. The route
 * finds the order and has itemToChange build an entry for each card, which starts from the row
 * made by cardItem and adds the matching spec, ids and dates as timestamps. Sundries and
 * commissions are reshaped in the route itself.
 */
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { getSpecDesc } from '../../src/common/CommonUtils/getSpecDesc';
import type * as Api from '../../src/orders/StudentOrderApi/changing';
import type { CardItem, OrderRecord } from '../books/Books';
import { orderOf } from '../books/find';
import { specsOf } from '../cards/cardTypes';
import { answer, type Routes } from '../common/routes';
import type { School } from '../School';
import { instancesOf } from '../sundries/Goods';
import { orderHeader } from './orderHeader';
import { cardItem } from './studentOrders';

/**
 * Gives Unix seconds. A missing day has to stay undefined, as dayjs(undefined) would mean now.
 */
const secondsOf = (day?: string) => (day ? dayjs(day).unix() : undefined);

function itemToChange(school: School, order: OrderRecord, item: CardItem) {
  const { card_type, card, achievement_type, start_date, expire_date } = item;
  const specs = specsOf(school, card_type);
  // The id decides, and the name is tried only if no spec has that id. Without the check for a
  // name, a spec that has none would match an item that has none either.
  const spec =
    specs.find(({ id }) => id === item.spec_id) ??
    specs.find(({ name }) => !!name && name === item.spec);
  const row = cardItem(order, item);
  // The same row under the names that getSpecDesc reads, used when no spec supplies a description.
  // The price is turned from fen into yuan, so 9,100 becomes 91, and a count of 0 free lessons
  // gives way to the free days.
  const price = {
    ...row,
    class_hour: row.lesson_count,
    free_count: row.free_lesson_count || row.free_days || undefined,
    price: item.origin_amount / 100,
    expire_days: row.aval_days,
  };
  return {
    card_type,
    item_specs_desc: spec?.desc ?? getSpecDesc(price, card_type.category),
    can_change_discount: card_type.category !== 'fee',
    item_achieve: achievement_type,
    item: {
      ...row,
      student_card_id: card?.id,
      card_type_spec_id: item.spec_id ?? spec?.id,
      origin_card_type_id: item.upgrades?.id,
      start_date_ts: secondsOf(start_date),
      expire_date_ts: secondsOf(expire_date),
    },
  };
}

export const orderToChangeRoutes: Routes = {
  'GET /student_orders/info_to_create': answer<typeof Api.requestChangeStudentOrderData>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      const { sundries, commissions } = order;
      // A sundry without a unit amount of its own takes that of its instance: 3 pieces at 2,500
      // fen give an origin_amount of 7,500. If no goods contain the instance, sundry_id is 0.
      return {
        order: {
          ...orderHeader(order),
          commissions: commissions?.map(({ staff, amount }) => ({
            amount,
            user_id: staff.user_id,
            name: staff.name,
          })),
        },
        show_add_free: true,
        card_items: order.cards.map((item) => itemToChange(school, order, item)),
        sundry_items: sundries && {
          items: sundries.items.map(({ instance, count, unit_amount = instance.unit_amount }) => ({
            sundry_id: school.goods.find((one) => instancesOf(one).includes(instance))?.id ?? 0,
            sundry_instance_id: instance.id,
            title: instance.title,
            count,
            unit: instance.unit,
            origin_amount: unit_amount * count,
            sundry_specs: instance.specs,
          })),
          origin_total_amount: sundries.origin_amount,
          discount_type: sundries.discount?.type,
          discount_value: sundries.discount?.value,
        },
      };
    },
  ),
};
