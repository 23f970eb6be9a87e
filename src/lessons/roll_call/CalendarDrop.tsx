import { Pressable, StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import type { Day } from '../../common/time/Day';
import { MonthCalendar } from '../../common/time/MonthCalendar';

interface Props {
  date: Day;
  onChange: (day: Day) => void;
  onClose: () => void;
}

/** The month calendar under the header. It stays while days are tried; a tap beside it closes it. */
export const CalendarDrop = ({ date, onChange, onClose }: Props) => (
  <View style={StyleSheet.absoluteFill}>
    <Pressable
      style={[StyleSheet.absoluteFill, styles.veil]}
      accessibilityLabel="关闭"
      onPress={onClose}
    />
    <View style={styles.paper}>
      <MonthCalendar date={date} onChange={onChange} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  veil: { backgroundColor: color.veil },
  paper: { backgroundColor: color.card },
});
