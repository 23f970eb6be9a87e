/*
 * Shows the year and month of a date, such as 2026年9月, beside a mark that turns upside down while
 * the calendar is open. It keeps no state of its own: the parent passes isOpen and has to change
 * it in onPress.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { DownMark } from '../../common/controls/DownMark';
import type { Day } from '../../common/time/Day';

interface Props {
  date: Day;
  isOpen: boolean;
  onPress: () => void;
}

/** The month of the chosen day, from which the calendar drops. */
export const MonthTitle = ({ date, isOpen, onPress }: Props) => (
  <CustomButton style={[styles.title, isOpen && styles.open]} hitSlop={5} onPress={onPress}>
    <Text style={text.header}>{dayjs(date).format(LocalizedString('YYYY年M月'))}</Text>
    <View style={isOpen && styles.up}>
      <DownMark ink={color.ink} />
    </View>
  </CustomButton>
);

/**
 * The radius of 17 is half the height of 34, which gives the ground shown while open fully round
 * ends.
 */
const styles = StyleSheet.create({
  title: {
    height: 34,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: 17,
  },
  open: { backgroundColor: color.bg },
  up: { transform: 'rotate(180deg)' },
});
