/*
 * Draws the page of review rates: how many lessons were reviewed, how many reviews were answered,
 * and rows by teacher or class. One request by day feeds both cards, which take their own total
 * and their own series from the same reply. The rows come from a second request that follows the
 * chosen dimension.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getAnalysisTeacherReviewRateByDay,
  getAnalysisTeacherReviewRateByMore,
} from '../AnalysisApi/reviews';
import {
  TEACHER_REVIEW_RATE_DATA_MENU_OPTIONS,
  TEACHER_REVIEW_RATE_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { daysOf, rangeOf, rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { Trend } from './Trend';

fetchCharts();

/** How many of the students who came got a review, and how many reviews an answer. */
export default function TeacherReviewRateAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: 'teacher', figure: 'review_rate' },
    parts: {
      // As both cards share this part, they load and fail together, and the retry of either is the
      // same reload.
      days: ({ period }, loading) =>
        getAnalysisTeacherReviewRateByDay(daysOf(rangeToToday(period)), loading),
    },
    // Here the days come from rangeOf, while the cards are asked for with rangeToToday. The
    // reply's teacher_review is wrapped as list, whichever of the two groupings was asked for.
    rows: async ({ period, dimension }, _, loading) => {
      const __group_by = dimension as 'teacher' | 'class';
      const wish = { ...daysOf(rangeOf(period)), __group_by };
      const { teacher_review } = await getAnalysisTeacherReviewRateByMore(wish, loading);
      return { list: teacher_review };
    },
  });

  // The series are told apart by position: index 0 holds the review rate and index 1 the reply
  // rate. Another order in the reply would swap the two charts without an error. The days are read
  // from x itself, with no data field in between.
  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={TEACHER_REVIEW_RATE_DIMENSIONAL_OPTIONS}
      dataMenuOptions={TEACHER_REVIEW_RATE_DATA_MENU_OPTIONS}
    >
      {({ days }) => (
        <>
          <PartCard title="课评率" part={days} retry={analysis.list.reload}>
            {({ total_review_rate, teacher_review }) => (
              <Trend
                percentageMode
                total={total_review_rate}
                days={teacher_review?.x}
                values={teacher_review?.y_series?.[0]?.data}
              />
            )}
          </PartCard>
          <PartCard title="回评率" part={days} retry={analysis.list.reload}>
            {({ total_reply_review_rate, teacher_review }) => (
              <Trend
                percentageMode
                total={total_reply_review_rate}
                days={teacher_review?.x}
                values={teacher_review?.y_series?.[1]?.data}
              />
            )}
          </PartCard>
        </>
      )}
    </AnalysisPage>
  );
}
