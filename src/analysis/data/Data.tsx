/*
 * Loads the business figures of one period as four parts and gives each part a card of its own.
 * `useParts` keeps the period and runs the loaders, and `Loaded` passes their results on to the
 * cards. Choosing another time slot reloads with the new period, while a retry reloads with the
 * current one. The detail pages that the cards open get the same days, so that their figures are
 * about the period chosen here.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { space, TABLET, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { CardColumns } from '../../common/controls/CardColumns';
import { Figure } from '../../common/controls/Figure';
import { Mist } from '../../common/controls/Mist';
import { SideBySide } from '../../common/controls/SideBySide';
import { shortYuanOf } from '../../common/DecimalUtils/yuanOf';
import { Loaded } from '../../common/load/Loaded';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import { TabScroll } from '../../home/TabScroll';
import { getDashboardLessonConsumeInfo } from '../AnalysisApi/consumption';
import { getFinanceIncomeExpendCompareLineChartByDay } from '../AnalysisApi/flow';
import { getDashboardOrderPaidInfo, getFinanceRegRenewAnalysis } from '../AnalysisApi/orders';
import { FlowCard } from '../dashboard/FlowCard';
import { PartCard } from '../frame/PartCard';
import { rangeOf, slotOf, spanOf } from '../frame/range';
import { useParts } from '../frame/useParts';
import { trendInks } from '../lineOption';
import { PieChartList } from '../PieChartList';
import { saleShares } from '../shares';

// Runs once, when this module is first imported, and not at each mount. Its result is not awaited,
// so rendering doesn't wait for it.
fetchCharts();

/**
 * What all four loaders depend on. A field added here also needs a first value in the options of
 * `useParts`.
 */
interface Query {
  period: TimeSlot;
}

/** The home tab with the business of all campuses, for whoever leads a headquarters or a region. */
export default function Data() {
  // With the header hidden, the page itself has to keep its top line clear of the status bar or
  // notch.
  const { top } = useSafeAreaInsets();
  // Follows the window and not the device: a rotation or a split screen renders anew with the
  // other padding.
  const isTablet = useWindowDimensions().width >= TABLET;
  // `query` is taken out because the head needs it, and so that it isn't spread into `Loaded`.
  // `reload` stays in `analysis`.
  const { query, ...analysis } = useParts(
    {
      // The parameter type is written at this first loader; the others leave theirs to inference.
      flow: ({ period }: Query, loading) =>
        getFinanceIncomeExpendCompareLineChartByDay(rangeOf(period), loading),
      consumption: ({ period }, loading) => getDashboardLessonConsumeInfo(rangeOf(period), loading),
      orders: ({ period }, loading) => getDashboardOrderPaidInfo(rangeOf(period), loading),
      // Fetched once for two uses: the sum goes in the middle of the pie and the shares become its
      // slices. Both come from one answer, so they are about the same orders.
      async sales({ period }, loading) {
        const sales = await getFinanceRegRenewAnalysis(rangeOf(period), loading);
        // The total stays as the server gave it and is made short only when drawn, by
        // `shortYuanOf`.
        return { total: sales.total_amount, shares: saleShares(sales) };
      },
    },
    { query: { period: slotOf({}) } },
  );
  // Reloads the whole analysis, not just the part whose card was pressed. `void` drops the
  // promise, as the cards expect nothing back.
  const retry = () => void analysis.reload();
  // Worked out at each render, so a page opened after a change of period gets the new days.
  const span = spanOf(query.period);
  // Shared by two cards, orders and sales shares, since both lead to the same page.
  const openOrders = () => pushPage('org_group_order_analysis', span);

  return (
    <Page hideHeader>
      <Mist />
      <View style={[styles.head, isTablet && styles.overPairs, { marginTop: top }]}>
        <Text style={text.ownName}>{LocalizedString('数据')}</Text>
        <SelectTimeSlotView
          styleMode="block"
          select_today_after
          timeSlot={query.period}
          dateChange={(period) => analysis.reload({ period })}
        />
      </View>
      <Loaded {...analysis}>
        {({ flow, consumption, orders, sales }) => (
          <TabScroll wide>
            <CardColumns>
              <FlowCard
                part={flow}
                retry={retry}
                onPress={() => pushPage('org_group_finance_flow_analysis', span)}
                inks={[trendInks.blue, trendInks.neon]}
              />
              <PartCard
                title="课消分析"
                part={consumption}
                retry={retry}
                onPress={() => pushPage('org_group_lesson_consume_analysis', span)}
              >
                {({ sign_count, consume_amount }) => (
                  <SideBySide>
                    <Figure
                      caption="签到人数"
                      value={sign_count}
                      unit={LANGUAGE_IS_EN ? undefined : '人'}
                    />
                    <Figure caption="课消金额" value={shortYuanOf(consume_amount)} />
                  </SideBySide>
                )}
              </PartCard>
              <PartCard title="订单分析" part={orders} retry={retry} onPress={openOrders}>
                {({ total_paid_amount, total_refund_amount }) => (
                  <SideBySide>
                    <Figure caption="订单实收" value={shortYuanOf(total_paid_amount)} />
                    <Figure caption="退款金额" value={shortYuanOf(total_refund_amount)} />
                  </SideBySide>
                )}
              </PartCard>
              <PartCard title="业绩占比" part={sales} retry={retry} onPress={openOrders}>
                {({ total, shares }) => (
                  <PieChartList
                    isYuan2Wan
                    list={shares}
                    pieTitle="报课总金额"
                    pieSubtext={shortYuanOf(total)}
                  />
                )}
              </PartCard>
            </CardColumns>
          </TabScroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * `overPairs` comes after `head` in the style array, so on a tablet its 44 and 24 replace the
 * paddings of the phone, and the rest of `head` still holds.
 */
const styles = StyleSheet.create({
  head: {
    height: 56,
    paddingLeft: space.text,
    paddingRight: 20,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  overPairs: { paddingLeft: 44, paddingRight: 24 }, // in line with the cards and their text
});
