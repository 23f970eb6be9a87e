/*
 * Draws the heading above three days of the timetable: day of the month and weekday, with a
 * spinner in the corner while lessons are loading. The corner is as wide as the hour axis and the
 * names share the rest evenly, which keeps them above their columns.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, HAIRLINE, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import type { Day } from '../../common/time/Day';
import { AXIS } from './sizes';

interface Props {
  days: Day[];
  today: Day;
  /** Their lessons are still to come. */
  isBusy: boolean;
}

export const DayNames = ({ days, today, isBusy }: Props) => (
  <View style={styles.names}>
    <View style={styles.corner}>
      {isBusy && <ActivityIndicator size={14} color={color.blue} />}
    </View>
    {days.map((day) => {
      // Days compare as text, which works because the parts run from year to day with leading
      // zeros: 2026-09-09 comes before 2026-09-19. Coming days give false and keep their own
      // colour.
      const ink = day === today ? styles.today : day < today && styles.past;
      return (
        <View key={day} style={styles.name}>
          <Text style={[text.lessonTime, ink]}>{day.slice(-2)}</Text>
          <Text style={[styles.weekday, ink]}>{LocalizedString(dayjs(day).format('周dd'))}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  names: {
    height: 49,
    flexDirection: 'row',
    borderBottomWidth: HAIRLINE,
    borderColor: color.line,
  },
  corner: { width: AXIS, alignItems: 'center', justifyContent: 'center' },
  name: {
    flex: 1,
    paddingTop: 8,
    paddingLeft: 7,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'baseline',
  },
  weekday: { ...text.tabBar, color: color.ink },
  past: { color: color.mute },
  today: { color: color.blue },
});
