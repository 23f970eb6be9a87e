import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color } from '../../app/look';
import { dayjs } from '../CommonUtils/dayjs';
import { type Day, daysFrom, monthOf, moveDay } from './Day';
import { DayDisc } from './DayDisc';

interface Props {
  /** Of the month. */
  first: Day;
  today: Day;
  /** The marked ones. */
  chosen: readonly Day[];
  /** The days of the neighbouring months fill its weeks. */
  full?: boolean;
  onChange: (day: Day) => void;
}

/** The days of a month under their weekdays. */
export const MonthDays = memo(({ first, today, chosen, full, onChange }: Props) => {
  const before = (dayjs(first).day() + 6) % 7;
  const inkOf = (day: Day) => {
    if (chosen.includes(day)) return color.blue;
    if (day === today) return color.red;
    return day.startsWith(first.slice(0, 7)) ? color.ink : color.mute;
  };
  return (
    <View style={styles.month}>
      {!full && <View style={{ width: `${(before * 100) / 7}%` }} />}
      {(full ? daysFrom(moveDay(first, -before), 42) : monthOf(first)).map((day) => (
        <CustomButton
          key={day}
          style={styles.day}
          hideShadowView
          accessibilityLabel={day}
          aria-selected={chosen.includes(day)}
          onPress={() => onChange(day)}
        >
          <DayDisc
            figure={String(Number(day.slice(8)))}
            ink={inkOf(day)}
            isChosen={chosen.includes(day)}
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
