/*
 * Handles the requests that change a student's card after it was bought: its end and start days,
 * gifts, free leaves, its state, its link to a class, and what moves from it to another card. A
 * handler that changes something first finds the card or purchase through the caller's org and
 * refuses with a message if the state doesn't fit. After that it calls the bookkeeping, mostly
 * with an act made from the staff member and the note. Edits of a purchase share openPurchase,
 * which turns closed cards away. A move runs through partsOf, giftAmong and moveInto in that
 * order, and closes the giver last.
 */
import { sumBy } from 'es-toolkit';
import type * as Card from '../../src/cards/StudentCardApi/card';
import type * as Moving from '../../src/cards/StudentCardApi/moving';
import type { MoveOutInfo } from '../../src/cards/StudentCardApi/moving';
import type * as Purchase from '../../src/cards/StudentCardApi/purchase';
import { actOf } from '../books/act';
import type { CardItem } from '../books/Books';
import { giftOf, isForTime, left, leftOf, purchasesOf, tuitionOf, unitPrice } from '../books/card';
import { countText, isClosed } from '../books/cards';
import { changeEnd, changeStart } from '../books/days';
import { cardOf, purchaseOf } from '../books/find';
import { adjust, checkEnd, give } from '../books/handling';
import { changeLeaves } from '../books/leaves';
import { moveInto } from '../books/move';
import { inArrear } from '../books/order';
import type { Part } from '../books/refund';
import { amountOf, countOf, exact } from '../books/sums';
import { dayAt, today } from '../common/clock';
import { arranged } from '../common/family';
import { find } from '../common/find';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { tellParents } from '../phone';
import type { Org, School } from '../School';
import { memberOf } from '../timetable/find';
import { bindCard } from '../timetable/members';
import { typeToSell } from './cardTypes';
import { usesByPlace } from './cardUses';
import { closeCard, reopenCard } from './closeCard';

/**
 * A 0 counts like a missing value: both become undefined instead of going through dayAt.
 */
const lastDayAt = (seconds?: number) => (seconds ? dayAt(seconds) : undefined);

/** A purchase that can be put right: nothing changes on a closed card. */
function openPurchase(school: School, { org }: Caller, id: number) {
  const purchase = purchaseOf(school, org, id);
  if (isClosed(purchase.card)) throw new Refusal('课卡已终止');
  return purchase;
}

/** What leaves a card. It is closed with that only if nothing stays on it. */
export function partsOf(school: School, org: Org, { move_out_items, ...info }: MoveOutInfo) {
  const giver = cardOf(school, org, info.student_card_id);
  // Purchases are looked up by id before anything is checked. The function only reads and refuses,
  // so its caller can still stop without having changed a card.
  const parts = move_out_items.map((one) => ({
    purchase: purchaseOf(school, org, one.order_rights_id),
    count: one.move_out_count,
    amount: one.move_out_amount,
    charge: one.service_charge,
  }));
  // The purchases are compared with the giver by identity, so one from another card of the same
  // student is refused as well. An empty list has to be refused here, because giftAmong reads
  // parts[0] later on.
  if (!parts.length || parts.some(({ purchase }) => purchase.card !== giver)) {
    throw new Refusal('请选择要转出的课时包');
  }
  // What would stay on the card: with 10 left and parts of 4 and 3, the rest is 3. That is fine
  // for a plain move, but refused if the request also wants to close the card.
  const rest = exact(left(giver) - countOf(parts));
  if (info.terminated_card && rest > 0) {
    throw new Refusal(`课卡上还有${countText(giver, rest)}未转出，不能终止，请重新选择`);
  }
  return { giver, parts };
}

/** How much of what comes on another card is a gift, so that it goes last there, too. */
function giftAmong(parts: Part[], count: number) {
  // Stored value is worth what was paid for it.
  if (parts[0].purchase.card.card_type.category === 'fee') {
    // The amount is divided by 100 to have the unit of the count. With 100000 paid and a count of
    // 1100, the gift is 1100 - 1000 = 100. If the count is below what was paid, Math.max keeps the
    // gift at 0.
    return exact(Math.max(0, count - amountOf(parts) / 100));
  }
  // If 10 leave and 12 arrive, the split of the old purchases no longer fits the new count, so
  // nothing is marked as a gift.
  if (count !== countOf(parts)) return 0; // it is counted anew
  // In each purchase the gift leaves last. With 10 left, 3 of them a gift, moving 8 takes 8 - 10 +
  // 3 = 1 of the gift, while moving 5 gives -2, which becomes 0.
  return exact(
    sumBy(parts, (one) => Math.max(0, one.count - leftOf(one.purchase) + giftOf(one.purchase))),
  );
}

