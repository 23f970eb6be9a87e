import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color } from '../../app/look';
import { dayjs } from '../CommonUtils/dayjs';
import { type Day, monthOf } from './Day';
import { DayDisc } from './DayDisc';

interface Props {
  /** Of the month. */
  first: Day;
  today: Day;
  /** The marked day. */
  date: Day;
  onChange: (day: Day) => void;
}

/** The days of a month under their weekdays. */
export const MonthDays = memo(({ first, today, date, onChange }: Props) => {
  const before = (dayjs(first).day() + 6) % 7;
  return (
    <View style={styles.month}>
      <View style={{ width: `${(before * 100) / 7}%` }} />
      {monthOf(first).map((day) => (
        <CustomButton
          key={day}
          style={styles.day}
          hideShadowView
          accessibilityLabel={day}
          aria-selected={day === date}
          onPress={() => onChange(day)}
        >
          <DayDisc
            figure={String(Number(day.slice(8)))}
            ink={day === date ? color.blue : day === today ? color.red : color.ink}
            isChosen={day === date}
          />
        </CustomButton>
      ))}
    </View>
  );
});

const HEIGHT = 44;

const styles = StyleSheet.create({
  /** Room for six weeks, so that nothing moves from month to month. */
  month: { height: 6 * HEIGHT, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start' },
  day: { width: `${100 / 7}%`, height: HEIGHT, alignItems: 'center', justifyContent: 'center' },
});
