/*
 * Shows up to three trends over rows whose dimensions depend on who is logged in. Period,
 * dimension, figure and the step of each trend all live in one query, and every control changes it
 * through `ask`. `useAnalysis` then decides what to load: a new dimension or figure asks for rows
 * only, a new period or step for the trends as well.
 */
import { StyleSheet, View } from 'react-native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { FilterChip } from '../../common/controls/FilterChip';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  type ConsumeType,
  getDashboardLessonConsumeDetail,
  getDashboardLessonConsumeLineChartByDay,
  getDashboardLessonConsumeLineChartByMonth,
} from '../AnalysisApi/consumption';
import { askConsumption } from '../consumption';
import {
  CAMPUS_OPTIONS,
  LESSON_CONSUME_ORG_DATA_MENU_OPTIONS,
  LESSON_CONSUME_ORG_DIMENSIONAL_OPTIONS,
} from '../details/options';
import { AnalysisPage } from '../frame/AnalysisPage';
import { PartCard } from '../frame/PartCard';
import { rangeOf, type Span, slotOf } from '../frame/range';
import { type Query, useAnalysis } from '../frame/useAnalysis';
import { Trend } from '../metrics/Trend';

fetchCharts();

type Step = 'day' | 'month';
const STEPS = { day: '按日', month: '按月' };
const ENDPOINTS = {
  day: getDashboardLessonConsumeLineChartByDay,
  month: getDashboardLessonConsumeLineChartByMonth,
};

/**
 * Narrows the period, which `Query` leaves optional: all requests here pass it to `rangeOf`, which
 * can't do without one.
 */
interface Wish extends Query {
  period: TimeSlot;
  /** Each trend has its own. */
  steps: Record<ConsumeType, Step>;
}

type Detail = Parameters<typeof getDashboardLessonConsumeDetail>[0];

/** What lessons took off cards: on which days, and on which campus or for whom. */
export default function LessonConsume(given: Span) {
  // Headquarters and regions compare campuses; anyone else, also without a type, starts with
  // courses.
  const isGroup = ['headquarters', 'region'].includes(getLocalOrg().type ?? '');
  // Serves both the request and the list, which must agree. If courses counted as paged while no
  // page was sent for them, a reply of 10 or more rows would make the list ask for a further page
  // that the request couldn't name.
  const isPaged = (dimension: string) => ['org', 'student'].includes(dimension);
  const analysis = useAnalysis({
    query: {
      period: slotOf(given),
      dimension: isGroup ? 'org' : 'course',
      figure: 'lesson_count',
      steps: { sign_count: 'day', class_hour: 'day', fee: 'day' },
    } as Wish,
    parts: {
      signs: ({ period, steps }, loading) =>
        ENDPOINTS[steps.sign_count]({ ...rangeOf(period), consume_type: 'sign_count' }, loading),
      // Each type looks up its own step, so with `fee` set to "month" and `class_hour` to "day"
      // the two go to different endpoints. They still form one part: both cards wait for it and
      // fail with it.
      cards: ({ period, steps }, loading) =>
        askConsumption((consume_type) =>
          ENDPOINTS[steps[consume_type]]({ ...rangeOf(period), consume_type }, loading),
        ),
    },
    // The figure is sent as `targets`, so rows are asked for one figure at a time. That is why the
    // menu calls `ask` and not `pickFigure`, which only switches between figures already there.
    // For unpaged dimensions the spread of `false` adds nothing.
    rows: ({ period, dimension, figure }, paging, loading) =>
      getDashboardLessonConsumeDetail(
        {
          ...rangeOf(period),
          group_by: dimension as Detail['group_by'],
          targets: figure as Detail['targets'],
          ...(isPaged(dimension) && paging),
        },
        loading,
      ),
    paged: isPaged,
    size: 10,
  });
  const { query, parts, ask, list } = analysis;
  // False until the cards have come, and again if they fail for a new query. Until it is true, the
  // third trend and the "fee" choice stay hidden.
  const sellsValue = !!parts?.cards.data?.fees;

  // `ask` merges only the top level of the query, so the other trends' steps have to be copied
  // along or they would be lost.
  const stepsOf = (type: ConsumeType) => () => (
    <View style={styles.steps}>
      {(['day', 'month'] as const).map((step) => (
        <FilterChip
          key={step}
          onCard
          name={STEPS[step]}
          on={query.steps[type] === step}
          onPress={() => ask({ steps: { ...query.steps, [type]: step } })}
        />
      ))}
    </View>
  );

  return (
    <AnalysisPage
      analysis={analysis}
      heading={isGroup ? '校区明细' : undefined}
      dimensionalOptions={isGroup ? CAMPUS_OPTIONS : LESSON_CONSUME_ORG_DIMENSIONAL_OPTIONS}
      dataMenuOptions={isGroup ? CAMPUS_FIGURES : LESSON_CONSUME_ORG_DATA_MENU_OPTIONS}
      onDataMenuChange={(figure) => ask({ figure })}
      chuckOutMenuValues={sellsValue ? undefined : ['fee']}
    >
      {({ signs, cards }) => (
        <>
          <PartCard title="签到人次" part={signs} retry={list.reload} right={stepsOf('sign_count')}>
            {({ sign_count, x, y }) => (
              <Trend total={sign_count ?? 0} unit="次" days={x?.data} values={y?.data} />
            )}
          </PartCard>
          <PartCard title="课时消耗" part={cards} retry={list.reload} right={stepsOf('class_hour')}>
            {({ hours: { class_hour_consume, x, y } }) => (
              <Trend total={class_hour_consume ?? 0} unit="课时" days={x?.data} values={y?.data} />
            )}
          </PartCard>
          {sellsValue && (
            <PartCard title="储值额消耗" part={cards} retry={list.reload} right={stepsOf('fee')}>
              {({ fees }) => (
                <Trend
                  total={fees?.fee_consume ?? 0}
                  unit="元"
                  days={fees?.x?.data}
                  values={fees?.y?.data}
                  colorType="yellow"
                />
              )}
            </PartCard>
          )}
        </>
      )}
    </AnalysisPage>
  );
}

/**
 * The values go to the server as `targets`; the first is the figure that the page starts with.
 */
const CAMPUS_FIGURES = [
  { name: '课时', value: 'lesson_count' },
  { name: '储值额', value: 'fee' },
];

const styles = StyleSheet.create({ steps: { flexDirection: 'row', gap: 8 } });
