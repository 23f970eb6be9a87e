/*
 * Tells where an order's contents went, where they came from and how it looked before it was
 * changed. The first two routes follow purchases forwards to the orders that took something over,
 * for a whole order or for a single purchase, and share movedTo for that. The third looks
 * backwards from an order at the entries that were moved into it. The last one lists the earlier
 * versions, each worked out from its own state.
 */
import type * as Api from '../../src/orders/StudentOrderApi/records';
import type { CardEntry, Purchase } from '../books/Books';
import { orderOf, orderToSee, purchaseOf } from '../books/find';
import { movedInOf, targetsOf, totalOf, versionIdOf } from '../books/order';
import { amountOf } from '../books/sums';
import { sourceText } from '../cards/studentCards';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, School } from '../School';
import { rowOf, waitingIn } from './orderLists';
import { cardItem, sundriesOf } from './studentOrders';

/** What the school kept when something was moved to an order. */
const chargeFor = ({ purchase, cause }: CardEntry) =>
  0 -
  amountOf(
    purchase!.card.entries.filter(
      (one) => one.type === 'service_charge' && one.purchase === purchase && one.cause === cause,
    ),
  );

/** The orders that something was moved to, the newest first. */
function movedTo(school: School, org: Org, purchases: Purchase[]) {
  // The cards that wait for a class are gathered once here, and the function that comes back is
  // then asked for each order.
  const waiting = waitingIn(school, org);
  return targetsOf(purchases)
    .map((one) => rowOf(school, one, waiting(one)))
    .toReversed();
}

export const orderHistoryRoutes: Routes = {
  'GET /student_orders/move_out_record/list/v2': answer<
    typeof Api.getStudentOrderMoveOutStudentOrderList
  >((school, { student_order_id }, { org }) => {
    // A card that has not been handed over has no purchase, so nothing can have moved from it. The
    // empty list drops it.
    const { cards } = orderOf(school, org, student_order_id);
    return {
      list: movedTo(
        school,
        org,
        cards.flatMap(({ purchase }) => purchase ?? []),
      ),
    };
  }),
  'GET /order_rights/move_out_record/list/v2': answer<
    typeof Api.getOrderRightsMoveOutStudentOrderList
  >((school, { rights_id }, { org }) => ({
    list: movedTo(school, org, [purchaseOf(school, org, rights_id)]),
  })),
  'GET /student_orders/move_out_detail': answer<typeof Api.studentOrderMoveOutFromDetail>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      // These entries are written from the giver's side, so a move of 10 lessons has the count -10
      // and is shown as 0 - -10 = 10. The service charge is matched by purchase and cause, which
      // keeps two moves from the same purchase apart.
      const [first] = order.moved_in;
      // An order that nothing was moved to gets an empty answer, and the entry read below is sure
      // to exist.
      if (!first) return {};
      // The first entry stands for all of them: one student and one card are shown above the whole
      // list.
      const { student, card_type } = first.purchase!.card;
      // The card still refers to its student after the school has dropped them, so the name can be
      // shown along with the mark that they are gone.
      return {
        student: { ...namedOf(student), deleted: !school.students.includes(student) },
        card_type: { name: card_type.name, type: card_type.category },
        list: order.moved_in.map((entry) => ({
          source_desc: sourceText(entry.purchase!),
          move_out_count: 0 - entry.count,
          move_out_amount: 0 - entry.amount,
          service_charge: chargeFor(entry),
        })),
        total_amount: movedInOf(order),
      };
    },
  ),
  'GET /student_orders/history/list': answer<typeof Api.getStudentOrderHistoryList>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      return {
        history_orders: order.versions.map(({ until }, place) => {
          // A version is known by its place in the list, so the list must not be sorted or
          // filtered before this. The same id is handed to the page.
          const id = versionIdOf(order, place);
          // Amount, cards and goods are all taken from this version and not from the order, which
          // has changed since.
          const version = orderToSee(school, org, id);
          return {
            order: { id, amount: totalOf(version), to_history_time: until.time },
            card_items: version.cards.map((item) => cardItem(version, item)),
            sundry_items: sundriesOf(version),
          };
        }),
      };
    },
  ),
};
