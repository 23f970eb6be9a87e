/*
 * Turns a typed text into the field of a price it stands for and returns a new price, leaving the
 * old one as it was. The key picks the decimal class that reads the text. Two changes reach
 * further than their own field: days go through changeExpireDays, and for the fee category the sum
 * in yuan is worked out anew.
 */
import type { CardCategory } from '../../common/CardCategory';
import { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import type { OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { changeExpireDays } from '../OrderSpecUtils/validity';

/** What of a price can be typed. */
export type TypedKey =
  'class_hour' | 'days' | 'price' | 'free_price' | 'used_lesson_count' | 'free_ask_for_leave_count';

/** A price with something typed over. The dates of days and the whole of stored value follow. */
export function typeOver(
  category: CardCategory,
  spec: OrderItemSpec,
  key: TypedKey,
  typed: string,
): OrderItemSpec {
  switch (key) {
    case 'days':
      return changeExpireDays(category, { ...spec, days: new QXIntegerDecimal(typed) });
    case 'free_ask_for_leave_count':
      return { ...spec, [key]: new QXIntegerDecimal(typed) };
    case 'class_hour':
    case 'used_lesson_count':
      return { ...spec, [key]: new QXTwoFloatDecimal(typed) };
    // Only price and free_price are left for this branch, both typed in yuan.
    default: {
      const fresh = { ...spec, [key]: new QXPriceYuanDecimal(typed) };
      if (category !== 'fee') return fresh;
      const { price, free_price } = fresh;
      // Added in fen, a missing part counting as 0: 1000 yuan and a gift of 200 give 100,000 +
      // 20,000, so yuan stands for 1200.
      const total = (price?.toFenNumber() ?? 0) + (free_price?.toFenNumber() ?? 0);
      return { ...fresh, yuan: new QXPriceFenDecimal(total) };
    }
  }
}
