/*
 * Draws the page of orders around one of two totals, the paid or the ordered amount, held as
 * line_chart in the query. The asks shared with OrderCards are spread into the parts, and this
 * page adds sources for the paid total and sales for the other. OrderCards draws the shared cards
 * and puts the one that fits the total beneath them.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import { tellOnce } from '../../common/load/tellOnce';
import {
  getDashboardOrderPaidAmountDetail,
  getDashboardOrderSource,
  getFinanceRegRenewAnalysis,
} from '../AnalysisApi/orders';
import {
  ORDER_ANALYSIS_DATA_MENU_OPTIONS,
  ORDER_ANALYSIS_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { rangeOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { saleShares } from '../shares';
import { OrderCards, orderAsks, PAID, paidIn } from './OrderCards';

fetchCharts();

/** What was paid, and what was ordered: how much, what for, and who took the orders. */
export default function OrderAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: paidIn(slotOf(given), 'teacher'),
    parts: {
      ...orderAsks(rangeToToday),
      // Gives undefined without a request when the other total is chosen; sales below does the
      // reverse, so one of the two is asked for at a time.
      sources: async ({ period, line_chart }, loading) => {
        if (line_chart !== PAID) return;
        const wish = { ...rangeToToday(period), line_chart };
        // The two requests run side by side and differ in group_by alone. If one fails,
        // Promise.all rejects and the part gets no shares.
        const [amounts, counts] = await Promise.all(
          tellOnce([
            getDashboardOrderSource({ ...wish, group_by: 'amount' }, loading),
            getDashboardOrderSource({ ...wish, group_by: 'order_count' }, loading),
          ]),
        );
        // In the replies y is the name and x the number. Counts are matched by name, not by
        // position: { x: 5000, y: 'A' } among the amounts and { x: 3, y: 'A' } among the counts
        // give value 5000 and count 3. A source without a match keeps its value and has an
        // undefined count.
        return amounts.order_source_distribution.map(({ x, y }) => ({
          name: y,
          value: x,
          count: counts.order_source_distribution.find((one) => one.y === y)?.x,
        }));
      },
      sales: async ({ period, line_chart }, loading) => {
        if (line_chart === PAID) return;
        const wish = { ...rangeToToday(period), line_chart, show_count: '1' as const };
        return saleShares(await getFinanceRegRenewAnalysis(wish, loading));
      },
    },
    // The grouping is fixed to 'teacher', and paging goes along in each request, which fits paged
    // being true for any dimension.
    rows: ({ period }, paging, loading) =>
      getDashboardOrderPaidAmountDetail(
        { ...rangeOf(period), group_by: 'teacher', ...paging },
        loading,
      ),
    paged: () => true,
    size: 10,
  });
  const { query, ask, list } = analysis;

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={ORDER_ANALYSIS_DIMENSIONAL_OPTIONS}
      dataMenuOptions={ORDER_ANALYSIS_DATA_MENU_OPTIONS}
    >
      {({ sources, sales, ...parts }) => (
        <OrderCards parts={parts} query={query} ask={ask} retry={list.reload}>
          {query.line_chart === PAID ? (
            <PartCard title="订单来源占比" part={sources} retry={list.reload}>
              {(shares) => <PieChartList list={shares} isNotShowZero />}
            </PartCard>
          ) : (
            <PartCard title="课卡业绩类型" part={sales} retry={list.reload}>
              {(shares) => <PieChartList list={shares} />}
            </PartCard>
          )}
        </OrderCards>
      )}
    </AnalysisPage>
  );
}
