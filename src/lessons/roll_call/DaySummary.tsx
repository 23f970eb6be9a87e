/*
 * Draws the line that sums up a day's roll call and, when pressed, opens the statistics window for
 * that day. The words come from summaryLine, and the day's bounds are worked out from date at the
 * moment of the press.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN } from '../../app/LocalizationUtils';
import { color, space, TABLET, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { Arrow } from '../../common/controls/Arrow';
import { DAY, type Day } from '../../common/time/Day';
import type { LessonsOfDay } from '../LessonApi/timetable';
import { summaryLine } from './summaryLine';

/** What the day's roll call comes to. It opens the figures behind it. */
export function DaySummary({ date, list }: { date: Day; list?: LessonsOfDay }) {
  const isWide = useWindowDimensions().width >= TABLET;
  const line = list && summaryLine(list);
  // A list that hasn't come yet and a reply with nothing to sum up both end here, with a gap of
  // space.card in place of the button.
  if (!line) return <View style={styles.none} />;

  function open() {
    // Local midnight in seconds, so DAY has to be in seconds too: the window runs from midnight to
    // midnight + 86400.
    const start_ts = dayjs(date).unix();
    pushPage('sign_statistic', { start_ts, end_ts: start_ts + DAY });
  }
  return (
    <CustomButton style={[styles.line, isWide && styles.wide]} hideShadowView onPress={open}>
      <Text style={styles.text} numberOfLines={2}>
        {line}
      </Text>
      <Arrow />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  none: { height: space.card },
  line: {
    height: 40,
    maxWidth: '100%',
    paddingHorizontal: space.text,
    gap: 3,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
  },
  wide: { height: 48, paddingHorizontal: 44 },
  text: {
    ...(LANGUAGE_IS_EN ? text.small : text.body),
    flexShrink: 1,
    color: color.blue,
    textAlign: 'right',
  },
});
