/*
 * Ties the order requests and cards, which are defined elsewhere, to a paged list of campuses.
 * `paidIn` makes the first query, `orderAsks` gets `rangeOf` to turn a period into what is sent,
 * and the cards get `ask`, through which they can change the query.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import { getDashboardOrderPaidAmountDetail } from '../AnalysisApi/orders';
import { CAMPUS_OPTIONS, ORDER_ANALYSIS_DATA_MENU_OPTIONS } from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { rangeOf, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { OrderCards, orderAsks, paidIn } from '../metrics/OrderCards';

fetchCharts();

/** What was paid and what was ordered on all campuses, and on each. */
export default function GroupOrderAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: paidIn(slotOf(given), 'org'),
    parts: orderAsks(rangeOf),
    rows: ({ period }, paging, loading) =>
      getDashboardOrderPaidAmountDetail(
        { ...rangeOf(period), group_by: 'org', ...paging },
        loading,
      ),
    // Ten rows to a page: a reply with 10 leads to a request for the next one, a reply with fewer
    // ends the list.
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
      dataMenuOptions={ORDER_ANALYSIS_DATA_MENU_OPTIONS.filter(
        ({ value }) => value === query.figure,
      )}
    >
      {(parts) => <OrderCards parts={parts} query={query} ask={ask} retry={list.reload} />}
    </AnalysisPage>
  );
}
