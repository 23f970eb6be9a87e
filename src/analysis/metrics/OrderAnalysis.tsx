import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getDashboardOrderAmountLineChart,
  getDashboardOrderPaidAmountDetail,
  getDashboardOrderSource,
  getDashboardSaleroom,
  getFinanceRegRenewAnalysis,
  getStudentOrdersSuccessOrderDetail,
  type OrderTotal,
} from '../AnalysisApi/orders';
import {
  ORDER_ANALYSIS_DATA_MENU_OPTIONS,
  ORDER_ANALYSIS_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { FigureTabs } from '../frame/FigureTabs';
import { PartCard } from '../frame/PartCard';
import { isThisMonth, rangeOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { goodsShares, saleShares } from '../shares';
import { OrderParts } from './OrderParts';
import { SaleroomCard } from './SaleroomCard';
import { Trend } from './Trend';

fetchCharts();

const PAID = 'total_paid_amount';
const ORDERED = 'total_success_order_amount';
/** What the rows show with each total. */
const FIGURES = { [PAID]: 'paid_amount', [ORDERED]: 'origin_amount' };

/** What was paid, and what was ordered: how much, what for, and who took the orders. */
export default function OrderAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: {
      period: slotOf(given),
      dimension: 'teacher',
      figure: FIGURES[PAID],
      line_chart: PAID as OrderTotal,
    },
    parts: {
      totals: ({ period, line_chart }, loading) =>
        getDashboardOrderAmountLineChart({ ...rangeToToday(period), line_chart }, loading),
      saleroom: async ({ period, line_chart }, loading) =>
        line_chart === PAID && isThisMonth(period) ? getDashboardSaleroom(loading) : undefined,
      sources: async ({ period, line_chart }, loading) => {
        if (line_chart !== PAID) return;
        const wish = { ...rangeToToday(period), line_chart };
        const [amounts, counts] = await Promise.all([
          getDashboardOrderSource({ ...wish, group_by: 'amount' }, loading),
          getDashboardOrderSource({ ...wish, group_by: 'order_count' }, loading),
        ]);
        return amounts.order_source_distribution.map(({ x, y }) => ({
          name: y,
          value: x,
          count: counts.order_source_distribution.find((one) => one.y === y)?.x,
        }));
      },
      goods: async ({ period, line_chart }, loading) => {
        if (line_chart !== ORDERED) return;
        const { start_ts: start_date, end_ts: end_date } = rangeOf(period);
        return goodsShares(
          await getStudentOrdersSuccessOrderDetail({ start_date, end_date }, loading),
        );
      },
      sales: async ({ period, line_chart }, loading) => {
        if (line_chart !== ORDERED) return;
        const wish = { ...rangeToToday(period), line_chart, show_count: '1' as const };
        return saleShares(await getFinanceRegRenewAnalysis(wish, loading));
      },
    },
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
      {({ totals, saleroom, sources, goods, sales }) => (
        <>
          <FigureTabs
            tabs={[
              { id: PAID, name: '实收金额', amount: totals.data?.[PAID] },
              { id: ORDERED, name: '订单金额', amount: totals.data?.[ORDERED] },
            ]}
            chosen={query.line_chart}
            onChange={(line_chart) => ask({ line_chart, figure: FIGURES[line_chart] })}
          />
          {query.line_chart === PAID ? (
            <>
              {isThisMonth(query.period) ? (
                <SaleroomCard part={saleroom} retry={list.reload} />
              ) : (
                <PartCard title="趋势分析" part={totals} retry={list.reload}>
                  {({ x, y }) => <Trend isMoney days={x?.data} values={y?.data} />}
                </PartCard>
              )}
              <PartCard title="订单来源占比" part={sources} retry={list.reload}>
                {(shares) => <PieChartList list={shares} isNotShowZero />}
              </PartCard>
            </>
          ) : (
            <>
              <PartCard title="内含" part={totals} retry={list.reload}>
                {(parts) => <OrderParts {...parts} />}
              </PartCard>
              <PartCard title="商品类型" part={goods} retry={list.reload}>
                {(shares) => <PieChartList list={shares} />}
              </PartCard>
              <PartCard title="课卡业绩类型" part={sales} retry={list.reload}>
                {(shares) => <PieChartList list={shares} />}
              </PartCard>
            </>
          )}
        </>
      )}
    </AnalysisPage>
  );
}
