/*
 * Serves deductions made without a roll call: free ones that staff take off a card, and bookings
 * that a card has paid. Both are kept in school.deductions and told apart by whether they have a
 * booking, so each route says which kind it expects. Changes first go through deductionOf, which
 * checks kind and right, and those to count, time or existence also through deductionToChange,
 * which refuses closed cards. The books are then changed by deduct, changeDeduction and
 * cancelDeduction, with an act that names the staff.
 */
import { countBy, groupBy, orderBy } from 'es-toolkit';
import type * as Api from '../../src/attendance/ConsumeApi';
import type { SignDetail } from '../../src/attendance/SignDetail';
import type { requestStudentCardsForSimpleConsume } from '../../src/students/StudentApi/cards';
import { actOf } from '../books/act';
import type { Deduction } from '../books/Books';
import { isForTime } from '../books/card';
import { countText, endsBefore, isClosed, lacks, remainOf } from '../books/cards';
import { cardOf } from '../books/find';
import { cancelDeduction, changeDeduction, deduct } from '../books/handling';
import { usedFor } from '../cards/cardUses';
import { studentCard } from '../cards/studentCards';
import { dayAt, today } from '../common/clock';
import { arranges, campusFrom } from '../common/family';
import { find, heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, type Caller, checkRight, offer, Refusal, type Routes } from '../common/routes';
import { deductionToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import { activitiesOf } from '../growth/activities';
import { deductionLog } from '../org/logs';
import type { CardRecord, School, Staff } from '../School';
import { entriesFor } from './courts';
import { countTyped } from './signs';

/** Teachers only correct themselves. */
const mayChange = ({ staff }: Caller, { by }: Deduction) => by === staff || arranges(staff);

/** A free deduction, or a booking that a card has paid. */
function deductionOf(school: School, caller: Caller, id: number, isBooking: boolean) {
  // The search is bound to the caller's org, and kind and right are checked before anything is
  // returned, so callers can change the result at once.
  const deduction = find(school, caller.org, 'deductions', id);
  // Reads as (!booking) === isBooking, which is true when the kind is the wrong one: a booking
  // asked for as a free deduction gives false === false and is refused.
  if (!deduction.booking === isBooking) throw new Refusal('记录不存在或已删除', 404);
  checkRight(mayChange(caller, deduction));
  return deduction;
}

/** Cards that are closed keep what they have told. */
function deductionToChange(school: School, caller: Caller, id: number, isBooking: boolean) {
  // Kind and right come first, so somebody who may not change the deduction doesn't learn that the
  // card is closed.
  const deduction = deductionOf(school, caller, id, isBooking);
  if (isClosed(deduction.card)) throw new Refusal('此学员课卡已终止，无法修改');
  return deduction;
}

/**
 * Looking is allowed more widely than changing: there is no checkRight here, and whoever may see
 * but not change the deduction gets read_only instead of a refusal.
 */
function detailOf(school: School, caller: Caller, id: number, isBooking: boolean): SignDetail {
  const deduction = deductionToSee(school, caller, id);
  if (!deduction.booking === isBooking) throw new Refusal('记录不存在或已删除', 404);
  const { card, note, time, booking } = deduction;
  const { student, card_type } = card;
  // What usedFor gives can be 0; then there is no text for the count.
  const count = usedFor(deduction);
  const consume = {
    id,
    student_id: student.id,
    title: booking ? '已预订' : '已扣课',
    use_type: card_type.category,
    used_count: count,
    used_count_desc: count ? countText(card, count) : '',
  };
  // Only one of booking_consume and simple_consume is filled. Both share the fields of consume,
  // but the text is called note on the one and reason on the other, and only a free deduction
  // tells its consume_time. Activities can be added to free deductions alone, and only at the
  // campus that holds the card.
  return {
    student: namedOf(student),
    org_name: campusFrom(school, caller.org, student),
    read_only: !mayChange(caller, deduction),
    latest_log: deductionLog(deduction)[0].log,
    ...(booking
      ? {
          booking_consume: { ...consume, note },
          booking_infos: booking,
          court_entry_records: entriesFor(school, deduction),
        }
      : { simple_consume: { ...consume, reason: note, consume_time: time } }),
    view_student_mobiles: heldBy(school, caller)(student),
    view_student_detail: heldBy(school, caller)(student),
    student_activities: activitiesOf(school, { deduction, student }, caller),
    can_add_student_activity: !booking && card.org_id === caller.org.id,
  };
}

const changeCount = (deduction: Deduction, typed: string, staff: Staff) => {
  // Refused before the typed text is even read, as cards for a period have no count to correct.
  if (isForTime(deduction.card)) throw new Refusal('时段卡不按次扣课');
  const count = countTyped(typed);
  // The log keeps the count as it was typed, not the number made of it.
  changeDeduction(deduction, { count }, actOf(staff, `修改扣课数为${typed}`));
};

/**
 * A note moves nothing on the card, so it is set directly, without changeDeduction. For the same
 * reason the routes get the deduction from deductionOf, and a note can still be changed after the
 * card was closed. The log may not exist yet, and gets its own entry here.
 */
function changeNote(deduction: Deduction, note: string, staff: Staff) {
  deduction.note = note;
  deduction.log = [...(deduction.log ?? []), actOf(staff, '修改备注')];
}

/**
 * The two kinds send the id under different names, so their routes can't share one type of params.
 */
type Simple<Change> = (params: { simple_consume_id: number } & Change) => Promise<void>;
type Booking<Change> = (params: { booking_consume_id: number } & Change) => Promise<void>;

/** The cards that have something to take off, today. */
const hasSome = (card: CardRecord) =>
  !isClosed(card) && !lacks(card, 0.01) && !endsBefore(card, today());

export const consumeRoutes: Routes = {
  'GET /signs/simple_consume_list/by_day': answer<typeof Api.getSignsSimpleConsumeListByDay>(
    (school, paging, { org }) => {
      // Bookings are left out, since they aren't free deductions.
      const all = school.deductions.filter(heldBy(school, org)).filter((one) => !one.booking);
      // Counted before paging, so total_count is right even if a page cuts a day in two: with 7
      // deductions on a day and 5 of them on this page, it says 7.
      const counts = countBy(all, ({ time }) => dayAt(time));
      // The id decides between deductions of the same moment, so that none changes its page from
      // one call to the next.
      const newest = page(orderBy(all, ['time', 'id'], ['desc', 'desc']), paging);
      const days = groupBy(newest, ({ time }) => dayAt(time));
      return {
        periods: Object.entries(days).map(([period_str, list]) => ({
          period_str,
          total_count: counts[period_str],
          list: list.map((one) => ({
            simple_consume: {
              id: one.id,
              use_type: one.card.card_type.category,
              used_count: usedFor(one),
              reason: one.note,
            },
            student: namedOf(one.card.student),
            student_card: { card_type: { name: one.card.card_type.name } },
          })),
        })),
      };
    },
  ),
  'GET /student_cards/for_simple_consume': offer<
    (params: { student_id: number }) => ReturnType<typeof requestStudentCardsForSimpleConsume>
  >((school, { student_id }, { org }) => ({
    list: school.cards
      .filter(heldBy(school, org))
      .filter((card) => card.student.id === student_id && hasSome(card))
      .map((card) => studentCard(school, card)),
  })),
  'POST /signs/simple.json': answer<typeof Api.signsSimple>(
    (school, { student_id, student_card_id, used_count, reason }, { org, staff }) => {
      // All checks come before deduct, the only step that changes anything, so a refusal leaves
      // the card as it was.
      const card = cardOf(school, org, student_card_id);
      const count = countTyped(used_count);
      // A card of another student is refused as if it didn't exist.
      if (card.student.id !== student_id) throw new Refusal('课卡不存在或已删除', 404);
      if (!reason) throw new Refusal('请输入扣课原因');
      // Stops a count of 0, which would otherwise pass the check of what the card has left.
      if (!count) throw new Refusal('请输入扣课数量');
      // hasSome covers closed and ended cards and those with less than 0.01 left; lacks then asks
      // about this very count. With 2 left, a count of 3 passes the first and fails the second.
      if (!hasSome(card) || lacks(card, count))
        throw new Refusal(`课卡${remainOf(card)}，不够扣除`);
      deduct(school, card, count, actOf(staff, reason));
    },
  ),

  'GET /sign/simple_consume/detail': answer<typeof Api.getSignSimpleConsumeDetail>(
    (school, { simple_consume_id: id }, caller) => detailOf(school, caller, id, false),
  ),
  'GET /sign/booking_consume/detail': answer<typeof Api.getSignBookingConsumeDetail>(
    (school, { booking_consume_id: id }, caller) => detailOf(school, caller, id, true),
  ),

  'POST /signs/simple_consume/change_use_count.json': answer<Simple<{ used_count: string }>>(
    (school, { simple_consume_id: id, used_count }, caller) =>
      changeCount(deductionToChange(school, caller, id, false), used_count, caller.staff),
  ),
  'POST /signs/booking_consume/change_use_count.json': answer<Booking<{ used_count: string }>>(
    (school, { booking_consume_id: id, used_count }, caller) =>
      changeCount(deductionToChange(school, caller, id, true), used_count, caller.staff),
  ),
  'POST /signs/simple_consume/change_note.json': answer<Simple<{ note: string }>>(
    (school, { simple_consume_id: id, note }, caller) =>
      changeNote(deductionOf(school, caller, id, false), note, caller.staff),
  ),
  'POST /signs/booking_consume/change_note.json': answer<Booking<{ note: string }>>(
    (school, { booking_consume_id: id, note }, caller) =>
      changeNote(deductionOf(school, caller, id, true), note, caller.staff),
  ),
  'POST /sign/simple_consume/change_time.json': answer<typeof Api.requestChangeSimpleConsumeTime>(
    (school, { simple_consume_id: id, consume_time: time }, caller) => {
      // Written as a negated comparison so that a missing time or NaN is refused too; time <= 0
      // would let both through.
      if (!(time > 0)) throw new Refusal('请选择扣课时间');
      const deduction = deductionToChange(school, caller, id, false);
      changeDeduction(deduction, { time }, actOf(caller.staff, '修改扣课时间'));
    },
  ),

  'POST /sign/simple/cancel.json': answer<typeof Api.requestCancelSimpleConsume>(
    (school, { simple_consume_id: id }, caller) =>
      cancelDeduction(school, deductionToChange(school, caller, id, false), actOf(caller.staff)),
  ),
  'POST /signs/booking_consume/cancel_booking.json': answer<typeof Api.requestCancelBookingConsume>(
    (school, { booking_consume_id: id }, caller) =>
      cancelDeduction(school, deductionToChange(school, caller, id, true), actOf(caller.staff)),
  ),
};
