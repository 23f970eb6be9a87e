/*
 * Draws a student's scores in one category as a curve, which can be narrowed to a range of days.
 * Both filters live in the query held by useLoad: each pick reloads with a complete new query, and
 * the pills show what that query contains. The points that come back are turned into a chart
 * option by curveOption, or replaced by a picture if there are none.
 */
import ChartLine from 'lucide-react-native/icons/chart-line';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { useModal } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ChartView } from '../../common/chart/ChartView';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { Card } from '../../common/controls/Card';
import { PickedPill } from '../../common/controls/PickedPill';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentScoreCurve, type ScoreCurvePoint } from '../MomentsAndTranscriptsApi';
import { curveOption } from './curveOption';
import type { ScoreCategory } from './ScoreCategory';
import { SelectScoreCategoryModal } from './SelectScoreCategoryModal';

// Runs once, as the module is first evaluated, and so ahead of the first render and of any request
// for scores.
fetchCharts();

interface Props {
  student_id?: number;
  student_name?: string;
  /** What curves there are. */
  score_categories?: ScoreCategory[];
  /** The one to begin with. */
  score_category: ScoreCategory;
}
interface Query {
  category: ScoreCategory;
  /** Unix seconds: the first of the first and of the last day. */
  range?: { start_ts: number; end_ts: number };
}

const dayText = (time: number) => formatTime(time, 'YYYY.MM.DD');

/** How a student's scores for one thing have gone. */
export default function StudentTranscriptCurve({
  student_id = 0,
  student_name = '',
  score_categories = [],
  score_category,
}: Props) {
  const openModal = useModal();
  const { vcIdentifier } = useAppWindow();
  // Spreading range adds start_ts and end_ts to the request. While it is undefined it adds no keys
  // at all, so the first load, which has only a category, is not limited in time.
  const { query, ...curve } = useLoad(
    (loading, { category, range }: Query) =>
      getStudentScoreCurve({ student_id, score_category_id: category.id, ...range }, loading),
    { query: { category: score_category } },
  );
  const { category, range } = query;

  async function pickCategory() {
    // Because categories are passed, the modal fetches nothing and offers no clearing. So the
    // answer is never its empty record, and the cast below holds.
    const chosen = await openModal(SelectScoreCategoryModal, { categories: score_categories });
    if (chosen) curve.reload({ ...query, category: chosen as ScoreCategory });
  }
  // The native calendar answers through a callback instead of a promise. As in pickCategory, the
  // old query is spread first, so a new range keeps the category and a new category keeps the
  // range.
  const pickDays = () =>
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after: false, single_style: false },
      ({ start_time, end_time }) =>
        curve.reload({ ...query, range: { start_ts: start_time, end_ts: end_time } }),
    );

  return (
    <Page title={`${student_name}的成绩曲线`}>
      <View style={[layout.column, styles.filters]}>
        <PickedPill name={category.title} onPress={pickCategory} />
        <PickedPill
          name={range && `${dayText(range.start_ts)} - ${dayText(range.end_ts)}`}
          placeholder="日期筛选"
          onPress={pickDays}
        />
      </View>
      <Loaded {...curve}>
        {({ points = [] }) => (
          <Scroll>
            <Card>
              {points.length ? (
                <Curve points={points} />
              ) : (
                <Picture icon={ChartLine} text="暂无符合筛序条件的数据" />
              )}
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * A component of its own, since hooks must not be called in the branch that needs points. The
 * option is rebuilt only for a different points array; other renders pass ChartView the same
 * object.
 */
function Curve({ points }: { points: ScoreCurvePoint[] }) {
  const option = useMemo(() => curveOption(points), [points]);
  return <ChartView option={option} height={253} />;
}

const styles = StyleSheet.create({
  filters: {
    paddingTop: 4,
    paddingHorizontal: space.inside,
    gap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
});