/**
 * Serves two routes. swOn decides what counts: when it is on, a date is required; when it is off,
 * changeEnd gets undefined even if the request still carries an expire_date.
 */
const changeExpireDate = answer<
  (params: Parameters<typeof Purchase.requestChangeExpireDate>[1]) => Promise<void>
>((school, { rights_id, swOn, expire_date, note }, caller) => {
  if (swOn && !expire_date) throw new Refusal('请选择有效期');
  const purchase = openPurchase(school, caller, rights_id);
  changeEnd(purchase, swOn ? expire_date : undefined, actOf(caller.staff, note));
});

/**
 * Serves three routes, which send the number under different names. The first name that is present
 * wins, and a 0 is refused. A negative number passes, since a count can be lowered as well as
 * raised.
 */
const changeCount = answer<
  (params: Parameters<typeof Purchase.requestOrderRightsChangeFreeCount>[1]) => Promise<void>
>((school, { rights_id, lesson_count, days, yuan, note }, caller) => {
  const count = lesson_count ?? days ?? yuan;
  if (!count) throw new Refusal('请输入数量');
  const purchase = openPurchase(school, caller, rights_id);
  // On a card for a time, the days of a bought purchase can be changed, too. On other cards only a
  // purchase whose source_type is 'free' passes, so a count that was paid for stays as it is.
  const isFixed = !isForTime(purchase.card) && purchase.source_type !== 'free';
  if (isFixed) throw new Refusal('只能增减赠送的数量');
  adjust(purchase, count, actOf(caller.staff, note));
});

/**
 * Only the first route is outside `arranged`; the others all go through it. The setting is kept as
 * a negative: while no_card_before_class is unset, a card has to be bound before class, and
 * temporary students are added by their card. The two leave routes share changeLeaves, and
 * cancelling is the call without a count.
 */
