/*
 * Keeps the bookings of courts and the record of who came in on them. A booking is found by its
 * passcode, refused if its deduction or order was cancelled, and gets an entry each time the code
 * is used at the door. The deduction and order are linked as objects, and nothing is written to
 * the booking when they are cancelled: stands works that out on each call. sampleCourts fills the
 * list that the routes then read and add to.
 */
import { orderBy } from 'es-toolkit';
import type * as Api from '../../src/attendance/CourtEntryApi';
import type { CourtBooking } from '../../src/attendance/CourtEntryApi';
import type { CourtEntryRecord } from '../../src/attendance/SignDetail';
import type { BookingInfos } from '../../src/cards/StudentCardApi/consumes';
import { actOf } from '../books/act';
import type { Act, Deduction, OrderRecord } from '../books/Books';
import { heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { timeOf } from '../sample/dates';

/**
 * Adds the list to School from here, so that the type sits with the code that uses it. Only the
 * type is declared: the array itself has to exist before sampleCourts pushes to it.
 */
declare module '../School' {
  interface School {
    courtBookings: CourtBookingRecord[];
  }
}

/** A booked court, and whoever came to it. Either a card has paid it, or somebody from outside. */
interface CourtBookingRecord {
  id: number;
  org_id: number;
  /** What opens the door: 8 digits. */
  passcode: string;
  /**
   * Must be the very object in school.deductions, as stands and entriesFor compare by identity.
   * Once it is gone from that list, the booking counts as cancelled.
   */
  deduction?: Deduction;
  guest?: CourtBooking['guest'];
  /** Somebody from outside pays it by an order of its own. */
  order?: OrderRecord;
  booking: BookingInfos;
  /**
   * Kept in the order in which they were added; the routes sort by time where that matters.
   */
  entries: (Act & Pick<CourtEntryRecord, 'way' | 'record_type'>)[];
}

/** Taking the deduction back has cancelled the booking. */
const stands = (school: School, { deduction, order }: CourtBookingRecord) =>
  !order?.cancelled && (!deduction || school.deductions.includes(deduction));

/**
 * Looks only at the org itself, not at others under the same headquarters, so a code opens nothing
 * at another campus.
 */
function bookingOf(school: School, org: Org, passcode: string) {
  const found = school.courtBookings.find(
    (one) => one.org_id === org.id && one.passcode === passcode,
  );
  if (!found) throw new Refusal('入场码无效');
  // A cancelled booking keeps its record, so its code is still found and gets a reason of its own
  // instead of being called invalid.
  if (!stands(school, found)) throw new Refusal('此订场已取消');
  return found;
}

const rowOf = ({ deduction, guest, booking }: CourtBookingRecord): CourtBooking => {
  // Undefined for somebody from outside; the row then has guest instead.
  const student = deduction?.card.student;
  return {
    student: student && { id: student.id, name: student.name },
    guest,
    court_order_items_info: booking,
  };
};

/**
 * An entry without staff, such as one by access, has no op_staff_name.
 */
const entryRow = ({ way, record_type, time, by }: CourtBookingRecord['entries'][number]) => ({
  way,
  record_type,
  op_staff_name: by?.name,
  create_time: time,
});

/** Who came to a court that a card has paid, and when. */
export const entriesFor = ({ courtBookings }: School, deduction: Deduction) =>
  courtBookings.find((one) => one.deduction === deduction)?.entries.map(entryRow);

/** The same for a court that an order has paid. */
export const bookingFor = ({ courtBookings }: School, order: OrderRecord) =>
  courtBookings.find((one) => one.order === order);

/** What customers could hold up at the door, the newest first. */
export const entryCodes = (school: School, org_id: number) =>
  school.courtBookings
    .filter((one) => one.org_id === org_id && stands(school, one))
    .map(({ guest, deduction, booking, passcode }) => ({
      name: `${guest?.name ?? deduction?.card.student.name}，${booking.item_descs.join('、')}`,
      value: `booking_code://${passcode}`,
    }))
    .toReversed();

export const courtRoutes: Routes = {
  'GET /student_orders/booking_info': answer<typeof Api.getBookingInfo>(
    (school, { passcode }, { org }) => {
      const booking = bookingOf(school, org, passcode);
      // Entries made by the route below have no record_type, so whatever isn't 'out' counts as
      // coming in. One 'in' and one 'out' make a count of 1.
      const cameIn = booking.entries.filter((one) => one.record_type !== 'out');
      return {
        ...rowOf(booking),
        court_entry_records_count: cameIn.length,
        student_order_id: booking.order?.id,
      };
    },
  ),
  'GET /courts/entry_records': answer<typeof Api.getCourtsRecord>(
    (school, { next_cursor, cpp }, { org }) => {
      // The entries of all bookings go into one list, each with its booking, since they are sorted
      // by time across bookings. Cancelled ones are included: what happened at the door stays on
      // record.
      const all = school.courtBookings
        .filter(heldBy(school, org))
        .flatMap((one) => one.entries.map((entry) => ({ one, entry })));
      // The cursor is the number of entries already sent, as text. Of 25 entries with a cpp of 10,
      // the calls begin at 0, 10 and 20; then end is 30, and no further number is given.
      const begin = Number(next_cursor ?? 0);
      const end = begin + cpp;
      return {
        court_entry_records: orderBy(all, [({ entry }) => entry.time], ['desc'])
          .slice(begin, end)
          .map(({ one, entry }) => ({ ...rowOf(one), record: entryRow(entry) })),
        next_cursor: end < all.length ? String(end) : '',
      };
    },
  ),
  'POST /student_orders/entry_court.json': answer<typeof Api.requestEntryCourt>(
    (school, { passcode, way }, { org, staff }) => {
      // Looks the code up again, so a booking cancelled since the page was opened is refused here
      // as well. Coming twice adds two entries.
      bookingOf(school, org, passcode).entries.push({ ...actOf(staff), way });
    },
  ),
};

const court = (item_desc: string) => ({ venue_name: '羽毛球馆', item_descs: [item_desc] });

/** The courts that cards have paid, and those of somebody from outside. */
export function sampleCourts(school: School, { id: org_id }: Org) {
  // The id is taken at the moment of the push, so each booking gets the next one.
  const add = (booking: Omit<CourtBookingRecord, 'id' | 'org_id'>) =>
    school.courtBookings.push({ id: nextId(school, 'courtBookings'), org_id, ...booking });

  // Needs the sample deductions to be there already; those that come later get no booking of a
  // court.
  const paid = school.deductions.filter(({ card }) => card.org_id === org_id);
  for (const deduction of paid) {
    const { id, time, booking } = deduction;
    if (!booking) continue;
    // Ten hours after the deduction's time, in seconds; the way out follows an hour later.
    const evening = time + 10 * 3600;
    // Adding the id gives each deduction a code of its own: id 7 makes 38250147.
    add({
      passcode: String(38250140 + id),
      deduction,
      booking,
      entries: [
        { time: evening, way: 'access', record_type: 'in' },
        { time: evening + 3600, way: 'access', record_type: 'out' },
      ],
    });
  }
  const guest = { id: 1, name: '王珊', mobile: '13900000021' };
  const by = school.staff.find((one) => one.org_id === org_id);
  // Has no record_type, just like an entry made by the route, and so counts as coming in.
  const yesterday = { time: timeOf(-1, '18:54'), by, way: 'qrcode' as const };
  add({ passcode: '50731186', guest, booking: court('2号场 19:00-20:00'), entries: [yesterday] });
  // Nobody has come to this one yet, so the count starts from 0. The code is text, or its leading
  // 0 would be lost.
  add({ passcode: '04826153', guest, booking: court('1号场 20:00-21:00'), entries: [] });
}
