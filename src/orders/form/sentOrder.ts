/*
 * Turns the state of an order form into the body of its request, the way back from `formOf`. Each
 * purchase goes through `sentItem`, which takes its dates from `sentValidity` and its amounts from
 * `typed`. The result has no `student_id`; the caller adds it. `keepTheirOrder` compares two such
 * results to find what a colleague has changed, so a field added here takes part in that too.
 */
import type { LocalOrg } from '../../app/Org';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { sentSundries } from '../../sundries/SundrySelection';
import { sentAchievement, sentCommissions } from '../attribution/Attribution';
import type { OrderCardItem, OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../OrderSpecUtils/prices';
import type { SentCardItem, SentOrder } from '../StudentOrderApi/forming';
import type { OrderForm } from './formOf';

const day = (ts?: number) => dayjs(ts).format('YYYY-MM-DD');

function sentValidity({ days, free_count, expire_days, start_ts, end_ts }: OrderItemSpec) {
  // Tests whether the spec has a `days` object at all, not how many days it holds.
  if (days) {
    // Free days lengthen the validity: 30 bought and 5 free are sent as 35. They are also sent on
    // their own as `free_days`.
    const aval_days = days.toNumber() + (free_count?.toNumber() ?? 0);
    return { aval_days, start_date: day(start_ts), expire_date: day(end_ts) };
  }
  // Anything else is valid for its `expire_days`, sent with the last day only. Without them, or
  // with 0, no validity is sent.
  return expire_days ? { aval_days: expire_days, expire_date: day(end_ts) } : {};
}

/** What was typed, as a number; nothing if it was left empty. */
const typed = (count?: { isNotNull: boolean; toNumber(): number }) =>
  count?.isNotNull ? count.toNumber() : undefined;

/** Something for a card as requests name it. A request for payment has neither dates nor classes. */
function sentItem(item: OrderCardItem): SentCardItem {
  const { card_type, spec, student_card_id, achievement_type, selectClasses } = item;
  const { category } = card_type;
  // The discount is the one `pricesOf` returns, not the one on the item, so the request agrees
  // with the price that is worked out.
  const { discount } = pricesOf(item);
  // Units differ: a card that holds 1200 yuan for 1000 is sent with `yuan` 1200 but
  // `origin_amount` 100000, in fen. `free_count` goes out under the name that fits the category.
  // An empty list of chosen classes is still sent as an empty list; only a missing one is left
  // out.
  return {
    card_type_id: card_type.id,
    ...(student_card_id && { student_card_id }),
    type: category,
    achievement_type,
    card_type_spec_id: spec.id,
    custom_spec: !!spec.is_custom,
    lesson_count: typed(spec.class_hour),
    days: typed(spec.days),
    yuan: spec.yuan?.isNotNull ? spec.yuan.toYuanNumber() : undefined,
    ...(category === 'class_hour' && { free_lesson_count: typed(spec.free_count) }),
    ...(category === 'duration' && { free_days: typed(spec.free_count) }),
    origin_amount: spec.price?.isNotNull ? spec.price.toFenNumber() : undefined,
    ...sentValidity(spec),
    free_ask_for_leave_count: typed(spec.free_ask_for_leave_count),
    used_lesson_count: typed(spec.used_lesson_count),
    ...(discount && { discount_type: discount.type, discount_value: discount.value }),
    ...(selectClasses && { pre_allocate_class_ids: selectClasses.map(({ id }) => id) }),
  };
}

/** An order as its form sends it: what is empty is left out. */
export function sentOrder(
  { items, sundries, note: { note }, achievements, commissions }: OrderForm,
  attachments: AttachmentParam[],
  mode: LocalOrg['sales_statistics_type'],
): Omit<SentOrder, 'student_id'> {
  // Both are worked out whatever the mode, but only the one the org counts by is sent.
  const achievement = sentAchievement(achievements);
  const sums = sentCommissions(commissions);
  // Spreading 0, false or an empty string adds no key, which is how empty parts disappear.
  return {
    ...(items.length && { card_items: items.map(sentItem) }),
    ...(sundries.items.length && { sundry_items: sentSundries(sundries) }),
    ...(note && { note }),
    ...(attachments.length && { attachments }),
    ...(mode === 'achievement' && achievement.owner.length && { achievement }),
    ...(mode === 'commission' && sums.length && { commissions: sums }),
  };
}
