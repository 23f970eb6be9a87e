import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color } from '../app/look';
import type { Day } from '../common/time/Day';
import { DayDisc } from '../common/time/DayDisc';

interface Props {
  day: Day;
  today: Day;
  isSelected: boolean;
  hasLessons: boolean;
  onPress: (day: Day) => void;
}

/** A day of the week strip: blue today, dark when it is to come, grey when it is over. */
export const WeekDay = memo(({ day, today, isSelected, hasLessons, onPress }: Props) => (
  <CustomButton
    style={styles.day}
    hideShadowView
    accessibilityLabel={day}
    aria-selected={isSelected}
    onPress={() => onPress(day)}
  >
    <DayDisc
      figure={day.slice(8)}
      ink={day === today ? color.blue : day > today ? color.ink : color.mute}
      isChosen={isSelected}
      hasDot={hasLessons}
    />
  </CustomButton>
));

const styles = StyleSheet.create({
  day: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'center' },
});
