/*
 * Puts a net amount, two tabs, a pie and a trend over a list of campuses. The chosen flow is part
 * of the query: a tab calls `ask({ flow })`, `useAnalysis` loads again, and tabs, pie, trend and
 * the rows' figure then change together. A part that failed is retried by reloading the list.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getAnalysisFinanceFlowSummary,
  getDashboardIncomeExpendCompareDetail,
  getFinanceIncomeExpendCompareLineChartByDay,
} from '../AnalysisApi/flow';
import { CAMPUS_OPTIONS } from '../details/options';
import { FLOWS, FlowTrend, NetIncome } from '../flow/FlowTrend';
import { AnalysisPage } from '../frame/AnalysisPage';
import { FigureTabs } from '../frame/FigureTabs';
import { PartCard } from '../frame/PartCard';
import { rangeOf, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';

// Runs once, when the module is loaded, and not at each render.
fetchCharts();

type Flow = (typeof FLOWS)[number]['id'];
/** How the server calls them. */
const SENT = { inflow: 'in', outflow: 'out' } as const;

/** What came in and went out on all campuses: for what, on which days, and where. */
export default function FinanceFlow(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'org', figure: '', flow: 'inflow' as Flow },
    parts: {
      // Takes no flow, since one reply holds the totals of both. It is still asked again when the
      // flow changes, because `useAnalysis` leaves the parts alone only if nothing but dimension
      // or figure differs.
      days: ({ period }, loading) =>
        getFinanceIncomeExpendCompareLineChartByDay(rangeOf(period), loading),
      // An empty list counts as data in `askAll`, whereas undefined would not be handed over as
      // arrived.
      async shares({ period, flow }, loading) {
        const { start_ts: start_date, end_ts: end_date } = rangeOf(period);
        const wish = { flow_type: SENT[flow], start_date, end_date };
        return (await getAnalysisFinanceFlowSummary(wish, loading)).list ?? [];
      },
    },
    // The flow isn't sent: a row carries both `in` and `out`, and `FIGURES` picks the one to show.
    rows: ({ period }, paging, loading) =>
      getDashboardIncomeExpendCompareDetail(
        { ...rangeOf(period), ...paging, group_by: 'org' },
        loading,
      ),
    paged: () => true,
    size: 10,
  });
  const { query, ask, list } = analysis;

  return (
    <AnalysisPage
      analysis={analysis}
      withDaysToCome
      heading="校区明细"
      dimensionalOptions={CAMPUS_OPTIONS}
      dataMenuOptions={FIGURES[query.flow]}
    >
      {({ days, shares }) => (
        <>
          <NetIncome amount={days.data && (days.data.total_net ?? 0)} />
          <FigureTabs
            tabs={FLOWS.map((one) => ({
              ...one,
              amount: days.data && (days.data[`total_${SENT[one.id]}`] ?? 0),
            }))}
            chosen={query.flow}
            onChange={(flow) => ask({ flow })}
          />
          <PartCard title="交易类别占比" part={shares} retry={list.reload}>
            {(shares) => <PieChartList isNotShowZero list={shares} />}
          </PartCard>
          <PartCard title="趋势分析" part={days} retry={list.reload}>
            {(days) => <FlowTrend days={days} flow_type={query.flow} />}
          </PartCard>
        </>
      )}
    </AnalysisPage>
  );
}

/**
 * Keyed by the query's flow; each `value` is the name of a field in the rows.
 */
const FIGURES = {
  inflow: [{ name: '流入', value: 'in', isAmount: true as const }],
  outflow: [{ name: '流出', value: 'out', isAmount: true as const }],
};
