/*
 * Holds a purchase while it is edited and hands out the actions that change it. The item is a
 * single state: begin fills it once from given, so a later given isn't picked up, and the pick
 * functions open a modal and write its answer back through change. confirm looks in turn for a
 * missing value, a discount larger than the price and a validity that is over, and calls onFinish
 * only when none of them stops it.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { AddDiscountModal } from '../../settlement/discount/AddDiscountModal';
import { AddClassModal } from '../form/AddClassModal';
import { buyingOf } from '../form/buyingOf';
import { isEqualSpec } from '../OrderSpecUtils/isEqualSpec';
import type { OrderCardItem, OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../OrderSpecUtils/prices';
import { changeExpireDays, initSpec } from '../OrderSpecUtils/validity';
import { isUpgrade, SelCardTypesSpecs } from '../SelCardTypesSpecs';
import { AddExpireDaysModal } from './AddExpireDaysModal';
import { openFreeSheet } from './AddFreeCountModal';
import { missingIn } from './missingIn';
import type { PurchaseToEdit } from './PurchaseToEdit';
import { type TypedKey, typeOver } from './typeOver';

export interface Purchase {
  given: PurchaseToEdit;
  student_id: number;
  onFinish: (item: OrderCardItem) => void;
}

/**
 * An achievement_type that the item brings along wins over the origin, since it is spread later.
 * The origin falls back to 'reg' and has to be put back by name, because the destructuring took it
 * out of item.
 */
const begin = ({ origin_achievement_type = 'reg', ...item }: PurchaseToEdit): OrderCardItem => ({
  achievement_type: origin_achievement_type,
  ...item,
  origin_achievement_type,
  spec: initSpec(item.spec, item.card_type.category),
});

/** What is worth nothing isn't told. */
const counted = <Count extends { toNumber(): number }>(count?: Count) =>
  count?.toNumber() ? count : undefined;

/** What is bought, and what changes it. */
export function usePurchase({ given, student_id, onFinish }: Purchase) {
  const openModal = useModal();
  const [item, setItem] = useState(() => begin(given));
  const { card_type, spec, discount, can_change_discount, show_add_free } = item;
  const { category } = card_type;
  const price = spec.price?.toFenNumber() ?? 0;

  // Merges into the latest item, so an answer that comes late from a modal doesn't undo other
  // fields. A spec is replaced whole, though, and is built from the one seen in the render where
  // the action began.
  const change = (fresh: Partial<OrderCardItem>) => setItem((old) => ({ ...old, ...fresh }));
  const setSpec = (fresh: OrderItemSpec) => change({ spec: fresh });
  const type = (key: TypedKey) => (typed: string) => setSpec(typeOver(category, spec, key, typed));

  async function pickSpec() {
    const picked = await openModal(SelCardTypesSpecs, { card_type });
    if (!picked || isUpgrade(picked)) return;
    const { can_change_discount, show_add_free, spec: fresh } = picked;
    // The rights follow the pick even when the price is the same. Only a different price starts
    // the spec afresh, and the discount goes with the old one; otherwise what was typed stays.
    change({
      can_change_discount,
      show_add_free,
      ...(!isEqualSpec(spec, fresh) && { spec: initSpec(fresh, category), discount: undefined }),
    });
  }
  async function pickGift() {
    if (category === 'fee') return;
    const free_count = await openFreeSheet(openModal, show_add_free, category, spec);
    if (!free_count) return;
    // A gift of 0 is still an object and passes the check above; counted makes it undefined, which
    // takes the gift off. With a duration the dates must follow the free days.
    const fresh = { ...spec, free_count: counted(free_count) };
    setSpec(category === 'duration' ? changeExpireDays(category, fresh) : fresh);
  }
  async function pickValidity() {
    const expire_days = await openModal(AddExpireDaysModal, { days: spec.expire_days });
    // Compared with undefined and not tested for truth, so that an answer of 0 would still be
    // applied.
    if (expire_days !== undefined) setSpec(changeExpireDays(category, { ...spec, expire_days }));
  }
  async function pickDiscount() {
    if (!can_change_discount) return toast('您无权修改优惠信息！');
    if (price <= 0) {
      change({ discount: undefined });
      return toast('请设置价格信息');
    }
    // A price lowered later can leave a discount too large: 30 off 20 gives -10. The modal must be
    // handed undefined as well, because discount still holds the old value in this call after the
    // state is changed.
    const isTooMuch = pricesOf(item).amount < 0;
    if (isTooMuch) change({ discount: undefined });
    const choice = await openModal(AddDiscountModal, {
      price,
      discount: isTooMuch ? undefined : discount,
    });
    // No answer leaves the discount as it is; an answer without a type takes it off.
    if (choice) change({ discount: choice.type ? choice : undefined });
  }
  async function pickClasses() {
    const asked = { ...buyingOf(item, student_id), chosen: item.selectClasses };
    const selectClasses = await openModal(AddClassModal, asked);
    if (selectClasses) change({ selectClasses });
  }

  async function confirm() {
    const missing = missingIn(item);
    if (missing) return toast(missing);
    if (pricesOf(item).amount < 0) {
      change({ discount: undefined });
      return toast('设置优惠有误,请重新设置');
    }
    const { free_ask_for_leave_count, used_lesson_count, end_ts, end_date_str } = spec;
    // Compared by day, so a purchase whose last day is today isn't over yet, and one without an
    // end date raises no question.
    const isOver = !!end_date_str && dayjs(end_ts).isBefore(dayjs(), 'day'); // last year's, in January
    if (isOver && !(await ask(`有效期至${end_date_str}，已过期，确定继续？`))) return;
    onFinish({
      ...item,
      spec: {
        ...spec,
        free_ask_for_leave_count: counted(free_ask_for_leave_count),
        used_lesson_count: counted(used_lesson_count),
      },
    });
  }

  return {
    item,
    price,
    change,
    setSpec,
    type,
    pickSpec,
    pickGift,
    pickValidity,
    pickDiscount,
    pickClasses,
    confirm,
  };
}
