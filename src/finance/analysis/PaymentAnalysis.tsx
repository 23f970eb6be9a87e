/*
 * Shows the net income of a period, a tab with the sum of each direction, and for the chosen
 * direction a pie, a trend and bars by month. The query, made of the period and the `flow_type`,
 * belongs to `useLoad`; the period picker and the tabs each call `reload` with the whole query and
 * one field changed. The loader then gathers three answers into one result, from which all the
 * cards are drawn.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type FlowByDay,
  getFinanceIncomeExpendCompareLineChartByDay,
} from '../../analysis/AnalysisApi/flow';
import { FLOWS, FlowTrend, NetIncome } from '../../analysis/flow/FlowTrend';
import { FigureTabs } from '../../analysis/frame/FigureTabs';
import { rangeOf, type Span, slotOf } from '../../analysis/frame/range';
import { PieChartList } from '../../analysis/PieChartList';
import { Page } from '../../app/Page';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { tellOnce } from '../../common/load/tellOnce';
import { useLoad } from '../../common/load/useLoad';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  type FlowType,
  getFinancePaymentAnalysis,
  getFinancePaymentAnalysisByMonth,
} from '../FinanceApi';
import { MonthBars } from './MonthBars';

// Called as the module loads, ahead of the first render, and not again when the page is opened
// once more.
fetchCharts();

/**
 * What came in and what went out in a time: for what, on which days, and beside other months. All of it
 * changes together, or stays as it was.
 */
export default function PaymentAnalysis(given: Span) {
  /** The days hold both directions: they are asked for once a period. */
  const trend = useRef<{ period: TimeSlot; days: FlowByDay }>(undefined);
  // `query` is taken out for the controls, and the rest, `reload` included, goes on to `Loaded` as
  // its props.
  const { query, ...analysis } = useLoad(
    async (loading, { period, flow_type }) => {
      const range = rangeOf(period);
      // The requests run side by side, and one failure rejects them all, so no result is made of
      // new and old parts. The days are reused when `period` is the very same object: a tab
      // spreads `query` and so passes it on, which leaves two requests instead of three. A period
      // with equal dates in another object is asked for again.
      const [flow, months, days] = await Promise.all(
        tellOnce([
          getFinancePaymentAnalysis({ ...range, flow_type }, loading),
          getFinancePaymentAnalysisByMonth({ ...range, flow_type }, loading),
          trend.current?.period === period
            ? trend.current.days
            : getFinanceIncomeExpendCompareLineChartByDay(range, loading),
        ]),
      );
      // Reached just when all three have arrived, so a failed load leaves the earlier days with
      // the period they belong to.
      trend.current = { period, days };
      return { flow, months, days };
    },
    { query: { period: slotOf(given), flow_type: 'inflow' as FlowType } },
  );
  // Both controls start from this `query`, so a new period keeps the chosen direction, and a new
  // direction keeps the period.
  const { period, flow_type } = query;

  return (
    <Page
      right={
        <View style={styles.period}>
          <SelectTimeSlotView
            styleMode="block"
            select_today_after
            timeSlot={period}
            dateChange={(period) => analysis.reload({ ...query, period })}
          />
        </View>
      }
    >
      <Loaded {...analysis}>
        {({ flow, months, days }) => (
          <Scroll sticky={1}>
            <NetIncome amount={flow.net_inflow ?? 0} />
            <FigureTabs
              tabs={FLOWS.map((one) => ({ ...one, amount: flow[`${one.id}_amount`] ?? 0 }))}
              chosen={flow_type}
              onChange={(flow_type) => analysis.reload({ ...query, flow_type })}
            />
            <Card title="交易类别占比">
              <PieChartList isNotShowZero list={flow.financial_account_distribution} />
            </Card>
            <Card title="趋势分析">
              <FlowTrend days={days} flow_type={flow_type} />
            </Card>
            <Card title="各月对比">
              <MonthBars months={months.x} amounts={months.y} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  period: { marginRight: 12 },
});
