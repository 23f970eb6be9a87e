/*
 * Gives an order that was paid without a student its student, and undoes that. Binding keeps what
 * the order held before in `paid_first`; unbinding restores from it, and refuses where it is
 * missing.
 */
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import type { Act, Enrolment, OrderRecord } from './Books';
import { isBroken } from './cancel';
import { leftOf, takeFrom } from './card';
import { check, deliver, isOpen } from './enrol';
import { leaveClasses } from './joinClasses';
import { dueOf, numberItems, paidOf, receivedOf, subjectOf, totalOf } from './order';
import { rewardPaid, spendPoints, takeBackPaid } from './points';
import { withClasses } from './withClasses';

/**
 * Names its four keys even where they are undefined, so that assigning the result clears what the
 * order had there.
 */
const wishOf = ({ cards, sundries, other, offset }: Enrolment) => ({
  cards: cards.map((one) => ({ ...one, number: undefined })), // each gets a purchase of its own
  sundries,
  other,
  offset,
});

/** An order that was paid first gets its student, who gets what was bought, or chosen now. */
export function bindOrder(
  school: School,
  order: OrderRecord,
  student: StudentRecord,
  wish: Enrolment,
  act: Act,
) {
  if (order.cancelled) throw new Refusal('订单已取消');
  if (!isOpen(order)) throw new Refusal('订单已关联学员');
  const paid = paidOf(order);
  // Nothing paid is fine where nothing is due.
  if (!paid && dueOf(order)) throw new Refusal('订单还未支付');
  check(wish);
  if (wish.recharge || wish.other) throw new Refusal('请选择课卡或杂费');
  // With 500 paid, a choice for 400 is refused and one for 600 passes.
  if (totalOf(wish) < paid) throw new Refusal('报名金额不能低于已收金额');
  // Has to come before the next line, which overwrites what is kept here.
  order.paid_first = wishOf(order);
  Object.assign(order, { ...wishOf(wish), student });
  numberItems(order);
  spendPoints(school, order, wish.offset?.points, act);
  deliver(school, order, act);
  // Payments without a student earned nothing, so all the money kept so far counts now.
  rewardPaid(school, order, act);
}

/** Takes that back, as long as nothing has been used. What was paid waits for another student. */
export function unbindOrder(school: School, order: OrderRecord, act: Act) {
  const { paid_first, cards, sundries, offset } = order;
  if (order.cancelled || !paid_first) throw new Refusal('订单不能取消关联');
  const isUsed =
    isBroken(order) || sundries?.items.some(({ instance }) => receivedOf(order, instance));
  if (isUsed) throw new Refusal('课卡或杂费已使用，不能取消关联');
  // Comes before the earned points are taken back, so that these can come out of the returned ones
  // instead of being owed.
  spendPoints(school, order, -(offset?.points ?? 0), act);
  takeBackPaid(school, order, act);
  const paid = paidOf(order);
  // If 100 was paid first and 300 by now, one open item of 300 replaces the first choice.
  const isSame = paid === totalOf(paid_first);
  const other = { type: 'open' as const, name: subjectOf(paid_first), origin_amount: paid };
  const own = cards.flatMap(({ card }) => card ?? []);
  withClasses(school, own, act, () => {
    for (const { purchase } of cards) {
      if (purchase) takeFrom(purchase, leftOf(purchase), { type: 'cancel', cause: order }, act);
    }
    Object.assign(order, isSame ? paid_first : { ...paid_first, cards: [], other });
    // The student goes last: without one, no points could have been given or taken back above.
    Object.assign(order, { student: undefined, paid_first: undefined, delivered: false });
    numberItems(order);
  });
  leaveClasses(school, cards, act);
}
