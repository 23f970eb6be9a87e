import type { OfferedSpec } from '../../cards/CardTypeApi';
import type { CardCategory } from '../../common/CardCategory';
import { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { OrderItemSpec } from './OrderCardItem';

/**
 * A price that the school offers, ready to be typed over: what it leaves out, or has as 0, is empty.
 * Only a fixed price can be 0; the card is free then.
 */
export function itemSpecOf(offered: OfferedSpec, category: CardCategory): OrderItemSpec {
  const { id, name, desc, is_custom, expire_days } = offered;
  const Count = category === 'duration' ? QXIntegerDecimal : QXTwoFloatDecimal;
  return {
    id,
    name,
    desc,
    is_custom,
    expire_days,
    price: new QXPriceYuanDecimal(is_custom ? offered.price || undefined : offered.price),
    free_ask_for_leave_count: new QXIntegerDecimal(offered.free_ask_for_leave_count || undefined),
    ...(category === 'fee'
      ? { yuan: new QXPriceYuanDecimal(offered.yuan || undefined) }
      : { free_count: new Count(offered.free_count || undefined) }),
    ...(category === 'class_hour' && {
      class_hour: new QXTwoFloatDecimal(offered.class_hour || undefined),
    }),
    ...(category === 'duration' && { days: new QXIntegerDecimal(offered.days || undefined) }),
  };
}
