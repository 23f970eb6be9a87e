/*
 * Draws the page of what parents answer and like: two trends by day above paged rows. Both trends
 * come from the same request, made once for replies and once for likes with another analysis_by,
 * and the cards pick the matching total from their own reply. The period in the query is what the
 * cards and rows share.
 */
import { fetchCharts } from '../../common/chart/fetchCharts';
import {
  getDashboardParentTeacherInteraction,
  getDashboardParentTeacherInteractionDetail,
} from '../AnalysisApi/reviews';
import {
  PARENT_TEACHER_INTERACTION_DATA_MENU_OPTIONS,
  PARENT_TEACHER_INTERACTION_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { rangeToToday, type Span, slotOf } from '../frame/range';
import { useAnalysis } from '../frame/useAnalysis';
import { Trend } from './Trend';

fetchCharts();

/** How much parents say to the teachers, and what they like. */
export default function ParentTeacherInteractionAnalysis(given: Span) {
  const analysis = useAnalysis({
    query: { period: slotOf(given), dimension: '', figure: 'comment_count' },
    parts: {
      // Replies and likes are separate parts, so they have a request and a state each. A third
      // kind of interaction would need its own part with its own analysis_by, and a card that
      // reads its total.
      replies: ({ period }, loading) =>
        getDashboardParentTeacherInteraction(
          { ...rangeToToday(period), analysis_by: 'parent_comment_count' },
          loading,
        ),
      likes: ({ period }, loading) =>
        getDashboardParentTeacherInteraction(
          { ...rangeToToday(period), analysis_by: 'parent_praise_count' },
          loading,
        ),
    },
    // Neither dimension nor figure is sent; the request depends on the period and the page alone.
    rows: ({ period }, paging, loading) =>
      getDashboardParentTeacherInteractionDetail({ ...rangeToToday(period), ...paging }, loading),
    // Paging is on for whatever dimension the query holds, in line with rows, which spreads paging
    // without a condition.
    paged: () => true,
  });

  return (
    <AnalysisPage
      analysis={analysis}
      dimensionalOptions={PARENT_TEACHER_INTERACTION_DIMENSIONAL_OPTIONS}
      dataMenuOptions={PARENT_TEACHER_INTERACTION_DATA_MENU_OPTIONS}
    >
      {({ replies, likes }) => (
        <>
          <PartCard title="家长回复量" part={replies} retry={analysis.list.reload}>
            {({ parent_comment_count, x, y }) => (
              <Trend total={parent_comment_count} unit="条" days={x?.data} values={y?.data} />
            )}
          </PartCard>
          <PartCard title="家长点赞量" part={likes} retry={analysis.list.reload}>
            {({ parent_praise_count, x, y }) => (
              <Trend total={parent_praise_count} unit="个" days={x?.data} values={y?.data} />
            )}
          </PartCard>
        </>
      )}
    </AnalysisPage>
  );
}
