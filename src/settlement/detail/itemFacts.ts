import { CARD_COUNTS } from '../../common/CardCategory';
import type { Fact } from '../../orders/PurchaseFacts';
import type { StudentOrderItem } from '../../orders/StudentOrder';

/**
 * What somebody has bought for a card. A request for payment knows neither when that will be nor who
 * has set the price.
 */
export function itemFacts(item: StudentOrderItem, isOrder: boolean): Fact[][] {
  const { type, aval_days, start_date, expire_date, free_ask_for_leave_count: leaves } = item;
  const { unit } = CARD_COUNTS[type];
  const used = item.used_lesson_count;
  const custom = item.custom_spec && isOrder ? '自定义' : undefined;
  const name = item.card_type_spec_name;
  const tag = name ? undefined : custom; // on the first line
  const end = isOrder && expire_date ? `(至${expire_date})` : '';
  const isForTime = type === 'duration';
  return [
    [!!name && ['规格名:  ', name, custom]],
    type === 'fee' ? [['储值金额:  ', valueText(item), tag]] : [bought(item, tag), given(item)],
    isForTime
      ? [isOrder && !!start_date && !!expire_date && ['有效期:  ', `${start_date}至${expire_date}`]]
      : [!!aval_days && ['有效期:  ', `${aval_days}天${end}`]],
    [!!used && type === 'class_hour' && ['未记录的之前已耗课时数:  ', `${used}${unit}`]],
    [!!leaves && ['可请假次数:  ', `${leaves}次`]],
  ];
}

/** Of stored value, the gift is what exceeds the price. */
function valueText({ yuan = 0, origin_amount = 0 }: StudentOrderItem) {
  const gift = Math.round(yuan * 100) - origin_amount;
  return `${origin_amount / 100}元${gift > 0 ? `送${gift / 100}元` : ''}`;
}

function bought({ type, lesson_count, days }: StudentOrderItem, tag?: string): Fact {
  const count = type === 'duration' ? days : lesson_count;
  return count !== undefined && ['购买:  ', `${count}${CARD_COUNTS[type].unit}`, tag];
}

function given({ type, free_lesson_count, free_days }: StudentOrderItem): Fact {
  const count = type === 'duration' ? free_days : free_lesson_count;
  return !!count && ['赠送:  ', `${count}${CARD_COUNTS[type].unit}`];
}
