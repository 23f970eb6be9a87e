/*
 * Asks for the lesson figures and draws them as three cards: what was consumed, who attended and
 * what is left on cards. Consumption and attendance follow the period of the query, while the
 * remainder doesn't and is kept between reloads. The asks are therefore made by a function, whose
 * variable lives as long as the object it returns.
 */
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { cardColors } from '../../app/look';
import { handleYuan2Wan } from '../../common/CommonUtils/handleYuan2Wan';
import { CardColumns } from '../../common/controls/CardColumns';
import { Figure } from '../../common/controls/Figure';
import { getAnalysisAttendancesRateByTeacher } from '../AnalysisApi/attendance';
import { getDashboardStudentCardRemain, type Remain } from '../AnalysisApi/cards';
import { getDashboardLessonConsumeLineChartByDay } from '../AnalysisApi/consumption';
import { askConsumption } from '../consumption';
import { PartCard } from '../frame/PartCard';
import { daysOf, rangeToToday } from '../frame/range';
import { RemainFigures } from '../metrics/RemainFigures';
import type { AreaCardsProps, DashboardQuery } from './AreaCards';
import { FigureWithTrend } from './FigureWithTrend';
import { RateWithStaff, rated } from './RateWithStaff';

export function educationAsks() {
  /** It doesn't depend on the time: once it is there, it stays. */
  let remain: Remain = {};
  return {
    // askConsumption calls back with class_hour and, if the school sells stored value, once more
    // with fee, both times for the same range. Otherwise fees is undefined and the card leaves out
    // its second line.
    consumption: ({ period }: DashboardQuery, loading: Loading) =>
      askConsumption((consume_type) =>
        getDashboardLessonConsumeLineChartByDay({ ...rangeToToday(period), consume_type }, loading),
      ),
    // This request takes its range through daysOf, unlike the one above. The card drops teachers
    // at 0.00% before the best three are picked.
    attendance: ({ period }: DashboardQuery, loading: Loading) =>
      getAnalysisAttendancesRateByTeacher(daysOf(rangeToToday(period)), loading),
    async remain(_: DashboardQuery, loading: Loading) {
      // An object without keys means not loaded yet. If the request fails, nothing is assigned, so
      // the next reload asks again; after a success, a change of period sends no further request.
      if (!Object.keys(remain).length) remain = await getDashboardStudentCardRemain(loading);
      return remain;
    },
  };
}

/**
 * The second colour of a card type is the ink of its trend, here for class hours and below for
 * stored value.
 */
const [, RED] = cardColors.class_hour;
const [, OLIVE] = cardColors.fee;

/** Lessons: what they took off cards, who came, and what is left. */
export const EducationCards = ({
  parts,
  retry,
  open,
}: AreaCardsProps<ReturnType<typeof educationAsks>>) => (
  <CardColumns>
    <PartCard
      title="课消数量"
      part={parts.consumption}
      retry={retry}
      onPress={open('org_group_lesson_consume_analysis')}
    >
      {({ hours, fees }) => (
        <View style={styles.lines}>
          <FigureWithTrend values={hours.y?.data} ink={RED}>
            <Figure caption="课时消耗" value={hours.class_hour_consume ?? 0} unit="课时" />
          </FigureWithTrend>
          {fees && (
            <FigureWithTrend values={fees.y?.data} ink={OLIVE}>
              <Figure caption="储值额消耗" value={handleYuan2Wan(fees.fee_consume)} unit="元" />
            </FigureWithTrend>
          )}
        </View>
      )}
    </PartCard>
    <PartCard
      title="到课率"
      part={parts.attendance}
      retry={retry}
      onPress={open('attendances_rate')}
    >
      {({ total_rate, attendances = [] }) => (
        <RateWithStaff rate={total_rate} staff={rated(attendances)} />
      )}
    </PartCard>
    <PartCard title="课卡剩余" part={parts.remain} retry={retry} onPress={open('card_remain')}>
      {(remain) => <RemainFigures {...remain} />}
    </PartCard>
  </CardColumns>
);

const styles = StyleSheet.create({ lines: { gap: 10 } });
