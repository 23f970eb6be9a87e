/*
 * Shows a pair of days, or a hint while there is none, and opens the native calendar when pressed.
 * The answer goes to `onChange` and is not kept here, so the text changes once the owner passes
 * the new `value`.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { Text } from '../../app/Text';
import { useAppWindow } from '../../app/WindowParams';
import { formatTime } from '../CommonUtils/dateTexts';

/** The first seconds of the first and of the last day. */
export type DayPair = [start: number, end: number];

interface Props {
  value?: DayPair;
  onChange: (days: DayPair) => void;
}

/**
 * Takes seconds, as `DayPair` holds them.
 */
const dayText = (seconds: number) => formatTime(seconds, 'YYYY-MM-DD');

/** Among filters: asks for the days that something was on. */
export function DaysField({ value, onChange }: Props) {
  const { vcIdentifier } = useAppWindow();
  // The calendar is told which window it belongs to by `vcIdentifier`. With `single_style` off it
  // answers with a start and an end, which are put in the order of `DayPair`.
  const choose = () =>
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after: false, single_style: false },
      ({ start_time, end_time }) => onChange([start_time, end_time]),
    );
  return (
    <CustomButton style={styles.field} onPress={choose}>
      <CalendarDays {...icon.small} color={color.ink2} />
      <Text style={[text.row, !value && styles.hint]}>
        {value ? value.map(dayText).join('至') : LocalizedString('选择起始时间')}
      </Text>
    </CustomButton>
  );
}

/**
 * The radius is half the height, which makes the ends round.
 */
const styles = StyleSheet.create({
  field: {
    height: 44,
    paddingHorizontal: 16,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  hint: { color: color.hint },
});
