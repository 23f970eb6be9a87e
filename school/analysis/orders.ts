/*
 * Answers the dashboards on orders and on the money paid for them. Two sets of data run side by
 * side: orders, picked by their own time, and payments, picked by the time at which money moved,
 * so what was paid in a span may belong to orders from before it. Payments are split by sign into
 * receipts and refunds, and the routes sum, group or chart these lists without changing any
 * record. Refunds stay negative until a route subtracts them from 0 for display.
 */
import { orderBy, sum, sumBy, uniq } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/orders';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type { CardItem, OrderRecord, Payment } from '../books/Books';
import { flows } from '../books/figures';
import { dueOf, inArrear, paidInside, sharesOf, soldAs, totalOf } from '../books/order';
import { byDay } from '../books/periods';
import { amountOf } from '../books/sums';
import { today } from '../common/clock';
import { page, under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { byCampus } from './campuses';
import { isIn, type Span, soFar, spanOf, staffRow, within } from './scope';

/** The orders of a time that students have got, paid or not. One that was cancelled since never counts. */
export const ordersIn = (school: School, org: Org, span: Span) =>
  school.orders
    .filter(within(school, org))
    .filter(isIn(span))
    .filter(({ delivered, cancelled }) => delivered && !cancelled);

/** Money of students: what came in for orders, and what went back. That of wallets stays in the school. */
const STUDENTS = new Set<Payment['type']>(['order', 'cancel_order', 'rights_refund', 'refund']);
/**
 * Left out, the span is an empty list, so `flows` gets no bounds at all. The type is checked
 * afterwards, in either case.
 */
export const flowsOf = (school: School, org: Org, span: Partial<Span> = []) =>
  flows(school.payments.filter(within(school, org)), ...span).filter(({ type }) =>
    STUDENTS.has(type),
  );

/** What was paid, on the day on which it came. Refunds don't go off it: they stand beside it. */
export const receivedIn = (school: School, org: Org, span: Span) =>
  flowsOf(school, org, span).filter(({ amount }) => amount > 0);

export const refundsIn = (school: School, org: Org, span: Span) =>
  flowsOf(school, org, span).filter(({ amount }) => amount < 0);

/** In how many orders something was sold as `kind`, for how much, and to how many students. */
export function salesOf(orders: OrderRecord[], kind: NonNullable<CardItem['achievement_type']>) {
  // An order counts once, however many of its cards are of this kind: two renewals of 100 and 200
  // in one order give a count of 1, an amount of 300 and one student.
  const sold = orders.filter((order) => soldAs(order, kind).length);
  return {
    count: sold.length,
    amount: sum(sold.flatMap((order) => soldAs(order, kind))),
    students: uniq(sold.map(({ student }) => student)).length,
  };
}

/** What orders come to by what was sold. The benefit of a group buy counts as a card. */
function goodsOf(orders: OrderRecord[]) {
  const sums = { card: 0, sundry: 0, wallet: 0, court: 0 };
  for (const order of orders) {
    const shares = sharesOf(order);
    // The shares come in a fixed order: one for each card, then the other item, the sundries and
    // the recharge. With two cards, places 0 and 1 are cards and places 2 to 4 are these three, so
    // a change to that order in `sharesOf` has to be made here, too.
    const [other, sundries, recharge] = shares.slice(order.cards.length);
    sums.card += sum(shares.slice(0, order.cards.length));
    sums[order.other?.type === 'court' ? 'court' : 'card'] += other;
    sums.sundry += sundries;
    sums.wallet += recharge;
  }
  return sums;
}

/**
 * The order of the checks matters: without a sale it is the front desk, even for a court, and a
 * court booking is told apart before the goods are looked at.
 */
const sourceOf = ({ sale, other }: OrderRecord) => {
  if (!sale) return '前台报名';
  if (other?.type === 'court') return '场馆预约';
  return sale.goods ? '微信小程序' : '收款码';
};

/** What has come in up to each day. */
function runningTotals(payments: Payment[], span: Span) {
  // The sum is carried from day to day, so days of 100, 0 and 50 become 100, 100 and 150. This
  // relies on the values being in the order of the days.
  let total = 0;
  return byDay(payments, span, ({ amount }) => amount).values.map((amount) => {
    total += amount;
    return total;
  });
}

/** Whoever took an order, or nobody: it came by itself. */
const takerOf = ({ order, by }: Payment) => (order ? order.by : by);

export const orderRoutes: Routes = {
  'GET /dashboard/order_amount/line_chart': answer<typeof Api.getDashboardOrderAmountLineChart>(
    (school, { line_chart, ...range }, { org }) => {
      const span = spanOf(range);
      const orders = ordersIn(school, org, span);
      const [paid, refunds] = [receivedIn(school, org, span), refundsIn(school, org, span)];
      const owed = orders.filter(inArrear);
      // Only the series depends on `line_chart`; the totals below are the same for either choice.
      // The days are worked out from the same rows that are charted.
      const { days, values } =
        line_chart === 'total_success_order_amount'
          ? byDay(orders, soFar(span, orders), totalOf)
          : byDay(paid, soFar(span, paid), ({ amount }) => amount);
      return {
        line_chart,
        total_paid_amount: amountOf(paid),
        total_success_order_amount: sumBy(orders, totalOf),
        total_refund_amount: 0 - amountOf(refunds),
        total_refund_count: refunds.length,
        total_arrears_amount: sumBy(owed, dueOf),
        total_arrears_count: owed.length,
        internal_accounting_amount: sumBy(orders, paidInside),
        other_amount: goodsOf(orders).court,
        x: { data: days },
        y: { data: values },
      };
    },
  ),
  'GET /dashboard/saleroom': answer<typeof Api.getDashboardSaleroom>((school, _, { org }) => {
    const first = dayjs(today()).startOf('month');
    // Each span ends with the first second that no longer belongs to it. On 10 March they run from
    // 1 February up to 1 March, and from 1 March up to the start of 11 March, so today is counted
    // in full.
    const spans: Span[] = [
      [first.subtract(1, 'month').unix(), first.unix()],
      [first.unix(), dayjs(today()).add(1, 'day').unix()],
    ];
    const [before, now] = spans.map((span) => runningTotals(receivedIn(school, org, span), span));
    // Compares with the same day of last month, or with its last day if that month was shorter: on
    // 31 March, after a February of 28 days, the place is 28 - 1 = 27.
    const then = before[Math.min(now.length, before.length) - 1];
    // Rounded to two decimals of a percent: from 300 to 400 is 3333.33, rounded to 3333, so 33.33.
    // If nothing had come in by then, there is nothing to divide by, and the answer leaves the
    // change out.
    const change = then && Math.round(((now.at(-1)! - then) * 10_000) / then) / 100;
    // The axis has to hold the longer of the two months: in February it still runs to 31 for the
    // days of January.
    const days = Math.max(before.length, first.daysInMonth());
    return {
      x: { name: '日', data: Array.from({ length: days }, (_, day) => `${day + 1}`) },
      y: [
        { name: `${first.subtract(1, 'month').month() + 1}月`, data: before },
        { name: `${first.month() + 1}月`, data: now },
      ],
      ...(then && {
        paid_amount_change_percent: `${change > 0 ? '+' : ''}${change.toFixed(2)}%`,
        paid_amount_change_type: change > 0 ? ('up' as const) : ('down' as const),
      }),
    };
  }),
  'GET /dashboard/order_source': answer<typeof Api.getDashboardOrderSource>(
    (school, { group_by, ...range }, { org }) => {
      // Money without an order has no source. Dropping it here is what makes `order!` below hold.
      const paid = receivedIn(school, org, spanOf(range)).filter(({ order }) => order);
      const sources = under(paid, ({ order }) => [sourceOf(order!)]);
      // An order paid in two parts counts once, but both parts go into its amount.
      const distribution = sources.map(({ key, rows }) => ({
        y: key,
        x: group_by === 'amount' ? amountOf(rows) : uniq(rows.map(({ order }) => order)).length,
      }));
      return { order_source_distribution: orderBy(distribution, ['x'], ['desc']) };
    },
  ),
  'GET /student_orders/success_order/detail': answer<typeof Api.getStudentOrdersSuccessOrderDetail>(
    (school, { start_date: start_ts, end_date: end_ts }, { org }) => {
      // This route calls its bounds dates, so they are renamed to what `spanOf` takes.
      const sums = goodsOf(ordersIn(school, org, spanOf({ start_ts, end_ts })));
      return {
        card_item_amount: sums.card,
        sundry_item_amount: sums.sundry,
        wallet_item_amount: sums.wallet,
        court_order_item_amount: sums.court,
        show_wallet_item_amount: sums.wallet > 0,
        show_court_order_item_amount: sums.court > 0,
      };
    },
  ),
  'GET /finance/reg_renew_analysis': answer<typeof Api.getFinanceRegRenewAnalysis>(
    (school, { show_count, line_chart: _, ...range }, { org }) => {
      const orders = ordersIn(school, org, spanOf(range));
      const kinds = ['reg', 'renew', 'cross', 'experience_course'] as const;
      // The names have to stand in the same order as `kinds`. An order with cards of two kinds is
      // counted under both, each with its own amount.
      const [reg, renew, cross, experience] = kinds.map((kind) => salesOf(orders, kind));
      return {
        total_amount: amountOf([reg, renew, cross, experience]),
        reg_amount: reg.amount,
        renew_amount: renew.amount,
        cross_amount: cross.amount,
        experience_course_amount: experience.amount,
        ...(show_count && {
          reg_count: reg.count,
          renew_count: renew.count,
          cross_count: cross.count,
          experience_course_count: experience.count,
        }),
      };
    },
  ),
  'GET /dashboard/order_paid/info': answer<typeof Api.getDashboardOrderPaidInfo>(
    (school, range, { org }) => {
      const span = spanOf(range);
      return {
        total_paid_amount: amountOf(receivedIn(school, org, span)),
        total_refund_amount: 0 - amountOf(refundsIn(school, org, span)),
      };
    },
  ),
  'GET /dashboard/order_paid_amount/detail': answer<typeof Api.getDashboardOrderPaidAmountDetail>(
    (school, { group_by, pn, cpp, ...range }, { org }) => {
      const span = spanOf(range);
      // `byCampus` gets the page itself, so this list isn't paged again. Each campus is asked for
      // its own orders and payments.
      if (group_by === 'org') {
        const list = byCampus(school, org, { pn, cpp }, (campus) => ({
          paid_amount: amountOf(receivedIn(school, campus, span)),
          origin_amount: sumBy(ordersIn(school, campus, span), totalOf),
        }));
        return { list };
      }
      const orders = ordersIn(school, org, span);
      const [paid, refunds] = [receivedIn(school, org, span), refundsIn(school, org, span)];
      // Takers come from payments as well as orders: whoever took an order earlier that was paid
      // or refunded in this span gets a row, with an `order_count` of 0. Orders and payments
      // without a taker share one undefined entry, which becomes the row for online orders.
      const takers = uniq([...orders.map(({ by }) => by), ...[...paid, ...refunds].map(takerOf)]);
      const rows = takers.map((by) => {
        const own = orders.filter((one) => one.by === by);
        const isOwn = (payment: Payment) => takerOf(payment) === by;
        return {
          staff: by ? staffRow(by) : { name: '线上自助下单' },
          paid_amount: amountOf(paid.filter(isOwn)),
          order_count: own.length,
          origin_amount: sumBy(own, totalOf),
          arrears_amount: sumBy(own.filter(inArrear), dueOf),
          refund_amount: 0 - amountOf(refunds.filter(isOwn)),
        };
      });
      return { list: page(orderBy(rows, ['paid_amount'], ['desc']), { pn, cpp }) };
    },
  ),
};
