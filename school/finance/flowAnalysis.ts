/*
 * Adds up an org's payments into inflow and outflow: in total, by category, by month, by day and
 * by campus. Each route starts from ownOf, which leaves out transfers within the org, then cuts
 * the payments to a time and, where it needs one direction, picks it with isOf. Expense is a
 * negative sum throughout, so the net is income plus expense, and the sign is turned only for
 * showing.
 */
import { orderBy } from 'es-toolkit';
import type { AmountShare } from '../../src/analysis/AmountShare';
import type * as FlowApi from '../../src/analysis/AnalysisApi/flow';
import type { Range } from '../../src/analysis/frame/range';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/finance/FinanceApi';
import type { FlowType } from '../../src/finance/FinanceApi';
import { byCampus } from '../analysis/campuses';
import { soFar, spanOf, within } from '../analysis/scope';
import type { Payment } from '../books/Books';
import { categoryOf } from '../books/categories';
import { flowOf, flows } from '../books/figures';
import { byDay, checkDays } from '../books/periods';
import { amountOf } from '../books/sums';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';

/** What went from one campus of an org to another has neither come in nor gone out. */
function ownOf(school: School, org: Org) {
  // The other campus is wrapped as an org_id so that the same test serves for it. A payment to or
  // from a campus outside the org still counts.
  const isOwn = within(school, org);
  return school.payments.filter(
    (one) => isOwn(one) && !(one.campus_id && isOwn({ org_id: one.campus_id })),
  );
}

/**
 * An amount of 0 belongs to neither direction.
 */
const isOf = (type: FlowType) => (payment: Payment) =>
  type === 'outflow' ? payment.amount < 0 : payment.amount > 0;

/** What money came in or went out for, the most first. */
function sharesOf(payments: Payment[]): AmountShare[] {
  // Grouped by name, so categories that share a name share one row.
  const groups = Map.groupBy(payments, (payment) => categoryOf(payment).name);
  // The sign is dropped after summing: -300 and -200 give 500. The list should hold one direction
  // only, as callers see to with isOf, or amounts would cancel out.
  const shares = [...groups].map(([name, list]) => ({
    name,
    amount: Math.abs(amountOf(list)),
    count: list.length,
  }));
  return orderBy(shares, ['amount'], ['desc']);
}

/** At least so many months stand side by side. */
const MONTHS = 6;

/** The months up to the end of a range, each with its first moment and that of the next. */
function monthsTo(range: Range) {
  const last = dayjs.unix(range.end_ts).startOf('month');
  const first = dayjs.unix(range.start_ts).startOf('month');
  // January to March is a difference of 2, so 3 months, raised to 6: the list then starts in
  // October. A range of eight months keeps its 8.
  const count = Math.max(MONTHS, last.diff(first, 'month') + 1);
  checkDays(count * 30);
  // Counted back from the last month: the first place lies count - 1 months before it, the final
  // one 0.
  return Array.from({ length: count }, (_, place) => {
    const month = last.subtract(count - 1 - place, 'month');
    // The end of one month is the start of the next, so a payment must be compared with >= from
    // and < to in order to count once.
    const span = [month.unix(), month.add(1, 'month').unix()] as const;
    return { name: month.format('YYYY-MM'), span };
  });
}

export const flowAnalysisRoutes: Routes = {
  'GET /finance/payment/analysis': answer<typeof Api.getFinancePaymentAnalysis>(
    (school, { flow_type, ...range }, { org }) => {
      const own = flows(ownOf(school, org), ...spanOf(range));
      const { income, expense } = flowOf(own);
      // Both totals ignore flow_type, which only picks the distribution. Subtracting from 0 gives
      // a plain 0 when nothing went out, where a minus sign would give -0.
      return {
        inflow_amount: income,
        outflow_amount: 0 - expense,
        net_inflow: income + expense,
        financial_account_distribution: sharesOf(own.filter(isOf(flow_type))),
      };
    },
  ),
  'GET /finance/payment/analysis/by_month': answer<typeof Api.getFinancePaymentAnalysisByMonth>(
    (school, { flow_type, ...range }, { org }) => {
      // Not cut to the range, because the chart may begin before it to fill its six months.
      const own = flows(ownOf(school, org)).filter(isOf(flow_type));
      const months = monthsTo(range);
      return {
        x: months.map(({ name }) => name),
        y: months.map(({ span: [from, to] }) =>
          Math.abs(amountOf(own.filter(({ time }) => time >= from && time < to))),
        ),
      };
    },
  ),
  'GET /finance/income_expend_compare/line_chart/by_day': answer<
    typeof FlowApi.getFinanceIncomeExpendCompareLineChartByDay
  >((school, range, { org }) => {
    const span = spanOf(range);
    const own = flows(ownOf(school, org), ...span);
    const { income, expense } = flowOf(own);
    // Both directions get the same span, worked out from all of own, so the days of the inflow
    // line can serve as x for both.
    const lineOf = (type: FlowType) =>
      byDay(own.filter(isOf(type)), soFar(span, own), ({ amount }) => Math.abs(amount));
    const { days, values } = lineOf('inflow');
    return {
      x: days,
      y: [
        { name: '流入', data: values },
        { name: '流出', data: lineOf('outflow').values },
      ],
      total_in: income,
      total_out: 0 - expense,
      total_net: income + expense,
    };
  }),
  'GET /analysis/finance_flow/summary': answer<typeof FlowApi.getAnalysisFinanceFlowSummary>(
    (school, { flow_type, start_date: start_ts, end_date: end_ts }, { org }) => {
      const own = flows(ownOf(school, org), ...spanOf({ start_ts, end_ts }));
      // The request says 'in' or 'out', which becomes 'inflow' or 'outflow'.
      return { list: sharesOf(own.filter(isOf(`${flow_type}flow`))) };
    },
  ),
  'GET /dashboard/income_expend_compare/detail': answer<
    typeof FlowApi.getDashboardIncomeExpendCompareDetail
  >((school, { pn, cpp, ...range }, { org }) => ({
    list: byCampus(school, org, { pn, cpp }, (campus) => {
      // What is a transfer is judged anew for each campus, not for the org that asks.
      const { income, expense } = flowOf(ownOf(school, campus), ...spanOf(range));
      return { in: income, out: 0 - expense };
    }),
  })),
};
