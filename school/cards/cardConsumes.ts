/*
 * Builds the lists of what was taken from a card: signed lessons, plain deductions, bookings, and
 * the free leaves of a purchase. A route finds the card or purchase that the caller may see, gets
 * its uses, and turns them into rows. Lists of one kind are reversed to have the newest first and
 * paged before their rows are built, so the lookups for makeups and names run for one page only.
 * consume_list mixes three kinds, so it has to build and sort all its rows before it can page
 * them.
 */
import { orderBy } from 'es-toolkit';
import type { CardSignRecord } from '../../src/cards/CardSignRecord';
import type * as Api from '../../src/cards/StudentCardApi/consumes';
import type { CardConsumeItem } from '../../src/cards/StudentCardApi/consumes';
import { leavesUsed } from '../books/leaves';
import { timeText } from '../common/clock';
import { page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, type Caller, type Routes } from '../common/routes';
import { cardToSee, purchaseToSee } from '../common/see';
import { classNameFrom } from '../lessons/lessonRows';
import { signLog } from '../org/logs';
import type { CardRecord, LessonRecord, Org, School } from '../School';
import { makeupOf, placeOf } from '../timetable/lessons';
import { type Presence, reasonOf } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';
import { bookingsOf, deductionsOf, type Use, usesByPlace, usesOf } from './cardUses';

/**
 * A presence that isn't listed gives no temp_desc. A 'shift' is left out because signRecord tells
 * it in temp_shift_desc instead.
 */
const TEMPS: Partial<Record<Presence, string>> = {
  temp: '临时上课',
  trial: '试听',
  makeup: '补课',
};

/** A student's sign in a lesson, as the lists of a card tell it. */
export function signRecord(school: School, { lesson, entry, count }: Use): CardSignRecord {
  // The card is that of the entry and can be missing; use_type is undefined then.
  const { student, card } = entry;
  const makeup = makeupOf(school, lesson, student);
  // The sign in the makeup lesson is on another entry than the one at hand, so the student's place
  // there is looked up as well. Without a place there, the makeup counts as not signed.
  const there = makeup && placeOf(makeup.lesson, student);
  const reason = reasonOf(school, lesson, entry);
  return {
    student_id: student.id,
    lesson: {
      id: lesson.id,
      topic: lesson.topic,
      lesson_no: lesson.lesson_no,
      start_time_str: timeText(lesson.start_time),
      end_time_str: timeText(lesson.end_time),
    },
    signed: entry.signed,
    makeup: makeup && { signed: !!there?.signed },
    tag: entry.tag,
    use_type: card?.card_type.category,
    used_count: count,
    makeup_used_count: makeup && usedCount(makeup.lesson, there),
    temp_desc: TEMPS[reason],
    temp_shift_desc: reason === 'shift' ? '临时调课' : '',
    handwrite_image_uri: entry.handwrite_image_uri,
    note: entry.sign_note,
  };
}

/**
 * A row of consume_list. Its use_type comes from the card whose list it is, whereas signRecord
 * takes it from the entry. The makeup is an empty object, so it tells only that there is one; what
 * it used is in makeup_used_count.
 */
function consumeItem(school: School, org: Org, card: CardRecord, { lesson, entry, count }: Use) {
  const makeup = makeupOf(school, lesson, entry.student);
  const item: CardConsumeItem = {
    sign: {
      lesson_id: lesson.id,
      student_id: entry.student.id,
      use_type: card.card_type.category,
      used_count: count,
      makeup_used_count: makeup && usedCount(makeup.lesson, placeOf(makeup.lesson, entry.student)),
    },
    lesson: {
      lesson_name: classNameFrom(school, org, lesson.class),
      lesson_time: timeText(lesson.start_time),
    },
    signed: entry.signed,
    tag: entry.tag,
    makeup: makeup && {},
  };
  return item;
}

type Asked = Parameters<typeof Api.getAppointmentConsumes>[0];

/** The lessons of a class that somebody booked, or visited for once; the newest first. */
function visits(
  school: School,
  caller: Caller,
  { student_card_id, class_id, ...paging }: Asked,
  isBooked: boolean,
) {
  const card = cardToSee(school, caller, student_card_id);
  // The flag picks one part of the visits to this class: true gives the booked ones, false those
  // for once.
  const own = usesByPlace(school, caller.org, card).visits.filter(
    (use) => use.lesson.class.id === class_id && use.isBooked === isBooked,
  );
  // Reversing comes before paging, or the first page would show the oldest lessons. It works in
  // place, but on the array that filter has just made.
  return { signs: page(own.reverse(), paging).map((use) => signRecord(school, use)) };
}

