/*
 * Derives display strings from an order item without changing it. getRenderText draws most of them
 * together: the category picks the labels and the field that is edited, then the running total and
 * the discount texts are merged in, so the result is one flat object whose keys vary with the
 * category. The helpers for achievements, classes and card names stand apart from it.
 */
import { Decimal } from 'decimal.js';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { Discount } from '../Discount';
import type { AchievementType } from '../StudentOrder';
import type { OrderCardItem, OrderItemSpec } from './OrderCardItem';
import { discountText, pricesFor } from './prices';

/** What a sale won, in the order in which it is asked for. */
export const achievements = [
  { type: 'reg', name: '新签' },
  { type: 'renew', name: '续签' },
  { type: 'cross', name: '扩科' },
  { type: 'experience_course', name: '体验课' },
] satisfies { type: AchievementType; name: string }[];

/**
 * An empty, missing or unknown type reads as 新签, the same as 'reg'.
 */
export const getAchievementTypeText = (type?: AchievementType | '') =>
  achievements.find((one) => one.type === type)?.name ?? '新签';

export const getaAllocateClassesName = (classes: { name: string }[] = []) =>
  classes
    .map(({ name }) => name)
    .filter(Boolean)
    .join('、');

/** The card that is bought; of an upgrade, also what it replaces. */
export const namesOf = ({
  card_type,
  will_upgrade_card_type: before,
}: Pick<OrderCardItem, 'card_type' | 'will_upgrade_card_type'>) =>
  [before?.name, card_type.name].filter(Boolean).join('→');

/** What a discount is called, what it leaves of the price and what it saves. */
export function getCalcDiscountPriceText(
  category: CardCategory,
  { price }: OrderItemSpec = {},
  discount?: Discount,
) {
  // A missing price counts as 0. Stored value keeps only `discountText`; the two price texts are
  // left out below because no discount applies to it.
  const { origin, amount } = pricesFor(price?.toFenNumber() ?? 0, discount);
  return {
    discountText: discountText(discount),
    ...(category !== 'fee' && {
      subTotalPriceText: discount ? yuanOf(amount) : `¥${yuanOf(amount)}`,
      discountPriceText: discount ? yuanOf(origin - amount) : '',
    }),
  };
}

/**
 * Each `buyInput_key` has to name a field of OrderItemSpec that has an `inputText`; `as const`
 * keeps the keys literal, so that the lookup in getRenderText is typed.
 */
const LABELS = {
  class_hour: {
    buyTitleText: '购买课时',
    buyInput_placeholder: '输入课时',
    buyInput_key: 'class_hour',
  },
  duration: { buyTitleText: '购买天数', buyInput_placeholder: '输入天数', buyInput_key: 'days' },
  fee: { buyTitleText: '储值金额', buyInput_placeholder: '输入储值金额', buyInput_key: 'price' },
} as const;

/** What the card and the editor of an item show. */
export function getRenderText(
  category: CardCategory,
  spec: OrderItemSpec = {},
  discount?: Discount,
) {
  const labels = LABELS[category];
  const bought = spec[labels.buyInput_key];
  const gift = category === 'fee' ? spec.free_price : spec.free_count;
  const { unit, places } = CARD_COUNTS[category];
  return {
    ...labels,
    buyUnitText: unit,
    buyInput_value: bought?.inputText ?? '',
    buyInput_keyboardType: places ? ('decimal-pad' as const) : ('number-pad' as const),
    freeInput_value: gift?.inputText ?? '',
    ...(category !== 'fee' && { priceInput_Value: spec.price?.inputText ?? '' }),
    totalText: totalText(category, spec),
    ...getCalcDiscountPriceText(category, spec, discount),
  };
}

/**
 * For stored value this reads `yuan` alone and doesn't add price and gift, so `yuan` has to be
 * kept in step when either is edited.
 */
function totalText(category: CardCategory, { class_hour, days, free_count, yuan }: OrderItemSpec) {
  if (category === 'fee') {
    return yuan?.toFenNumber() ? `总储值额${yuan.inputText}元，小计：` : '小计：';
  }
  // Decimal adds fractions exactly, so 1.1 and 2.2 give 3.3, and 48 bought with 2 free give 50. A
  // total of zero yields no text at all.
  const bought = (category === 'duration' ? days : class_hour)?.decimal ?? 0;
  const total = new Decimal(bought).plus(free_count?.decimal ?? 0);
  return total.isZero() ? '' : `共${total.toFixed()}${CARD_COUNTS[category].unit}`;
}
