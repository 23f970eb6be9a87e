/*
 * Shows one student's attendance in a chosen month: the rate, the reasons for absence and a
 * comparison of months. useAttendance holds all the state. The page calls its load on opening,
 * again with the month that is picked, and without a month from the retry view. Each card appears
 * once its own part has come, so the page may be partly filled for a while or for good.
 */
import { useEffect, useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { ChartView } from '../../common/chart/ChartView';
import { fetchCharts } from '../../common/chart/fetchCharts';
import { Card } from '../../common/controls/Card';
import { DownMark } from '../../common/controls/DownMark';
import { Scroll } from '../../common/form/Scroll';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { chooseMonth } from '../../common/time/chooseMonth';
import { todayIs } from '../../common/time/Day';
import type { AttendanceMonths, AttendanceRate } from '../../students/StudentApi/attendance';
import { AbsenceShares } from './AbsenceShares';
import { countOption, rateOption } from './attendanceOptions';
import { useAttendance } from './useAttendance';

// Runs once, when this module is first evaluated, and not with each opening of the page.
fetchCharts();

interface Props {
  student_id?: number;
  student_name?: string;
  /** Unix seconds: a moment of the month to begin with. */
  start_ts?: number;
}

/** How often a student came in a month, why not, and how that compares. */
export default function StudentSignAnalysis({
  student_id = 0,
  student_name = '',
  start_ts = 0,
}: Props) {
  // month belongs to the figures on screen. It moves on when a part of the new month arrives, not
  // when the month is picked.
  const { month, rate, absences, months, error, isLoading, load } = useAttendance(
    student_id,
    start_ts,
  );
  // void drops the promise, because an effect may return nothing but a cleanup function. load is a
  // dependency, so it has to stay the same function between renders; otherwise each render would
  // start another load.
  useEffect(() => void load(start_ts), [load, start_ts]);

  async function changeMonth() {
    // A day such as 2024-03-15 is cut to 2024-03, which makes the current month the last one to
    // choose.
    const last = todayIs().slice(0, 7);
    // The choice goes through dayjs into Unix seconds, the unit that load and the requests take.
    load(dayjs(await chooseMonth(formatTime(month, 'YYYY-MM'), { last })).unix());
  }

  // The error is set only when all three parts failed, so it doesn't stand beside a card. A rate
  // may arrive as an empty object; without the check for keys it would be drawn as 0% of 0
  // lessons.
  return (
    <Page title={`${student_name}的出勤分析`}>
      <Scroll>
        <CustomButton style={styles.month} disabled={isLoading} onPress={changeMonth}>
          <Text style={text.name}>{formatTime(month, 'YYYY年M月')}</Text>
          <DownMark />
          {isLoading && <ActivityIndicator size="small" color={color.mute} />}
        </CustomButton>
        {error && <RequestErrorView error={error} onPress={() => load()} />}
        {rate && Object.keys(rate).length > 0 && <Rate {...rate} />}
        {absences && <AbsenceShares {...absences} />}
        {!!months?.x?.length && <Months months={months} />}
      </Scroll>
    </Page>
  );
}

/**
 * Only an explicit 0 means that the month had no lessons. A missing count goes to the other branch
 * and is written as 0. attendance_rate is already a percentage and is printed as it comes.
 */
const Rate = ({
  attendance_rate = 0,
  should_attendance_count,
  signed_count = 0,
}: AttendanceRate) => (
  <Card title="出勤率">
    {should_attendance_count === 0 ? (
      <Text style={text.body}>当月没有课节</Text>
    ) : (
      <>
        <Text style={text.figure}>
          {attendance_rate}
          <Text style={text.header}>%</Text>
        </Text>
        <Text style={text.small}>
          {`应出勤${should_attendance_count ?? 0}次，签到${signed_count}次`}
        </Text>
      </>
    )}
  </Card>
);

function Months({ months }: { months: AttendanceMonths }) {
  // Keeps the two option objects the same while months is the same, so a render caused by
  // something else, such as the end of loading, doesn't hand the charts new ones.
  const [rates, counts] = useMemo(() => [rateOption(months), countOption(months)], [months]);
  return (
    <Card title="月出勤率对比">
      <View style={styles.charts}>
        <ChartView option={rates} height={100} />
        <ChartView option={counts} height={200} />
      </View>
    </Card>
  );
}

/**
 * The negative margin of the charts lets them reach 8 further out on both sides than the rest of
 * the card's content.
 */
const styles = StyleSheet.create({
  month: {
    height: 44,
    paddingHorizontal: space.text,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
  },
  charts: { marginHorizontal: -8 },
});
