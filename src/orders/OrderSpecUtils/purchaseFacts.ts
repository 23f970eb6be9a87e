/*
 * Turns an ordered item into labelled lines for PurchaseFacts to render. The category steers it:
 * stored value shows money paid and given, a card for a time shows days and both dates, any other
 * shows a count and its validity. Facts that don't apply stay in as false or undefined, which
 * PurchaseFacts filters out.
 */
import { CARD_COUNTS } from '../../common/CardCategory';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { Fact } from '../PurchaseFacts';
import type { OrderCardItem } from './OrderCardItem';
import { discountText, pricesOf } from './prices';

const day = (ts?: number) => dayjs(ts).format('YYYY-MM-DD');

/** What a purchase puts on a card. Before it is known when that will be, it has no dates. */
export function purchaseFacts(item: OrderCardItem, hasDates = true): Fact[][] {
  const { category } = item.card_type;
  const { name, price, yuan, expire_days, start_ts, end_ts, end_date_str, ...spec } = item.spec;
  const { free_ask_for_leave_count: leaves, used_lesson_count: used } = spec;
  const { unit } = CARD_COUNTS[category];
  const isForTime = category === 'duration';
  const bought = isForTime ? spec.days : spec.class_hour;
  // The gift of stored value is contained in `yuan`: 1200 yuan at a price of 1000 gives (120000 -
  // 100000) / 100 = 200.
  const gift =
    category === 'fee'
      ? Math.max(0, (yuan?.toFenNumber() ?? 0) - (price?.toFenNumber() ?? 0)) / 100
      : spec.free_count?.toNumber();
  const { discount } = pricesOf(item);
  // The text decides, not `end_ts`: without any days, validity.ts empties `end_date_str` but can
  // leave a timestamp.
  const end = hasDates && end_date_str ? `(至${day(end_ts)})` : '';
  return [
    [!!name && ['规格名:  ', name]],
    category === 'fee'
      ? [['储值金额:  ', `${price?.toYuanNumber() ?? 0}元${gift ? `送${gift}元` : ''}`]]
      : [
          !!bought?.isNotNull && ['购买:  ', `${bought.toNumber()}${unit}`],
          !!gift && ['赠送:  ', `${gift}${unit}`],
        ],
    isForTime
      ? [hasDates && ['有效期:  ', `${day(start_ts)}至${day(end_ts)}`]]
      : [!!expire_days && ['有效期:  ', `${expire_days}天${end}`]],
    [!!used?.isNotNull && ['未记录的之前已耗课时数:  ', `${used.toNumber()}课时`]],
    [
      !isForTime && !!leaves?.isNotNull && ['可请假次数:  ', `${leaves.toNumber()}次`],
      discount && ['优惠:  ', discountText(discount)],
    ],
  ];
}
