/*
 * Draws the page of new leads: their course by day, their sources, and rows on how they were
 * followed up. The period and dimension live in the query of useAnalysis; the cards depend on the
 * period, the rows on both. AnalysisPage gets the result and hands the loaded parts back to the
 * function that draws the cards.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getDashboardCrmBaseInfo,
  getDashboardLeadsFollowAnalysis,
  getDashboardLeadsSource,
  type LeadsDimension,
} from '../AnalysisApi/crm';
import {
  LEADS_FOLLOW_DATA_MENU_OPTIONS,
  LEADS_FOLLOW_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { rangeOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { countShares } from '../shares';
import { Trend } from './Trend';

fetchCharts();

/**
 * Sent with both card requests, so the trend and the sources are about the same count. The const
 * assertion keeps the value a literal type instead of a plain string.
 */
const BY_DAY = { line_chart: 'new_leads_count' } as const;

/** The leads that came, from where, and what was made of them. */
export default function LeadsFollowAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'follow_user', figure: 'new_leads_count' },
    parts: {
      days: ({ period }, loading) =>
        getDashboardCrmBaseInfo({ ...rangeToToday(period), ...BY_DAY }, loading),
      // Only the distribution is kept from the reply, already made into shares for the list.
      sources: async ({ period }, loading) => {
        const reply = await getDashboardLeadsSource(
          { ...rangeToToday(period), ...BY_DAY },
          loading,
        );
        return countShares(reply.new_leads_source_distribution);
      },
    },
    // The range comes from rangeOf here, whereas the cards use rangeToToday. The figure isn't
    // sent, so the request is the same whichever figure is chosen.
    rows: ({ period, dimension }, _, loading) =>
      getDashboardLeadsFollowAnalysis(
        { ...rangeOf(period), group_by: dimension as LeadsDimension },
        loading,
      ),
  });

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={LEADS_FOLLOW_DIMENSIONAL_OPTIONS}
      dataMenuOptions={LEADS_FOLLOW_DATA_MENU_OPTIONS}
    >
      {({ days, sources }) => (
        <>
          <PartCard title="新线索" part={days} retry={analysis.list.reload}>
            {({ new_leads_count, x, y }) => (
              <Trend total={new_leads_count} unit="个" days={x?.data} values={y?.data} />
            )}
          </PartCard>
          <PartCard title="新线索来源" part={sources} retry={analysis.list.reload}>
            {(shares) => <PieChartList list={shares} isNotAmount />}
          </PartCard>
        </>
      )}
    </AnalysisPage>
  );
}
