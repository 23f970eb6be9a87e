/*
 * Draws the page of attendance rates: a trend by day, the spread of absences, and rows grouped by
 * the chosen dimension. The query starts from the given span; useAnalysis gets the asks for the
 * cards and the rows, and AnalysisPage gets its result together with the menu options. Both cards
 * read the same reply, so one ask serves the trend and the absences.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  type AttendanceDimension,
  getAnalysisAttendancesRateByDay,
  getAnalysisAttendancesRateDetailByMore,
} from '../AnalysisApi/attendance';
import {
  ATTENDANCES_RATE_DATA_MENU_OPTIONS,
  ATTENDANCES_RATE_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { daysOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { AbsenceCard } from './AbsenceCard';
import { Trend } from './Trend';

// Runs when the module is first evaluated, before the page can render.
fetchCharts();

/**
 * Shared by the days and the rows, so that they count the same lessons over the same range. A
 * change to one of these flags moves the trend and the rows together.
 */
const countedIn = (period: TimeSlot) => ({
  ...daysOf(rangeToToday(period)),
  calculate_sign_count: '1' as const,
  calculate_1v1: '0' as const,
});

/** How many of those who were expected came to their lessons. */
export default function AttendancesRateAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'teacher', figure: 'rate' },
    parts: {
      days: ({ period }, loading) => getAnalysisAttendancesRateByDay(countedIn(period), loading),
    },
    // The figure isn't part of the wish, and the paging argument is left unused. The attendances
    // are wrapped as list, the shape this page gives back for its rows.
    rows: async ({ period, dimension }, _, loading) => {
      const __group_by = dimension as AttendanceDimension;
      const wish = { ...countedIn(period), __group_by };
      const { attendances } = await getAnalysisAttendancesRateDetailByMore(wish, loading);
      return { list: attendances };
    },
  });

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={ATTENDANCES_RATE_DIMENSIONAL_OPTIONS}
      dataMenuOptions={ATTENDANCES_RATE_DATA_MENU_OPTIONS}
    >
      {({ days }) => (
        <>
          <PartCard title="到课率" part={days} retry={analysis.list.reload}>
            {({ total_rate, attendance }) => (
              <Trend
                percentageMode
                total={total_rate}
                days={attendance?.x?.data}
                values={attendance?.y_series?.data}
              />
            )}
          </PartCard>
          <AbsenceCard title="未到学员分布" part={days} retry={analysis.list.reload} />
        </>
      )}
    </AnalysisPage>
  );
}
