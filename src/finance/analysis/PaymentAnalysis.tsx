import { useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type FlowByDay,
  getFinanceIncomeExpendCompareLineChartByDay,
} from '../../analysis/AnalysisApi/flow';
import { FigureTabs } from '../../analysis/frame/FigureTabs';
import { PartCard } from '../../analysis/frame/PartCard';
import { rangeOf, type Span, slotOf } from '../../analysis/frame/range';
import { useParts } from '../../analysis/frame/useParts';
import { LineChart } from '../../analysis/LineChart';
import { PieChartList } from '../../analysis/PieChartList';
import { space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { handleXDateDataSlice } from '../../common/CommonUtils/dateTexts';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  type FlowType,
  getFinancePaymentAnalysis,
  getFinancePaymentAnalysisByMonth,
} from '../FinanceApi';
import { MonthBars } from './MonthBars';

fetchCharts();

interface Query {
  period: TimeSlot;
  flow_type: FlowType;
}

const FLOWS = [
  { id: 'inflow', name: '流入' },
  { id: 'outflow', name: '流出' },
] as const;

/** What came in and what went out in a time: for what, on which days, and beside other months. */
export default function PaymentAnalysis(given: Span) {
  /** They hold both directions. */
  const trend = useRef<{ period: TimeSlot; days: FlowByDay }>(undefined);
  const { query, ...analysis } = useParts(
    {
      flow: ({ period, flow_type }: Query, loading) =>
        getFinancePaymentAnalysis({ ...rangeOf(period), flow_type }, loading),
      months: ({ period, flow_type }, loading) =>
        getFinancePaymentAnalysisByMonth({ ...rangeOf(period), flow_type }, loading),
      async days({ period }, loading) {
        if (trend.current?.period !== period) {
          const days = await getFinanceIncomeExpendCompareLineChartByDay(rangeOf(period), loading);
          trend.current = { period, days };
        }
        return trend.current.days;
      },
    },
    { query: { period: slotOf(given), flow_type: 'inflow' as FlowType } },
  );
  const { period, flow_type } = query;
  const retry = () => void analysis.reload();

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
            <Text style={styles.net}>
              净收入
              {flow.data && (
                <>
                  <Text style={text.dayFigure}> ¥ </Text>
                  <Text style={text.figure}>{yuanOf(flow.data.net_inflow)}</Text>
                </>
              )}
            </Text>
            <FigureTabs
              tabs={FLOWS.map((one) => ({
                ...one,
                amount: flow.data && (flow.data[`${one.id}_amount`] ?? 0),
              }))}
              chosen={flow_type}
              onChange={(flow_type) => analysis.reload({ ...query, flow_type })}
            />
            <PartCard title="交易类别占比" part={flow} retry={retry}>
              {({ financial_account_distribution: shares }) => (
                <PieChartList isNotShowZero list={shares} />
              )}
            </PartCard>
            <PartCard title="趋势分析" part={days} retry={retry}>
              {(days) => <Trend days={days} flow_type={flow_type} />}
            </PartCard>
            <PartCard title="各月对比" part={months} retry={retry}>
              {({ x, y }) => <MonthBars months={x} amounts={y} />}
            </PartCard>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

function Trend({ days: { x, y = [] }, flow_type }: { days: FlowByDay; flow_type: FlowType }) {
  const shown = FLOWS.find(({ id }) => id === flow_type);
  const values = y.find(({ name }) => name === shown?.name)?.data;
  return (
    <LineChart
      xData={useMemo(() => x?.map(handleXDateDataSlice), [x])}
      yData={useMemo(() => values?.map((fen) => fen / 100), [values])}
      colorType={flow_type === 'outflow' ? 'neon' : undefined}
    />
  );
}

const styles = StyleSheet.create({
  period: { marginRight: 12 },
  net: { ...text.small, paddingHorizontal: space.text, paddingBottom: 12 },
});
