/*
 * Draws seven round buttons, one for each weekday, and marks those in chosen. It keeps no state: a
 * tap hands the day's number to onPress, and the marks change once the parent passes a new chosen.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';

interface Props {
  /** 0 is Monday. */
  chosen: number[];
  /** "周一" in place of "一", for where nothing says what they are. */
  named?: boolean;
  /**
   * Called for chosen days as well; whether a tap adds or removes the day is up to the parent.
   */
  onPress: (day: number) => void;
}

/**
 * Counts from 0, whereas the days of TeacherAvailableTime run from 1 to 7, so values must be
 * shifted by one between the two.
 */
const DAYS = [0, 1, 2, 3, 4, 5, 6];

/** The days of the week, to choose any of them. */
export const Weekdays = ({ chosen, named, onPress }: Props) => (
  <View style={styles.week}>
    {DAYS.map((day) => {
      const isChosen = chosen.includes(day);
      // The translation keys start at 1: day 0 reads week_1, day 6 reads week_7.
      const name = LocalizedString(`week_${day + 1}`);
      return (
        <CustomButton
          key={day}
          style={[styles.day, named && styles.named, isChosen && (named ? styles.tint : styles.on)]}
          hitSlop={4}
          accessibilityLabel={LANGUAGE_IS_EN ? name : `星期${name}`}
          aria-selected={isChosen}
          onPress={() => onPress(day)}
        >
          <Text
            style={[
              named ? text.body : text.tab,
              isChosen && (named ? styles.tintedName : styles.name),
            ]}
          >
            {named && !LANGUAGE_IS_EN ? `周${name}` : name}
          </Text>
        </CustomButton>
      );
    })}
  </View>
);

/**
 * named, on and tint override parts of day, so they have to come after it in the style array.
 */
const styles = StyleSheet.create({
  week: { gap: 4, flexDirection: 'row', justifyContent: 'space-between' },
  day: {
    flexBasis: 36,
    flexShrink: 1,
    height: 36,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  named: { flexBasis: 40, height: 40 },
  on: { backgroundColor: color.blue },
  name: { ...text.tabName, color: color.card },
  tint: { backgroundColor: color.blueChosen },
  tintedName: { ...text.bodyName, color: color.blue },
});
