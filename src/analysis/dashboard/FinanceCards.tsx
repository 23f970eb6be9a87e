/*
 * Asks for the money figures and draws them as four cards: cash flow, recognised income, sales and
 * income still pending. The third place depends on the period: SaleroomCard for the current month,
 * the paid orders with their trend for any other. The asks and the cards both decide this with
 * isThisMonth, so the two must change together. Income and pending amounts are turned into shares
 * in the asks, and the cards add them up for their figures.
 */
import { useMemo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Loading } from '../../app/api';
import { color, NARROW } from '../../app/look';
import { ChartView } from '../../common/chart/ChartView';
import { CardColumns } from '../../common/controls/CardColumns';
import { Figure } from '../../common/controls/Figure';
import { shortYuanOf } from '../../common/DecimalUtils/yuanOf';
import { type AmountShare, slicesOf, totalOf } from '../AmountShare';
import { getAnalysisRemainIncomeRecognitionAmountByCardType } from '../AnalysisApi/cards';
import { getFinanceIncomeExpendCompareLineChartByDay } from '../AnalysisApi/flow';
import { getDashboardIncomeRecognitionDistribution } from '../AnalysisApi/income';
import { getDashboardOrderAmountLineChart, getDashboardSaleroom } from '../AnalysisApi/orders';
import { PartCard } from '../frame/PartCard';
import { isThisMonth, rangeToToday } from '../frame/range';
import { SaleroomCard } from '../metrics/SaleroomCard';
import { Trend } from '../metrics/Trend';
import { PieChartList } from '../PieChartList';
import { namedPieOption } from '../pieOption';
import { incomeShares, pendingShares } from '../shares';
import type { AreaCardsProps, DashboardQuery } from './AreaCards';
import { FlowCard } from './FlowCard';

export const financeAsks = {
  flow: ({ period }: DashboardQuery, loading: Loading) =>
    getFinanceIncomeExpendCompareLineChartByDay(rangeToToday(period), loading),
  income: async ({ period }: DashboardQuery, loading: Loading) =>
    incomeShares(await getDashboardIncomeRecognitionDistribution(rangeToToday(period), loading)),
  // The period is ignored, as the request takes no time. Unlike the remainder in the education
  // area, nothing is kept, so a reload in this area asks again.
  pending: async (_: DashboardQuery, loading: Loading) =>
    pendingShares(await getAnalysisRemainIncomeRecognitionAmountByCardType(loading)),
  // This request can't be given a period, so its answer is used for the current month alone. For
  // another month the part is undefined and no request is sent.
  saleroom: async ({ period }: DashboardQuery, loading: Loading) =>
    isThisMonth(period) ? getDashboardSaleroom(loading) : undefined,
  async paid({ period }: DashboardQuery, loading: Loading) {
    // The counterpart of saleroom: for a given period just one of the two sends a request.
    if (isThisMonth(period)) return;
    // as const keeps the literal type that the request expects of line_chart.
    const wish = { ...rangeToToday(period), line_chart: 'total_paid_amount' as const };
    return getDashboardOrderAmountLineChart(wish, loading);
  },
};

/** Money: what flowed, what was earned, and what is still to be. */
export const FinanceCards = ({ parts, query, retry, open }: AreaCardsProps<typeof financeAsks>) => (
  <CardColumns>
    <FlowCard
      part={parts.flow}
      retry={retry}
      onPress={open('payment_analysis')}
      inks={[color.red, color.green]}
    />
    <PartCard
      title="学费确认收入"
      part={parts.income}
      retry={retry}
      onPress={open('consume_amount')}
    >
      {(shares) => (
        <>
          <Figure value={shortYuanOf(totalOf(shares))} />
          {totalOf(shares) > 0 && <IncomeRing shares={shares} />}
        </>
      )}
    </PartCard>
    {isThisMonth(query.period) ? (
      <SaleroomCard part={parts.saleroom} retry={retry} onPress={open('order_analysis')} />
    ) : (
      <PartCard
        title="订单实收金额"
        part={parts.paid}
        retry={retry}
        onPress={open('order_analysis')}
      >
        {({ total_paid_amount, x, y }) => (
          <>
            <Figure value={shortYuanOf(total_paid_amount)} />
            <Trend isMoney days={x?.data} values={y?.data} />
          </>
        )}
      </PartCard>
    )}
    <PartCard
      title="待确认金额"
      part={parts.pending}
      retry={retry}
      onPress={open('remain_income_recognition')}
    >
      {(shares) => (
        <View style={styles.pending}>
          <Figure value={shortYuanOf(totalOf(shares))} />
          <PieChartList noChart list={shares} />
        </View>
      )}
    </PartCard>
  </CardColumns>
);

/**
 * Drawn only when the total is above 0; otherwise the card shows the figure alone. On a narrow
 * window the slices go into a PieChartList instead of a ring with names around it.
 */
function IncomeRing({ shares }: { shares: AmountShare[] }) {
  // Shares of 0 are dropped, as they would have a name but no visible slice. The memo keeps the
  // same array while shares is the same, so the option below isn't rebuilt on each render.
  const slices = useMemo(() => slicesOf(shares).filter(({ value }) => value), [shares]);
  const option = useMemo(() => namedPieOption(slices), [slices]);
  // Read after both memos, and the early return comes last: hooks must run in the same order at
  // any width. A resized window renders again and may switch the form.
  const isNarrow = useWindowDimensions().width < NARROW;
  if (isNarrow) return <PieChartList list={slices} />; // there is no room for names beside the ring
  return (
    <View style={styles.ring}>
      <ChartView option={option} height={253} />
    </View>
  );
}

/**
 * pointerEvents none lets a touch on the ring fall through to the card around it.
 */
const styles = StyleSheet.create({
  ring: { margin: -20, pointerEvents: 'none' }, // its labels need the room at the sides
  pending: { gap: 20 },
});
