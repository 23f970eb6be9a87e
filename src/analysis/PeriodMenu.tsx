import { StyleSheet, View } from 'react-native';
import { SelectTimeSlotView } from '../common/time/SelectTimeSlotView';
import type { Period } from './GroupCount';

interface Props {
  period: Period;
  onChange: (period: Period) => void;
  /** Nothing has happened yet on the days to come: none is offered. */
  untilToday?: boolean;
}

/** Names the time that an analysis is about, and lets another be chosen. It stands over the cards. */
export const PeriodMenu = ({ period, onChange, untilToday }: Props) => (
  <View style={styles.row}>
    <SelectTimeSlotView
      styleMode="block"
      timeSlot={{ start_time: period.start_ts, end_time: period.end_ts }}
      select_today_after={!untilToday}
      dateChange={({ start_time, end_time }) =>
        onChange({ start_ts: start_time, end_ts: end_time })
      }
    />
  </View>
);

const styles = StyleSheet.create({ row: { paddingHorizontal: 20, alignItems: 'flex-start' } });
