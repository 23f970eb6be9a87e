/*
 * Draws the page of recognised tuition: the income by day, the ways it was recognised, and rows by
 * the chosen dimension. The two cards have separate asks, days and ways, while the range to today
 * is the same for them and the rows. Choosing a dimension goes through analysis.ask, which takes
 * the matching figure along.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getAnalysisConsumeAmountByDay,
  getDashboardIncomeRecognitionDetail,
  getDashboardIncomeRecognitionDistribution,
  type IncomeDimension,
} from '../AnalysisApi/income';
import {
  CONSUME_AMOUNT_DATA_MENU_OPTIONS,
  CONSUME_AMOUNT_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { daysOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { incomeShares } from '../shares';
import { Trend } from './Trend';

fetchCharts();

/**
 * These dimensions switch the figure to 'consume_amount', the others to 'total_recg_amount'.
 * Dimension and figure are changed in one ask, so the page isn't asked for a new dimension with
 * the figure of the old one.
 */
const BY_LESSON = ['course', 'learning_station'];

/** The tuition that was earned: how much, how, and with which cards, courses, students. */
export default function ConsumeAmountAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'card_type', figure: 'total_recg_amount' },
    parts: {
      days: ({ period }, loading) =>
        getAnalysisConsumeAmountByDay(daysOf(rangeToToday(period)), loading),
      // The reply is turned into shares here, so the part already holds what PieChartList takes
      // and the card needs no step of its own.
      ways: async ({ period }, loading) =>
        incomeShares(
          await getDashboardIncomeRecognitionDistribution(rangeToToday(period), loading),
        ),
    },
    // The paging fields go along for 'student' alone; for another dimension the spread gets false
    // and adds nothing.
    rows: ({ period, dimension }, paging, loading) =>
      getDashboardIncomeRecognitionDetail(
        {
          ...rangeToToday(period),
          group_by: dimension as IncomeDimension,
          ...(isPaged(dimension) && paging),
        },
        loading,
      ),
    paged: isPaged,
  });

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={CONSUME_AMOUNT_DIMENSIONAL_OPTIONS}
      dataMenuOptions={CONSUME_AMOUNT_DATA_MENU_OPTIONS}
      onDimensionalChange={(dimension) =>
        analysis.ask({
          dimension,
          figure: BY_LESSON.includes(dimension) ? 'consume_amount' : 'total_recg_amount',
        })
      }
    >
      {({ days, ways }) => (
        <>
          <PartCard title="学费确认收入" part={days} retry={analysis.list.reload}>
            {({ total_consume, consume_amount }) => (
              <Trend
                isMoney
                total={total_consume}
                unit="元"
                days={consume_amount?.x?.data}
                values={consume_amount?.y_series?.[0]?.data}
              />
            )}
          </PartCard>
          <PartCard title="学费确认方式" part={ways} retry={analysis.list.reload}>
            {(shares) => <PieChartList list={shares} />}
          </PartCard>
        </>
      )}
    </AnalysisPage>
  );
}

/**
 * Used both for the paged option and inside rows. The two must agree, or the page would count on
 * paging that the request doesn't carry. As a const it is set after the component is declared but
 * before it is first rendered.
 */
const isPaged = (dimension: string) => dimension === 'student';
