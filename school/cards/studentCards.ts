/*
 * Builds what is shown of a student's card and of the purchases in it, and answers the two detail
 * requests. Each route finds its record through the caller and then derives the figures from
 * booked entries, so nothing here changes a card. Entries that take something off count below
 * zero, and their sign is turned before they are shown. Cards for a time go their own way where
 * use is listed, because their entries are for days and not for lessons. What a caller may do, and
 * whether they see money, is settled in the routes.
 */
import { groupBy, sumBy } from 'es-toolkit';
import type { StudentCard } from '../../src/cards/StudentCard';
import type * as Card from '../../src/cards/StudentCardApi/card';
import type {
  CardClassConsume,
  PurchaseRow,
  StudentCardDetailInfo,
} from '../../src/cards/StudentCardApi/card';
import type * as Purchases from '../../src/cards/StudentCardApi/purchase';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type { CardEntry, Purchase, Reason } from '../books/Books';
import {
  DAY_PATTERN,
  endOf,
  entriesOf,
  isForTime,
  left,
  leftOf,
  purchasesOf,
  startOf,
  tuitionOf,
} from '../books/card';
import { countText, endText, isClosed, restText, statusOf } from '../books/cards';
import { leavesUsed } from '../books/leaves';
import { isRefundable } from '../books/refund';
import { awaitsRenewal } from '../books/renewal';
import { amountOf, countOf, exact } from '../books/sums';
import { now, today } from '../common/clock';
import { arranges, campusFrom } from '../common/family';
import { arrangesAt } from '../common/find';
import { isSeen } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import { cardToSee, isToChange, purchaseToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import { classNameFrom } from '../lessons/lessonRows';
import type { CardRecord, Org, School } from '../School';
import { takesPlace } from '../timetable/figures';
import { entriesOf as entriesAt } from '../timetable/members';
import { hasLeft, pauseOf } from '../timetable/roll';
import type { ClassMember } from '../timetable/Timetable';
import { bookingsOf, deductionsOf, totalOf, usesByPlace, usesOf } from './cardUses';

/** What was still there when the card was closed, and stays with the school. */
function droppedText(card: CardRecord, entries: CardEntry[]) {
  // Entries from closing are negative, so one of -5 is shown as 5. Without any the text is empty,
  // and callers go on to their next note with ||.
  const count = 0 - countOf(entries.filter(({ type }) => type === 'terminated'));
  return count ? `终止时作废${countText(card, count)}` : '';
}

/**
 * The summary of a card that other answers build on: the class routes spread it and add whether
 * the card can be bound. What was dropped at closing takes precedence over the end text in the
 * note.
 */
export const studentCard = (school: School, card: CardRecord): StudentCard => {
  const { id, student, card_type } = card;
  return {
    id,
    status: statusOf(card),
    card_type,
    card_remain: restText(card),
    card_remain_note: droppedText(card, card.entries) || endText(card),
    student: { ...namedOf(student), pause: !!pauseOf(school, student) },
    remain_count: left(card),
    renew_notify: awaitsRenewal(school, card),
  };
};

const SOURCES = { student_order_item: '购买', free: '赠送', move_in: '转入', import: '导入' };
/**
 * The reasons that make up the size of a purchase. An adjustment belongs to it, so 48 bought and
 * an adjustment of -2 show as 46, in the source text and in the total.
 */
const BOUGHT: Reason['type'][] = ['buy', 'free', 'adjust'];
/**
 * Refunds, moves, expiry and closing are not use and stay out of this list. 'used_before' is in
 * it, so used_count already includes what used_lesson_count gives separately.
 */
const USED: Reason['type'][] = ['sign', 'simple_consume', 'amortization', 'used_before'];

/** How much of a purchase came or went for some reasons. */
const came = (purchase: Purchase, ...types: Reason['type'][]) =>
  countOf(entriesOf(purchase, ...types));
/**
 * Turns what was taken off into a positive figure: sign entries of -1 and -2 give 3. Subtracting
 * from 0 keeps an empty sum at 0, where a plain minus would make it -0.
 */
const went = (purchase: Purchase, ...types: Reason['type'][]) => 0 - came(purchase, ...types);

/** "购买48课时", or whose card it came from. */
export function sourceText(purchase: Purchase) {
  // Only the first item moved in is asked for its giver. Without an order, or without such an
  // item, the text is made from the source type and the size.
  const giver = purchase.order?.moved_in[0]?.purchase?.card;
  if (giver) return `转入，${giver.student.name}的${giver.card_type.name}`;
  return SOURCES[purchase.source_type] + countText(purchase.card, came(purchase, ...BOUGHT));
}

export const remainText = (purchase: Purchase) =>
  `剩余${countText(purchase.card, leftOf(purchase))}`;

/**
 * An empty purchase is finished even if its start is still to come, because what is left is
 * checked before the start.
 */
function purchaseRow(purchase: Purchase): PurchaseRow {
  const { id, card } = purchase;
  const end = endOf(purchase);
  // Only a card for a time can be waiting. A purchase that starts today is already in progress,
  // and one without a start does not wait. The days are compared as text, so both sides need the
  // same year-first form.
  const isWaiting = isForTime(card) && (startOf(purchase) ?? '') > today();
  return {
    id,
    status: !leftOf(purchase) ? 'finished' : isWaiting ? 'not_start' : 'in_progress',
    remain_desc: remainText(purchase),
    expire_desc: droppedText(card, entriesOf(purchase)) || (end && `有效期至${end}`),
    new_order_rights_desc: sourceText(purchase),
    total_count: came(purchase, ...BOUGHT),
    used_count: went(purchase, ...USED),
    used_lesson_count: went(purchase, 'used_before'),
    move_out_count: went(purchase, 'move_out'),
    rights_refund_count: went(purchase, 'refund'),
  };
}

/** How many lessons of a class a student has been to, or when it begins. */
export function progressText(school: School, member: ClassMember) {
  // Lessons that don't take place are left out first, so they neither set the start nor count as
  // visited.
  const entries = entriesAt(school, member).filter(({ lesson }) => takesPlace(school, lesson));
  if (!entries.length) return '';
  // The first entry stands for the beginning of the class, which relies on the entries coming in
  // order of time.
  const [{ lesson: first }] = entries;
  // The start day is shown until the first lesson has ended, so also while it is running. After
  // that the signed lessons count: 10 entries with 7 signed give 7, and none signed gives 0.
  if (first.end_time > now()) return `${formatTime(first.start_time, 'MM月DD日')}开课`;
  return `已上${entries.filter(({ entry }) => entry.signed).length}节`;
}

/** What was taken off for each class that the card is bound to, and for lessons visited beside. */
function consumeByClass(school: School, card: CardRecord, org: Org): CardClassConsume[] {
  const { places, visits } = usesByPlace(school, org, card);
  // Places that the org may not see are dropped only after usesByPlace has given them their uses.
  // Filtered earlier, those uses would turn up as visits.
  const known = places.filter(({ member }) => isSeen(org, member));
  const bound = known.map(({ member, used }): CardClassConsume => {
    // The row carries the id of the membership, not of the class. Every class type other than
    // '1v1' is reported as 'normal'.
    const { name, type, closed } = member.class;
    return {
      consume_type: 'class',
      id: member.id,
      current_class: { name, type: type === '1v1' ? type : 'normal', closed },
      last_action_type: hasLeft(member) ? 'quit' : undefined,
      org_name: campusFrom(school, org, member.class),
      progress_desc: progressText(school, member),
      total_used_count: used,
    };
  });
  // The key joins the flag and the class id, as in "true 12", so booked lessons and other visits
  // in the same class become two rows.
  const groups = Map.groupBy(visits, ({ lesson, isBooked }) => `${isBooked} ${lesson.class.id}`);
  const guest = [...groups.values()].map((own): CardClassConsume => {
    // A group has at least one use, and all of its uses share flag and class, so the first can
    // speak for them.
    const [{ lesson, isBooked }] = own;
    return {
      consume_type: isBooked ? 'appointment' : 'temp',
      class: { id: lesson.class.id, name: classNameFrom(school, org, lesson.class) },
      total_used_count: totalOf(card, own),
    };
  });
  return [...bound, ...guest];
}

/** What an entry was used for. */
function useName(entry: CardEntry) {
  // Checking the type first is what gives entry.cause a class to read. As usedBy passes just three
  // types, the last label is left for deductions without a booking.
  if (entry.type === 'sign') return entry.cause.class.name;
  if (entry.type === 'used_before') return '之前已耗';
  return entry.type === 'simple_consume' && entry.cause.booking ? '场地预定' : '自由扣课';
}

/** What a purchase was used for. A card for a time counts lessons, of the days that it lost. */
function usedBy(school: School, org: Org, purchase: Purchase) {
  const { card } = purchase;
  if (!isForTime(card)) {
    const { student } = card;
    // An entry that isn't for a lesson hands isSeen false in place of one, and the student is
    // passed each time.
    const entries = entriesOf(purchase, 'sign', 'simple_consume', 'used_before').filter(
      ({ type, cause }) => isSeen(org, { student, lesson: type === 'sign' && cause }),
    );
    // A signed lesson is listed at its start, anything else at the time of its entry. An entry of
    // -2 counts as 2.
    return entries.map((entry) => ({
      name: useName(entry),
      time: entry.type === 'sign' ? entry.cause.start_time : entry.time,
      count: 0 - entry.count,
    }));
  }
  const dayOf = (time: number) => formatTime(time, DAY_PATTERN);
  // The days that this purchase lost, matched with lessons by the same day pattern. If it lost 3
  // and 4 March, a lesson on 4 March is listed here and one on 9 March is not, though the same
  // card paid for both.
  const days = new Set(entriesOf(purchase, 'amortization').map(({ time }) => dayOf(time)));
  return usesOf(school, org, card)
    .filter(({ lesson }) => days.has(dayOf(lesson.start_time)))
    .map(({ lesson }) => ({ name: lesson.class.name, time: lesson.start_time, count: 1 }));
}

/** What of a purchase nobody can use any more, and since when. */
function lapsed(purchase: Purchase) {
  const { card, expire_date } = purchase;
  const count = went(purchase, 'expire', 'terminated');
  // Both can apply: 3 expired and 2 dropped at closing give a total of 5 and two joined texts.
  // Parts that don't apply are 0 or empty and are filtered out.
  const texts = [
    went(purchase, 'expire') && `已于${expire_date}到期`,
    droppedText(card, entriesOf(purchase)),
  ];
  return count
    ? { total_used_count: count, expired_desc: texts.filter(Boolean).join('，') }
    : undefined;
}

/** The tuition that is left in a purchase, and what went back or to other cards. */
function moneyIn(purchase: Purchase) {
  // Counts decide whether a block is given at all; the amounts, negative in the entries too, are
  // only turned for display.
  const refunded = went(purchase, 'refund');
  const moved = went(purchase, 'move_out');
  return {
    refund_info: refunded
      ? {
          total_refund_count: refunded,
          total_refund_amount: 0 - amountOf(entriesOf(purchase, 'refund')),
        }
      : undefined,
    move_out_info: moved
      ? {
          total_move_out_count: moved,
          total_move_out_amount: 0 - amountOf(entriesOf(purchase, 'move_out')),
        }
      : undefined,
    remain_income_recognition_amount: tuitionOf(purchase),
  };
}

/** A count or an amount under the name that it has for the card's category. */
const byCategory = <Names extends string>(
  { card }: Purchase,
  names: Record<CardRecord['card_type']['category'], Names>,
  count: number,
) => ({ [names[card.card_type.category]]: count }) as Partial<Record<Names, number>>;

/**
 * Gives a single field, named for the category: 48 class hours left become remain_count 48, and 30
 * days become remain_days 30.
 */
export const remainByCategory = (purchase: Purchase) =>
  byCategory(
    purchase,
    { class_hour: 'remain_count', duration: 'remain_days', fee: 'remain_yuan' },
    leftOf(purchase),
  );

/** What can be done with a card. Teachers only look at it. */
function actionsOn(card: CardRecord): Pick<StudentCardDetailInfo, 'buttons' | 'more_menu'> {
  // Stands before the isClosed check, so a terminated card keeps its way back whatever isClosed
  // says of it.
  if (card.status === 'terminated') return { buttons: ['more'], more_menu: ['cancel_terminate'] };
  if (isClosed(card)) return { buttons: [], more_menu: [] }; // until the refund is taken back
  // A refund is offered as soon as one of the purchases can be refunded; the other purchases don't
  // matter.
  return {
    buttons: ['move_out', 'free', 'more'],
    more_menu: [
      'renew_notify',
      ...(purchasesOf(card).some(isRefundable) ? (['refund_v2'] as const) : []),
      'change_card_type',
      ...(card.unreminded ? (['enable_renew_prompt'] as const) : []),
      'terminate',
    ],
  };
}

export const studentCardRoutes: Routes = {
  'GET /student_cards/v3/detail': answer<typeof Card.getStudentCardDetail>(
    (school, { student_card_id }, caller) => {
      const { org, staff } = caller;
      const card = cardToSee(school, caller, student_card_id);
      // Both are needed: the card can be changed from this org, and the caller is staff who
      // arranges. Otherwise the answer has no buttons and is read-only.
      const mayChange = isToChange(org, card) && arranges(staff);
      return {
        student_card: studentCard(school, card),
        ...(mayChange ? actionsOn(card) : { buttons: [], more_menu: [] }),
        read_only: !mayChange,
        order_rights: purchasesOf(card).map(purchaseRow),
        normal_class_consume: consumeByClass(school, card, org),
        simple_consume_count: exact(sumBy(deductionsOf(school, org, card), ({ count }) => count)),
        booking_consume_count: exact(sumBy(bookingsOf(school, org, card), ({ count }) => count)),
      };
    },
  ),
  'GET /order_rights/v2/detail': answer<typeof Purchases.requestStudentCardUsageDetail>(
    (school, { rights_id }, caller) => {
      const purchase = purchaseToSee(school, caller, rights_id);
      const { card, order, source_type, free_leaves } = purchase;
      const giver = order?.moved_in[0]?.purchase?.card;
      const uses = usedBy(school, caller.org, purchase);
      // Uses are put together by name, so all free deductions share one row, and so do all
      // bookings.
      const names = groupBy(uses, ({ name }) => name);
      // This decides on the order id and the money. Changing asks for more, so for a closed card
      // the tuition can still be shown while both change flags are false.
      const sells = arrangesAt(school, caller, card) && isSeen(caller.org, card);
      const mayChange = isToChange(caller.org, card) && !isClosed(card) && sells;
      // The first use gives start_used_date, so it depends on the order in which usedBy lists
      // them. The order id is held back if the order belongs to another org than the caller's.
      return {
        order_rights: {
          id: purchase.id,
          category: card.card_type.category,
          source_type,
          ...remainByCategory(purchase),
          ...byCategory(
            purchase,
            { class_hour: 'lesson_count', duration: 'days', fee: 'yuan' },
            came(purchase, ...BOUGHT),
          ),
          start_date: startOf(purchase),
          expire_date: endOf(purchase),
          start_used_date: uses[0]?.time,
          note: purchase.note,
          op_user: purchase.by && { name: purchase.by.name },
          create_time: purchase.time,
          student_order_id: sells && order?.org_id === caller.org.id ? order.id : undefined,
          move_from_student_name: giver?.student.name,
          move_from_card_type_name: giver?.card_type.name,
          free_ask_for_leave_count: free_leaves,
          used_free_ask_for_leave_count: leavesUsed(purchase).length,
        },
        student_card_free_allowed: mayChange,
        can_change_expired_date: mayChange,
        used_detail: {
          lesson_consume: uses.length
            ? {
                total_used_count: countOf(uses),
                used_classes: Object.entries(names).map(([name, own]) => ({
                  class: { name },
                  used_count: countOf(own),
                })),
              }
            : undefined,
          expired: lapsed(purchase),
        },
        ...(sells && moneyIn(purchase)),
        logs: purchase.changes.map(({ log, note, time, by }) => ({
          log: [by?.name, log, note].filter(Boolean).join(' '),
          create_time: time,
        })),
      };
    },
  ),
};
