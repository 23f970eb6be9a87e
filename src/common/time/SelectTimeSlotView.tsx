import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../controls/DownMark';
import { datesOf, namedSlots, type TimeSlot } from './TimeSlot';
import { useTimeMenu } from './useTimeMenu';

interface Props {
  /** The range in force. Without one nothing is drawn. */
  timeSlot?: TimeSlot;
  dateChange: (range: TimeSlot) => void;
  /** Chooses one day instead of a range. */
  is_single?: boolean;
  /** The calendar offers the days after today as well. */
  select_today_after?: boolean;
  /** Drawn as a white pill, in a header or over cards. */
  styleMode?: 'block';
}

/** Names the range in force, and opens a menu to choose another. */
export function SelectTimeSlotView({
  timeSlot,
  dateChange,
  is_single = false,
  select_today_after = false,
  styleMode,
}: Props) {
  const menu = useTimeMenu({ dateChange, is_single, select_today_after });
  if (!timeSlot?.start_time || !timeSlot.end_time) return null;

  const named = namedSlots(is_single).find(
    ({ start_time, end_time }) =>
      start_time === timeSlot.start_time && end_time === timeSlot.end_time,
  );
  const isBlock = styleMode === 'block';
  return (
    <View style={styles.row}>
      <View ref={menu.anchor} style={styles.anchor}>
        <CustomButton
          style={[styles.label, isBlock && styles.block]}
          hideShadowView={!isBlock}
          hitSlop={8}
          onPress={() => menu.open(named?.id)}
        >
          <Text
            style={[isBlock ? text.bodyName : text.name, styles.name]}
            numberOfLines={1}
            ellipsizeMode="middle"
          >
            {named ? LocalizedString(named.name) : datesOf(timeSlot, is_single)}
          </Text>
          <DownMark ink={color.ink} />
        </CustomButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 48, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  anchor: { maxWidth: '100%' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  block: { height: 30, paddingHorizontal: 12, borderRadius: 15, backgroundColor: color.card },
  name: { flexShrink: 1 },
});
