/*
 * Turns what an order form sends into an enrolment for the books. wishFrom maps every card item
 * through cardItemFrom, adds the ordered goods, and only then looks at points, because the offset
 * is worked out from the total of that wish. Anything that can't be granted is thrown as a
 * Refusal, and nothing here writes to the school itself. An existing order is passed along so that
 * its own card types and goods can still be found.
 */
import type { SentCardItem, SentOrder } from '../../src/orders/StudentOrderApi/forming';
import type { CardItem, Enrolment, OrderRecord } from '../books/Books';
import { isClosed } from '../books/cards';
import { cardOf } from '../books/find';
import { totalOf } from '../books/order';
import { offsetOf } from '../books/points';
import { exact } from '../books/sums';
import { typeToSell } from '../cards/cardTypes';
import { wholeOf } from '../common/find';
import { Refusal } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import { orderedGoods } from '../sundries/orderedGoods';
import { classOf } from '../timetable/find';

/** How much is bought, and how much is a gift. Of stored value, that is what exceeds the price. */
function countsOf({ type, yuan = 0, origin_amount = 0, ...sent }: SentCardItem) {
  // For what isn't a fee, lessons win over days when both are sent, and a missing number counts as
  // 0.
  if (type !== 'fee') {
    const { lesson_count, days, free_lesson_count, free_days } = sent;
    return { count: lesson_count ?? days ?? 0, free_count: free_lesson_count ?? free_days ?? 0 };
  }
  // yuan is in yuan and origin_amount in fen. With yuan 500 and origin_amount 40000, 400 is bought
  // and 100 is a gift; with yuan 300 and 50000, the smaller 300 is bought and the gift is 0.
  const count = Math.min(yuan, origin_amount / 100);
  return { count, free_count: exact(yuan - count) };
}

function cardItemFrom(
  school: School,
  org: Org,
  student: StudentRecord | undefined,
  sent: SentCardItem,
  order?: OrderRecord,
): CardItem {
  const { card_type_id, student_card_id, discount_type, discount_value = 0 } = sent;
  const before = order?.cards.find(({ card_type }) => card_type.id === card_type_id);
  const card_type = before?.card_type ?? typeToSell(school, org, card_type_id);
  const card = student_card_id ? cardOf(school, org, student_card_id) : undefined;
  // A renewal needs an open card of this very student. Without a student, a card that belongs to
  // somebody is refused too.
  if (card && (card.student !== student || isClosed(card))) throw new Refusal('此课卡不能续费');
  // The category of the card type replaces whatever type was sent, so the form can't choose how
  // its numbers are read.
  const counts = countsOf({ ...sent, type: card_type.category });
  // Written as a negation so that NaN is refused along with zero and negative sums.
  if (!(counts.count + counts.free_count > 0)) throw new Refusal('请输入购买数量');
  const spec_id = sent.custom_spec ? undefined : sent.card_type_spec_id;
  return {
    card_type,
    card,
    ...counts,
    spec: school.specs.find(({ id }) => id === spec_id)?.name,
    spec_id,
    achievement_type: sent.achievement_type || 'reg',
    origin_amount: sent.origin_amount ?? 0,
    discount: discount_type && { type: discount_type, value: discount_value },
    used_count: sent.used_lesson_count,
    valid_days: sent.aval_days,
    start_date: sent.start_date,
    expire_date: card_type.category === 'duration' ? undefined : sent.expire_date,
    free_leaves: sent.free_ask_for_leave_count,
    ...(sent.pre_allocate_class_ids && {
      classes: sent.pre_allocate_class_ids.map((id) => classOf(school, wholeOf(org), id)),
    }),
  };
}

/**
 * What a form asks for. An order that it changes keeps what has been deleted since; a request for
 * payment doesn't know its students.
 */
export function wishFrom(
  school: School,
  org: Org,
  student: StudentRecord | undefined,
  sent: Omit<SentOrder, 'student_id'>,
  order?: OrderRecord,
): Enrolment {
  const wish: Enrolment = {
    cards: (sent.card_items ?? []).map((item) => cardItemFrom(school, org, student, item, order)),
    sundries: sent.sundry_items && orderedGoods(school, org, sent.sundry_items, order),
  };
  const { convertible_point: points, convert_extra } = sent;
  // Without points or without a student there is nothing to check, and the wish goes back with no
  // offset.
  if (!points || !student) return wish;
  const offset = offsetOf(school, { student, org_id: org.id }, totalOf(wish), order);
  // The offset is worked out anew, and both points and money must equal what the form showed. No
  // offset at all is refused here as well, since points isn't zero.
  if (offset?.points !== points || offset.amount !== convert_extra?.convertible_amount) {
    throw new Refusal('积分抵扣已变化，请重新计算');
  }
  return { ...wish, offset };
}
