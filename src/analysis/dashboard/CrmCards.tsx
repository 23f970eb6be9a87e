/*
 * Asks for the figures of the enrolment area and draws them as three cards. The dashboard runs the
 * functions in crmAsks with its query, and their results come back in parts under the same keys,
 * so a key renamed here has to be renamed in the cards too. A PartCard hands the data of its part
 * to the function inside it. Pressing a card opens an analysis for the same period.
 */
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { CardColumns } from '../../common/controls/CardColumns';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import { shortYuanOf } from '../../common/DecimalUtils/yuanOf';
import { totalOf } from '../AmountShare';
import {
  getDashboardCrmBaseInfo,
  getDashboardLeadsSource,
  getDashboardTrialLessonConvert,
} from '../AnalysisApi/crm';
import { PartCard } from '../frame/PartCard';
import { rangeToToday } from '../frame/range';
import { PieChartList } from '../PieChartList';
import { countShares } from '../shares';
import type { AreaCardsProps, DashboardQuery } from './AreaCards';
import { RateWithStaff } from './RateWithStaff';

export const crmAsks = {
  // The four figures of the first card come from this one answer; the paid amount among them goes
  // through shortYuanOf.
  leads: ({ period }: DashboardQuery, loading: Loading) =>
    getDashboardCrmBaseInfo(rangeToToday(period), loading),
  // The card flattens an entry of the answer's list into its staff fields plus a rate. Nothing is
  // sorted on the way, so the top three are simply the first three of the answer.
  trials: ({ period }: DashboardQuery, loading: Loading) =>
    getDashboardTrialLessonConvert(rangeToToday(period), loading),
  // Turns the answer into shares here, so that the card can use the same list for the pie and for
  // the total in its middle.
  async sources({ period }: DashboardQuery, loading: Loading) {
    // Without as const, line_chart would widen to string in this variable and lose its literal
    // type.
    const wish = { ...rangeToToday(period), line_chart: 'new_leads_count' as const };
    const { new_leads_source_distribution: sources } = await getDashboardLeadsSource(wish, loading);
    return countShares(sources);
  },
};

/** New leads, and what came of them. */
export const CrmCards = ({ parts, retry, open }: AreaCardsProps<typeof crmAsks>) => (
  <CardColumns>
    <PartCard title="线索情况" part={parts.leads} retry={retry} onPress={open('leads_follow')}>
      {(leads) => (
        <View style={styles.figures}>
          <SideBySide>
            <Figure caption="新线索" value={leads.new_leads_count} unit="条" />
            <Figure caption="安排试听" value={leads.trial_lesson_count} unit="人次" />
          </SideBySide>
          <SideBySide>
            <Figure caption="新签学员" value={leads.reg_order_student_count} unit="人" />
            <Figure caption="新签金额" value={shortYuanOf(leads.reg_order_paid_amount)} />
          </SideBySide>
        </View>
      )}
    </PartCard>
    <PartCard
      title="试听转化率"
      part={parts.trials}
      retry={retry}
      onPress={open('trial_lesson_convert')}
    >
      {({ trail_lesson_convert_rate, list }) => (
        <RateWithStaff
          rate={trail_lesson_convert_rate}
          staff={list?.map((one) => ({ ...one.staff, rate: one.trail_lesson_convert_rate }))}
        />
      )}
    </PartCard>
    <PartCard title="新线索来源" part={parts.sources} retry={retry} onPress={open('leads_follow')}>
      {(shares) => (
        <PieChartList
          isNotShowZero
          isNotAmount
          list={shares}
          pieTitle="新线索总数"
          pieSubtext={`${totalOf(shares)}`}
        />
      )}
    </PartCard>
  </CardColumns>
);

const styles = StyleSheet.create({ figures: { gap: 16 } });
