import { Decimal } from 'decimal.js';
import { CARD_COUNTS, type CardCategory } from '../common/CardCategory';
import { isEqualMaxValue, qxNumberRegex } from '../common/CommonUtils/numberInput';
import type { PriceDecimal } from '../common/DecimalUtils/PriceDecimal';
import { QXIntegerDecimal } from '../common/DecimalUtils/QXIntegerDecimal';
import { QXPriceFenDecimal } from '../common/DecimalUtils/QXPriceFenDecimal';
import { QXPriceYuanDecimal } from '../common/DecimalUtils/QXPriceYuanDecimal';
import { QXTwoFloatDecimal } from '../common/DecimalUtils/QXTwoFloatDecimal';

type Count = QXTwoFloatDecimal | QXIntegerDecimal;

/** A part of a purchase that is refunded or moves to another card, with the money for it. */
export interface RefundQuantityState {
  /** Class hours, days or yuan of stored value. */
  count_decimal: Count;
  max_input_count_decimal: Count;
  amount_decimal: PriceDecimal;
  max_input_amount_decimal: QXPriceFenDecimal;
  /** With its fractions: only what comes of it is cut to whole fen. */
  unit_price_decimal: QXPriceFenDecimal;
  /** What is left without the gift, which goes last. */
  surplus_buy_count_decimal: QXTwoFloatDecimal;
  /** The gift in the count. */
  free_out_count_decimal: QXTwoFloatDecimal;
  /** What the count is worth. */
  calculate_amount_decimal: QXPriceFenDecimal;
  /** What the school keeps of that. */
  service_charge_decimal: QXPriceFenDecimal;
}

interface Rest {
  category: CardCategory;
  count: number;
  /** How much of the purchase was a gift. */
  free_count?: number;
  /** Fen. */
  amount: number;
  unit_price: number;
}

/** Begins with all that is left of a purchase. */
export function refundQuantityOf({ category, count, free_count = 0, amount, unit_price }: Rest) {
  const all = CARD_COUNTS[category].places
    ? new QXTwoFloatDecimal(count)
    : new QXIntegerDecimal(count);
  const bought = new Decimal(count).minus(Math.min(free_count, count));
  return changeCountInput(all.inputText, {
    count_decimal: all,
    max_input_count_decimal: all,
    amount_decimal: new QXPriceFenDecimal(),
    max_input_amount_decimal: new QXPriceFenDecimal(amount),
    unit_price_decimal: new QXPriceFenDecimal(unit_price),
    surplus_buy_count_decimal: new QXTwoFloatDecimal(bought.toNumber()),
    free_out_count_decimal: new QXTwoFloatDecimal(),
    calculate_amount_decimal: new QXPriceFenDecimal(),
    service_charge_decimal: new QXPriceFenDecimal(0),
  });
}

const isWhole = ({ count_decimal, max_input_count_decimal }: RefundQuantityState) =>
  count_decimal.toNumber() === max_input_count_decimal.toNumber();

/** What a typed count gives. The amount follows from it, and all the money goes with all that is left. */
export function changeCountInput(typed: string, state: RefundQuantityState): RefundQuantityState {
  const { max_input_count_decimal, max_input_amount_decimal: most } = state;
  const [Kind, places] =
    max_input_count_decimal instanceof QXIntegerDecimal
      ? [QXIntegerDecimal, 0]
      : [QXTwoFloatDecimal, 2];
  const number = qxNumberRegex(typed, places);
  const count_decimal = new Kind(isEqualMaxValue(number, max_input_count_decimal.toNumber()));
  const changed = { ...state, count_decimal };

  const count = count_decimal.decimal;
  const gift = count?.minus(state.surplus_buy_count_decimal.decimal ?? 0);
  const price = count
    ?.times(state.unit_price_decimal.fenDecimal ?? 0)
    .toDecimalPlaces(6) // a price such as 2999 / 36 has lost its last places
    .trunc();
  const worth = isWhole(changed)
    ? most.toFenNumber()
    : price && Math.min(price.toNumber(), most.toFenNumber());
  const amount = new QXPriceFenDecimal(count && worth);
  return calculateServiceCharge({
    ...changed,
    free_out_count_decimal: new QXTwoFloatDecimal(gift?.gt(0) ? gift.toNumber() : undefined),
    calculate_amount_decimal: amount,
    amount_decimal: amount,
  });
}

/** What a typed amount gives, in yuan. For nothing there is no money. */
export function changeAmountInput(typed: string, state: RefundQuantityState) {
  const most = state.count_decimal.toNumber() ? state.max_input_amount_decimal.toYuanNumber() : 0;
  const amount = isEqualMaxValue(qxNumberRegex(typed, 2), most);
  return calculateServiceCharge({ ...state, amount_decimal: new QXPriceYuanDecimal(amount) });
}

/** What is paid back below the worth stays with the school; more than that costs no charge. */
function calculateServiceCharge(state: RefundQuantityState): RefundQuantityState {
  const { amount_decimal, calculate_amount_decimal } = state;
  const kept = calculate_amount_decimal.toFenNumber() - amount_decimal.toFenNumber();
  const charge = amount_decimal.isNotNull ? Math.max(0, kept) : 0;
  return { ...state, service_charge_decimal: new QXPriceFenDecimal(charge) };
}
