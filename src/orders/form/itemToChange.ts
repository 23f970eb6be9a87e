/*
 * Turns one purchase of a saved order back into what the form edits. `specOf` reads price and
 * amounts, `dated` passes that spec through `changeExpireDate`, and `itemToChange` adds card,
 * achievement type and discount. The card's category decides which amounts a spec has, and
 * `sentOrder` later reads the same fields to build the request.
 */
import { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { OrderCardItem, OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { changeExpireDate } from '../OrderSpecUtils/validity';
import type { OrderToChange } from '../StudentOrderApi/changing';

type Entry = OrderToChange['card_items'][number];

/** How it was priced. What is nothing isn't told. */
function specOf({ card_type: { category }, item, item_specs_desc }: Entry): OrderItemSpec {
  // With `||` a saved 0 counts as absent too, while 10 stays 10; `??` would let the 0 through.
  const hours = (count?: number) => new QXTwoFloatDecimal(count || undefined);
  const days = (count?: number) => new QXIntegerDecimal(count || undefined);
  // `free_count` has two meanings: free lessons for 'class_hour', free days for 'duration'. A
  // 'fee' card gets none. The price is read as fen, `yuan` as yuan.
  return {
    id: item.card_type_spec_id,
    name: item.card_type_spec_name,
    desc: item_specs_desc,
    is_custom: item.custom_spec,
    price: new QXPriceFenDecimal(item.origin_amount),
    ...(category === 'class_hour' && {
      class_hour: hours(item.lesson_count),
      free_count: hours(item.free_lesson_count),
    }),
    ...(category === 'duration' && { days: days(item.days), free_count: days(item.free_days) }),
    ...(category === 'fee' && { yuan: new QXPriceYuanDecimal(item.yuan) }),
    ...(category !== 'duration' && { expire_days: item.aval_days }),
    free_ask_for_leave_count: days(item.free_ask_for_leave_count),
    used_lesson_count: hours(item.used_lesson_count),
  };
}

/** Days begin on their first one; anything else ends on its last. */
function dated({ card_type: { category }, item }: Entry, spec: OrderItemSpec) {
  const { start_date_ts: start, expire_date_ts: end } = item;
  // Saved times are in seconds and the form counts in milliseconds: 1700000000 becomes
  // 1700000000000. A 'duration' without a start falls through to its end date.
  if (category === 'duration' && start) return changeExpireDate(category, spec, true, start * 1000);
  return end ? changeExpireDate(category, spec, false, end * 1000) : spec;
}

/** Something of an order that is about to be changed, as its form holds it. */
export function itemToChange(entry: Entry, show_add_free?: boolean): OrderCardItem {
  // Where the order names no kind of achievement, 'reg' stands in, and it also fills
  // `achievement_type` below if the item has none of its own.
  const { card_type, item, item_achieve = 'reg', can_change_discount } = entry;
  const { discount_type: type, discount_value: value } = item;
  const { id, category } = card_type;
  // A title saved with the item wins over the card type's present name. A discount of 0 is
  // dropped, as is one without a type.
  return {
    card_type: { id, category, name: item.title || card_type.name },
    spec: dated(entry, specOf(entry)),
    origin_achievement_type: item_achieve,
    achievement_type: item.achievement_type ?? item_achieve,
    student_card_id: item.student_card_id,
    is_upgrade_card: !!item.origin_card_type_id,
    can_change_discount,
    show_add_free,
    ...(type && value && { discount: { type, value } }),
  };
}
