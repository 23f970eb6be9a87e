import { get, LOADING, type Loading, post } from '../app/api';
import type { BookingInfos } from '../cards/StudentCardApi/consumes';
import type { Cursor } from '../common/list/usePagedList';
import type { CourtEntryRecord } from './SignDetail';

/** What was booked, and by whom: a student of the org or somebody else. */
export interface CourtBooking {
  student?: { id: number; name?: string };
  guest?: { id: number; name?: string; mobile?: string };
  court_order_items_info?: Partial<BookingInfos>;
}
export interface CourtBookingInfo extends CourtBooking {
  /** How often somebody has come in with it. */
  court_entry_records_count?: number;
  student_order_id?: number;
}
export interface CourtEntry extends CourtBooking {
  record: CourtEntryRecord;
}

/** By the code that the customer shows. */
export const getBookingInfo = (params: { passcode: string }) =>
  get<CourtBookingInfo>('/student_orders/booking_info', params, LOADING);

export const getCourtsRecord = (params: Cursor, loading?: Loading) =>
  get<{ court_entry_records?: CourtEntry[]; next_cursor?: string }>(
    '/courts/entry_records',
    params,
    loading,
  );

export const requestEntryCourt = (params: {
  passcode: string;
  /** How the code was read. */
  way: 'qrcode' | 'manual';
  student_order_id?: number;
}) => post('/student_orders/entry_court.json', params, LOADING);

declare module '../app/events' {
  interface AppEvents {
    /** Somebody came in by a code that was typed. */
    refresh_court_entry_record_list: undefined;
  }
}
