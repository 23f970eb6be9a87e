/*
 * Answers what an order for a court has to show: the booking, its price and who has entered. Both
 * the reply and the route get the booking from `bookingFor` and cope with there being none.
 * Nothing is changed here.
 */
import type { CourtOrderItems } from '../../src/orders/StudentOrder';
import type * as Api from '../../src/orders/StudentOrderApi/detail';
import { bookingFor } from '../attendance/courts';
import type { OrderRecord } from '../books/Books';
import { canReprice } from '../books/change';
import { orderOf } from '../books/find';
import { itemIdOf } from '../books/order';
import { answer, type Routes } from '../common/routes';
import type { School } from '../School';

/** What an order tells of the court that it has paid. */
export function courtReply(school: School, order: OrderRecord): CourtOrderItems | undefined {
  const { other } = order;
  // Orders for anything else have no such part, and their reply goes without it.
  if (other?.type !== 'court') return;
  // Without a booking the name and the price still come from the order itself. The descriptions
  // and the guest are then left out, and the entries count as 0.
  const { booking, guest, entries = [] } = bookingFor(school, order) ?? {};
  return {
    items: [{ id: itemIdOf(order) }],
    venue_name: other.name,
    item_descs: booking?.item_descs,
    booking_count: booking?.item_descs.length,
    origin_total_amount: other.origin_amount,
    discount_type: other.discount?.type,
    discount_value: other.discount?.value,
    can_change_discount: canReprice(order),
    court_entry_records_count: entries.length,
    guest,
  };
}

export const courtOrderRoutes: Routes = {
  'GET /student_orders/court_entry_records': answer<typeof Api.studentOrderCourtEntryRecords>(
    (school, { student_order_id }, { org }) => {
      const booked = bookingFor(school, orderOf(school, org, student_order_id));
      // The entries are numbered by their place in the list, the first one being 1. Such an id
      // serves to tell the rows apart and can't be used to look an entry up.
      return {
        list: (booked?.entries ?? []).map(({ way, record_type, time, by }, place) => ({
          id: place + 1,
          way,
          record_type,
          op_staff: by && { name: by.name },
          create_time: time,
        })),
      };
    },
  ),
};
