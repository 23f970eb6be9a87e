/*
 * Lists orders by month, for the whole school with filters and totals or for one student, and
 * builds the row that other lists of orders show as well. A request for the school's list becomes
 * a row of tests that an order has to pass together. What remains is grouped by byMonth, and each
 * order turns into a row by rowOf. Which cards still wait for a class is worked out once for each
 * request by waitingIn and used both for filtering and for marking the cards.
 */
import { sumBy } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type { OrderRow } from '../../src/orders/StudentOrder';
import type * as Api from '../../src/orders/StudentOrderApi/lists';
import { joined } from '../../src/students/findBy';
import { flowsOf, ordersIn, receivedIn, refundsIn, salesOf } from '../analysis/orders';
import type { Span } from '../analysis/scope';
import { bookingFor } from '../attendance/courts';
import type { OrderRecord } from '../books/Books';
import { dueOf, inArrear, paidInside, subjectOf, totalOf } from '../books/order';
import { byMonth } from '../books/periods';
import { amountOf } from '../books/sums';
import { now } from '../common/clock';
import { find, heldBy } from '../common/find';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { waitingCards } from '../timetable/movements';
import { orderReply, statusOf } from './studentOrders';

type Test = (order: OrderRecord) => boolean;

/**
 * The keys are also the names of the request's parameters, which is how a filter finds its test.
 * With satisfies the compiler knows exactly which keys exist, so need_stu_info can be used below
 * without a check.
 */
const FLAGS = {
  // Compares the end of the status, so a longer one that ends in unpaid counts, too.
  unpaid: (order) => statusOf(order).endsWith('unpaid'),
  in_arrear: inArrear,
  need_stu_info: (order) => statusOf(order) === 'need_stu_info',
} satisfies { [flag in Api.OrderFlag]?: Test };

/**
 * Something moved in makes an order a move_out and keeps it from being a buy_card, even when it
 * has cards. An order of goods alone fits none of the four and shows only when no type is asked
 * for.
 */
const TYPES: Record<Api.OrderType, Test> = {
  buy_card: ({ cards, moved_in }) => cards.length > 0 && !moved_in.length,
  move_out: ({ moved_in }) => moved_in.length > 0,
  student_wallet: ({ recharge }) => !!recharge,
  court_order: ({ other }) => other?.type === 'court',
};

/** Tells what an order has put on cards that are in no class yet. */
export function waitingIn(school: School, org: Org) {
  // Built once, as the function below runs for every order of a list. It hands back the order's
  // own card objects, which rowOf needs to recognise them.
  const free = new Set(waitingCards(school, org));
  return ({ cards, cancelled }: OrderRecord) =>
    cancelled ? [] : cards.filter(({ purchase }) => purchase && free.has(purchase.card));
}

/** What an order is found by. Whoever pays first is known by what they told. */
function wordsOf(school: School, order: OrderRecord) {
  // Some of these may be undefined, as when an order has no student. The search takes them as
  // empty text.
  const { student, sale } = order;
  const guest = bookingFor(school, order)?.guest;
  const people = [student, sale?.about, guest].map((one) => one?.name);
  const mobiles = [student?.default_mobile, sale?.about.mobile, guest?.mobile];
  return [...people, sale?.buyer?.name, ...mobiles, subjectOf(order)];
}

/** What a month comes to, as the analyses tell it: money counts on its own day, not on that of the order. */
function totalsOf(school: School, org: Org, month: Span) {
  // Sales and arrears belong to the month of the order, money to the month it moved in. An order
  // of March paid in April raises the sales of March and the takings of April.
  const orders = ordersIn(school, org, month);
  return {
    total_paid_amount: amountOf(receivedIn(school, org, month)),
    total_refund_amount: 0 - amountOf(refundsIn(school, org, month)),
    total_arrears_amount: sumBy(orders.filter(inArrear), dueOf),
    total_reg: salesOf(orders, 'reg').count,
    total_renew: salesOf(orders, 'renew').count,
    total_cross: salesOf(orders, 'cross').count,
    total_experience_course: salesOf(orders, 'experience_course').count,
  };
}

const nameOf = (month: string) => (month === formatTime(now(), 'YYYY-MM') ? '本月' : month);

export const orderListRoutes: Routes = {
  'GET /student_orders/v3/by_month': answer<typeof Api.requestOrgStudentOrders>(
    (school, { order_type, order_kw = '', ...params }, { org }) => {
      const all = school.orders.filter(heldBy(school, org));
      const waiting = waitingIn(school, org);
      // The words of an order go through joined as well, so both sides are compared in the same
      // form.
      const sought = joined(order_kw);
      // An order must pass every one of these. Needing a class is tested apart from FLAGS because
      // it depends on the cards gathered for this request. An empty search is contained in any
      // word, so it lets all orders pass.
      const tests: Test[] = [
        ...(order_type ? [TYPES[order_type]] : []),
        ...(Object.keys(FLAGS) as (keyof typeof FLAGS)[]).flatMap((flag) =>
          params[flag] ? FLAGS[flag] : [],
        ),
        ...(params.need_allocation ? [(order: OrderRecord) => waiting(order).length > 0] : []),
        (order) => wordsOf(school, order).some((word = '') => joined(word).includes(sought)),
      ];
      const wanted = all.filter((order) => tests.every((test) => test(order)));
      // Without filters, months in which only money moved are listed, too. What counts is the
      // result: a filter that leaves nothing out is treated like none.
      const paid = wanted.length < all.length ? [] : flowsOf(school, org); // filters want no other months
      // The totals are worked out from the span and not from the list, so a search for one name
      // still shows what the entire month came to. The count of orders that need a student's
      // details ignores the filters as well.
      return {
        periods: byMonth(wanted, params, paid).map(({ month, span, list }) => ({
          period_str: nameOf(month),
          month,
          list: list.map((order) => rowOf(school, order, waiting(order))),
          ...totalsOf(school, org, span),
        })),
        show_plus: true,
        need_stu_info_count: all.filter(FLAGS.need_stu_info).length,
        view_config: { show_month_summary: true },
      };
    },
  ),
  'GET /students/orders_list': answer<typeof Api.requestStudentOrderRecord>(
    (school, { student_id, ...paging }, { org }) => {
      const student = find(school, org, 'students', student_id);
      const own = school.orders.filter((one) => one.student === student);
      const waiting = waitingIn(school, org);
      // The sum leaves out cancelled orders and what paidInside tells of each, and is given in
      // yuan: an order of 120,000 fen with 20,000 paid inside adds 1000.
      return {
        periods: byMonth(own, paging).map(({ month, list }) => ({
          period_str: month,
          list: list.map((order) => rowOf(school, order, waiting(order))),
        })),
        total_price:
          sumBy(
            own.filter(({ cancelled }) => !cancelled),
            (order) => totalOf(order) - paidInside(order),
          ) / 100,
      };
    },
  ),
};

/** An order as lists show it, with what of it still waits for a class. */
export function rowOf(school: School, order: OrderRecord, waiting: OrderRecord['cards']): OrderRow {
  // The reply's cards are matched to the order's by their place, so both have to be in the same
  // order. A card is marked when the very same object is in waiting; an equal copy would not be
  // found.
  const { card_items, ...row } = orderReply(school, order);
  return {
    ...row,
    card_items: card_items.map(({ item }, place) => ({
      ...item,
      need_allocation: waiting.includes(order.cards[place]),
    })),
  };
}
