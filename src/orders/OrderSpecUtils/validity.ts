import type { CardCategory } from '../../common/CardCategory';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import type { OrderItemSpec } from './OrderCardItem';

const textOf = (day: dayjs.Dayjs) => day.format('YYYY年MM月DD日');

/** A card for a time lasts as long as its days, any other as long as its price says. */
function daysOf(category: CardCategory, { days, free_count, expire_days = 0 }: OrderItemSpec) {
  return category === 'duration'
    ? (days?.toNumber() ?? 0) + (free_count?.toNumber() ?? 0)
    : expire_days;
}

const without = (spec: OrderItemSpec) => ({ ...spec, start_date_str: '', end_date_str: '' });

/** From a first day on; the last one counts. */
function beginning(start: dayjs.Dayjs, days: number, spec: OrderItemSpec): OrderItemSpec {
  const end = start.add(days - 1, 'day');
  return {
    ...spec,
    start_ts: start.valueOf(),
    start_date_str: textOf(start),
    end_ts: end.valueOf(),
    end_date_str: days ? textOf(end) : '',
  };
}

const tomorrow = () => dayjs().add(1, 'day');

/** How a new item is first priced: valid from tomorrow on, and with the gift of stored value told apart. */
export function initSpec(spec: OrderItemSpec | undefined, category: CardCategory): OrderItemSpec {
  if (!spec) return {};
  const fresh = { ...spec };
  if (category === 'fee' && !spec.free_price) {
    const gift = (spec.yuan?.toFenNumber() ?? 0) - (spec.price?.toFenNumber() ?? 0);
    fresh.free_price = new QXPriceYuanDecimal(gift ? String(gift / 100) : undefined);
  }
  const ends = !!spec.expire_days || category === 'duration';
  if (!ends || spec.start_date_str) return fresh;
  return beginning(tomorrow(), daysOf(category, spec), fresh);
}

/** After the days have changed, bought, given or valid. */
export function changeExpireDays(category: CardCategory, spec: OrderItemSpec): OrderItemSpec {
  const days = daysOf(category, spec);
  if (!days && category !== 'duration') return without(spec);
  return beginning(spec.start_date_str ? dayjs(spec.start_ts) : tomorrow(), days, spec);
}

/** After the first or the last day was picked: the other one moves along. */
export function changeExpireDate(
  category: CardCategory,
  spec: OrderItemSpec,
  isStart: boolean,
  ts: number,
): OrderItemSpec {
  const days = daysOf(category, spec);
  if (!days && category !== 'duration') return without(spec);
  const start = isStart ? dayjs(ts) : dayjs(ts).subtract(Math.max(0, days - 1), 'day');
  return beginning(start, days, spec);
}
