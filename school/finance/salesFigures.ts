import { orderBy, sum, sumBy, uniq } from 'es-toolkit';
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/finance/FinanceApi';
import type { SaleOrderRow, SalesKind, SalesTotalRow } from '../../src/finance/FinanceApi';
import { achievements } from '../../src/orders/OrderSpecUtils/texts';
import type { OrderRecord } from '../books/Books';
import { flows } from '../books/figures';
import { isUnpaid, soldAs, totalOf } from '../books/order';
import { checkDays } from '../books/periods';
import { amountOf, spread } from '../books/sums';
import { dayAt } from '../common/clock';
import { csv } from '../common/csv';
import { heldBy } from '../common/find';
import { answer, type Routes, type Sending } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, School, Staff } from '../School';

/** Unix seconds, up to the first second of the day after. Without a type, or with an empty one, all count. */
interface Asked {
  start_date: number;
  end_date: number;
  type?: string;
}

const typeBy = (name?: string) => achievements.find((one) => one.name === name)?.type;

/** The part of an order that was sold as something: "新签", "续签" … */
function shareAs(order: OrderRecord, name?: string) {
  const type = typeBy(name);
  if (!type) return 1;
  return sum(soldAs(order, type)) / (totalOf(order) || 1);
}

/**
 * Money that came in for an order in a time, less what went back in it. What a wallet pays had come
 * before; what goes back there is still the school's.
 */
const receivedFor = ({ payments }: OrderRecord, from: number, to: number) =>
  amountOf(flows(payments, from, to));

const isIn = ({ time }: OrderRecord, { start_date, end_date }: Asked) =>
  time >= start_date && time < end_date;

/**
 * What an order has brought somebody of the staff: of what came in for it in a time their share, or for
 * an order of that time their commission. Nothing if it isn't theirs, or has nothing to do with the time.
 */
function broughtBy(order: OrderRecord, { user_id }: Staff, kind: SalesKind, asked: Asked) {
  const isTheirs = ({ staff }: { staff: Staff }) => staff.user_id === user_id;
  const part = shareAs(order, asked.type);
  if (!part) return;
  if (kind === 'sales_commission') {
    const commission = order.commissions?.find(isTheirs);
    if (!commission || !isIn(order, asked)) return;
    return order.cancelled ? 0 : Math.round(commission.amount * part);
  }
  const { achievement = [] } = order;
  const place = achievement.findIndex(isTheirs);
  if (place < 0) return;
  const received = receivedFor(order, asked.start_date, asked.end_date);
  if (!received && !isIn(order, asked)) return;
  const percents = achievement.map(({ percent }) => percent);
  return spread((received * part * sum(percents)) / 100, percents)[place];
}

/** How an order is listed: a cancelled one still as paid, if it has brought something in that time. */
function statusOf(order: OrderRecord, amount: number) {
  if (order.cancelled) return amount ? 'paid' : 'cancelled';
  return isUnpaid(order) ? 'unpaid' : 'paid';
}

/** Somebody's orders with what each has brought them, the newest first. */
function soldBy(school: School, org: Org, staff: Staff, kind: SalesKind, asked: Asked) {
  checkDays((asked.end_date - asked.start_date) / DAY);
  const own = school.orders.filter(heldBy(school, org));
  const sold = own.flatMap((order) => {
    const amount = broughtBy(order, staff, kind, asked);
    return amount === undefined ? [] : { order, amount, status: statusOf(order, amount) };
  });
  return orderBy(sold, [({ order }) => order.time], ['desc']);
}

/** Everybody who sells, or has sold, the best first. */
function totals(school: School, org: Org, kind: SalesKind, asked: Asked): SalesTotalRow[] {
  const credited = school.orders
    .filter(({ org_id }) => org_id === org.id)
    .flatMap(({ achievement = [], commissions = [] }) => [...achievement, ...commissions])
    .map(({ staff }) => staff);
  const sellers = school.staff.filter(
    (one) => one.org_id === org.id && one.roles.includes('课程顾问'),
  );
  const rows = uniq([...sellers, ...credited]).map((staff) => ({
    user: { id: staff.user_id, name: staff.name, avatar_uri: staff.avatar_uri },
    amount: sumBy(soldBy(school, org, staff, kind, asked), ({ amount, status }) =>
      status === 'paid' ? amount : 0,
    ),
  }));
  return orderBy(rows, ['amount'], ['desc']);
}

const statics = (kind: SalesKind) =>
  answer<Sending<Asked, typeof Api.getFinancePaymentStatics>>((school, asked, { org }) => ({
    [kind]: totals(school, org, kind, asked),
  }));

const bySale = (kind: SalesKind) =>
  answer<Sending<Asked & { user_id: number }, typeof Api.getFinancePaymentBySale>>(
    (school, { user_id, ...asked }, { org }) => {
      const isCommission = kind === 'sales_commission';
      const sold = soldBy(school, org, { user_id } as Staff, kind, asked);
      const rows = sold.map(
        ({ order, amount, status }): SaleOrderRow => ({
          student_order: {
            id: order.id,
            status,
            create_time: order.time,
            student: order.student && namedOf(order.student),
          },
          [isCommission ? 'commission_amount' : 'achievement_amount']: amount,
        }),
      );
      return isCommission ? { commission_orders: rows } : { achievement_orders: rows };
    },
  );

export const salesRoutes: Routes = {
  'GET /finance/achievement_statics': statics('sales_achievement'),
  'GET /finance/commission_statics': statics('sales_commission'),
  'GET /finance/achievements_by_sale': bySale('sales_achievement'),
  'GET /finance/commissions_by_sale': bySale('sales_commission'),
  'GET /statics/sales_achievement_or_commission/excel': answer<
    Sending<Asked, typeof Api.exportPaymentfStatics>
  >((school, asked, { org }) => {
    const isCommission = org.sales_statistics_type === 'commission';
    const [kind, name] = isCommission
      ? (['sales_commission', '销售提成'] as const)
      : (['sales_achievement', '销售业绩'] as const);
    const days = `${dayAt(asked.start_date)}至${dayAt(asked.end_date - 1)}`;
    return csv(`${name}${days}`, [
      ['姓名', `${name}(元)`],
      ...totals(school, org, kind, asked).map(({ user, amount }) => [user.name, amount / 100]),
    ]);
  }),
};