export const cardConsumeRoutes: Routes = {
  'GET /order_rights/free_ask_for_leave_count/used_detail': answer<
    typeof Api.getUseDetailLeaveRecord
  >((school, { order_rights_id, ...paging }, caller) => {
    const purchase = purchaseToSee(school, caller, order_rights_id);
    const { student } = purchase.card;
    // Lessons in which the student has no place, or which can't be seen from the caller's org, are
    // dropped before paging, so they leave no gaps in a page. A free leave is listed with a count
    // of 0.
    const uses = leavesUsed(purchase).flatMap((lesson): Use[] => {
      const entry = placeOf(lesson, student);
      return entry && isSeen(caller.org, { lesson, student }) ? [{ lesson, entry, count: 0 }] : [];
    });
    return { signs: page(uses.reverse(), paging).map((use) => signRecord(school, use)) };
  }),
  'GET /student_cards/appointment_consumes': answer<typeof Api.getAppointmentConsumes>(
    (school, asked, caller) => visits(school, caller, asked, true),
  ),
  'GET /student_cards/temp_student_consumes': answer<typeof Api.getTempClassConsumes>(
    (school, asked, caller) => visits(school, caller, asked, false),
  ),
  'GET /student_cards/consume_list': answer<typeof Api.getStudentCardConsumes>(
    (school, { student_card_id, time_by, ...paging }, caller) => {
      const { org } = caller;
      const card = cardToSee(school, caller, student_card_id);
      // The first entry of the sign log gives the time of the change. Without a log the lesson's
      // start stands in, so that the row can still be sorted by update_time.
      const changedAt = (lesson: LessonRecord) =>
        signLog(school, lesson, card.student)[0]?.create_time ?? lesson.start_time;
      // Each of the three kinds carries the same two times beside its item. They serve the sorting
      // below and are left out of the answer.
      const signs = usesOf(school, org, card).map((use) => ({
        consume_time: use.lesson.start_time,
        update_time: changedAt(use.lesson),
        item: consumeItem(school, org, card, use),
      }));
      const deductions = deductionsOf(school, org, card).map(({ id, note = '', time, ...one }) => ({
        consume_time: time,
        update_time: one.changed,
        item: {
          simple_consume: { id, reason: note, consume_time: time, used_count: one.count },
        } as CardConsumeItem,
      }));
      const bookings = bookingsOf(school, org, card).map(({ id, time, booking, ...one }) => ({
        consume_time: time,
        update_time: one.changed,
        item: {
          booking_consume: { id, create_time: time, used_count: one.count },
          booking_infos: booking,
        },
      }));
      // time_by names the key to sort by, consume_time or update_time. A page of 20 can take its
      // rows from any of the three lists, so they are merged first. The sort is stable: at equal
      // times signs come before deductions, and deductions before bookings.
      const rows = orderBy([...signs, ...deductions, ...bookings], [time_by], ['desc']);
      return { list: page(rows, paging).map(({ item }) => item) };
    },
  ),
  'GET /student_cards/simple_consumes': answer<typeof Api.getSimpleConsumes>(
    (school, { student_card_id, ...paging }, caller) => {
      const card = cardToSee(school, caller, student_card_id);
      // Rows here carry the use_type of the card, which the simple_consume of consume_list leaves
      // out.
      const newest = deductionsOf(school, caller.org, card).reverse();
      return {
        list: page(newest, paging).map(({ id, note = '', time, count }) => ({
          id,
          reason: note,
          consume_time: time,
          use_type: card.card_type.category,
          used_count: count,
        })),
      };
    },
  ),
  'GET /student_cards/booking_consumes': answer<typeof Api.getBookingConsumes>(
    (school, { student_card_id, ...paging }, caller) => {
      const card = cardToSee(school, caller, student_card_id);
      // As with the plain deductions, the newest come first and use_type is added, which
      // consume_list doesn't give for bookings.
      const newest = bookingsOf(school, caller.org, card).reverse();
      return {
        list: page(newest, paging).map(({ id, time, count, booking }) => ({
          booking_infos: booking,
          booking_consume: {
            id,
            create_time: time,
            use_type: card.card_type.category,
            used_count: count,
          },
        })),
      };
    },
  ),
};