export const cardChangeRoutes: Routes = {
  'GET /orgs/bind_card_before_class': answer<typeof Card.getBindCardBeforeClass>(
    (_school, _, { org }) => ({
      bind_card_before_class: !org.no_card_before_class,
      add_temp_student_by: org.no_card_before_class ? 'student' : 'student_card',
    }),
  ),

  ...arranged({
    'POST /student_cards/change_property.json': answer<
      typeof Card.requestStudentCardsChangeProperty
    >((school, { student_card_id, ...change }, { org, staff }) => {
      const card = cardOf(school, org, student_card_id);
      // renew_notify is tested by its presence, because false is a value to store, too; it is kept
      // inverted as `unreminded`. If it is there, `terminated` is not looked at. Otherwise a
      // `terminated` that equals the present state is refused, so a repeated request doesn't close
      // a card twice.
      if ('renew_notify' in change) card.unreminded = !change.renew_notify;
      else if (change.terminated === (card.status === 'terminated'))
        throw new Refusal('课卡状态已变化，请刷新后重试');
      else if (change.terminated) closeCard(school, card, actOf(staff));
      else reopenCard(school, card, actOf(staff));
    }),
    'POST /student_cards/unbind_stream.json': answer<typeof Card.requestStudentCardUnbindClass>(
      (school, { stream_id }, { org }) => {
        if (!org.no_card_before_class) throw new Refusal('机构要求学员关联课卡后上课');
        const member = memberOf(school, org, stream_id);
        // A member without a card has no places to check. With a card, one used place of this very
        // member is enough to refuse, while lessons that the card paid for in other classes don't
        // matter.
        const places = member.card ? usesByPlace(school, org, member.card).places : [];
        if (places.some((one) => one.member === member && one.used)) {
          throw new Refusal('班级已从此课卡扣课，不能取消关联');
        }
        // Called without a card, which takes the present one off the member.
        bindCard(school, member);
      },
    ),

    'GET /order_rights/pre_move_out': answer<typeof Moving.getOrderRightsPreMoveOut>(
      (school, { student_card_id }, { org }) => {
        const purchases = purchasesOf(cardOf(school, org, student_card_id));
        // Purchases without an order are dropped here. If no order is in arrears, the answer is
        // the id 0.
        const orders = purchases.flatMap(({ order }) => order ?? []);
        return { in_arrear_order_id: orders.find(inArrear)?.id ?? 0 };
      },
    ),
    'GET /order_rights/move_out_list': answer<typeof Moving.getOrderRightsMoveOutList>(
      (school, { student_card_id }, { org }) => ({
        order_rights: purchasesOf(cardOf(school, org, student_card_id))
          .filter((one) => leftOf(one) > 0)
          .map((one) => ({
            id: one.id,
            origin_card_type_name: one.order?.moved_in[0]?.purchase?.card.card_type.name,
            can_move_out_count: leftOf(one),
            can_move_out_amount: tuitionOf(one),
            unit_price: unitPrice(one),
            free_count: giftOf(one),
          })),
      }),
    ),
    'POST /order_rights/v2/move_out.json': answer<typeof Moving.requestStudentCardMoveOutInfo>(
      (school, { student_id, move_out_info, move_in_count, note, ...to }, { org, staff }) => {
        // The checks come first and moveInto after them, so a refusal stops the request before
        // anything is moved.
        const { giver, parts } = partsOf(school, org, move_out_info);
        const student = find(school, org, 'students', student_id);
        const card = to.student_card_id ? cardOf(school, org, to.student_card_id) : undefined;
        // A receiving card brings its own type, so a card_type_id sent along with it has no
        // effect. Without a receiving card, the type decides what new card is opened.
        const card_type = card?.card_type ?? typeToSell(school, org, to.card_type_id ?? 0);
        const expire_date = lastDayAt(to.expire_date);
        // Written as a negation so that NaN and a missing number are refused along with 0 and
        // less.
        if (!(move_in_count > 0)) throw new Refusal('请输入转入数量');
        // The receiving card has to be open and belong to the student named in the request, who
        // may be another one than the giver's.
        if (card && (card.student !== student || isClosed(card)))
          throw new Refusal('不能转入此课卡');
        // Everything of one type is on one card: a new one would be the giver again.
        const isNewGiver = !card && student === giver.student && card_type === giver.card_type;
        if (card === giver || isNewGiver) throw new Refusal('不能转入原课卡');
        if (card_type.category !== giver.card_type.category) throw new Refusal('只能转入同类课卡');
        checkEnd(giver, expire_date);

        const origin_amount = amountOf(parts);
        // The gift is part of what arrives, not on top of it: 12 moved in with a gift of 2 become
        // a count of 10 and a free_count of 2.
        const gift = giftAmong(parts, move_in_count);
        const item: CardItem = {
          card_type,
          card,
          count: move_in_count - gift,
          free_count: gift,
          origin_amount,
          start_date: today(),
          expire_date,
        };
        // One act serves both the move and the closing, so the two carry the same staff member and
        // note.
        const act = actOf(staff, note);
        moveInto(school, { org_id: org.id, student }, { cards: [item] }, parts, act);
        // This has to come after moveInto, when the parts have left the giver. partsOf has already
        // refused the request if something would stay on the card.
        if (move_out_info.terminated_card) closeCard(school, giver, act);
      },
    ),
    'POST /order_rights/free.json': answer<typeof Moving.requestStudentCardFee>(
      (school, { student_card_id, free_count, expire_date, notify, note }, { org, staff }) => {
        const card = cardOf(school, org, student_card_id);
        if (isClosed(card)) throw new Refusal('课卡已终止');
        give(
          school,
          card,
          { count: free_count, expire_date: lastDayAt(expire_date) },
          actOf(staff, note),
        );
        const gift = `「${card.card_type.name}」获赠${countText(card, free_count)}`;
        // Parents are told after `give`, so if that refuses, no message goes out.
        if (notify) tellParents(school, card.student, `${card.student.name}的${gift}。`);
      },
    ),

    'POST /order_rights/class_hour/change_expire_date.json': changeExpireDate,
    'POST /order_rights/fee/change_expire_date.json': changeExpireDate,
    'POST /order_rights/duration/change_start_date.json': answer<
      typeof Purchase.requestOrderRightsDurationChangeStartDate
    >((school, { rights_id, start_date, note }, caller) =>
      changeStart(
        school,
        openPurchase(school, caller, rights_id),
        start_date,
        actOf(caller.staff, note),
      ),
    ),
    'POST /order_rights/class_hour/change_lesson_count.json': changeCount,
    'POST /order_rights/duration/change_days.json': changeCount,
    'POST /order_rights/fee/change_yuan.json': changeCount,
    'POST /order_rights/free_ask_for_leave_count/update.json': answer<
      typeof Purchase.requestOrderRightsChangeAskForLeave
    >((school, { order_rights_id: id, free_ask_for_leave_count }, caller) =>
      changeLeaves(openPurchase(school, caller, id), actOf(caller.staff), free_ask_for_leave_count),
    ),
    'POST /order_rights/free_ask_for_leave_count/cancel.json': answer<
      typeof Purchase.requestOrderRightsCancelAskForLeave
    >((school, { order_rights_id }, caller) =>
      changeLeaves(openPurchase(school, caller, order_rights_id), actOf(caller.staff)),
    ),
  }),
};
