import { delay } from 'es-toolkit/promise';
import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { getDateMmethodTs } from '../CommonUtils/dateRanges';
import { dateFormattingMethod } from '../CommonUtils/dateTexts';
import { DownMark } from '../controls/DownMark';
import { DropDownMenu } from '../sheet/DropDownMenu';

/** Unix seconds, up to the first second after it. */
export interface TimeSlot {
  start_time: number;
  end_time: number;
  /** Of a named range. */
  name?: string;
}

interface Props {
  /** The present range. Without one nothing is drawn. */
  timeSlot?: TimeSlot;
  dateChange: (range: TimeSlot) => void;
  /** Chooses days instead of ranges. */
  is_single?: boolean;
  /** On a coloured header. */
  theme_color?: 'white';
  /** Drawn as a grey pill, over whose look `style` goes. */
  styleMode?: 'block';
  style?: StyleProp<ViewStyle>;
  /** The calendar offers the days after today. */
  select_today_after?: boolean;
}

const DAYS = ['today', 'yesterday'];
const RANGES = [...DAYS, 'thisWeek', 'lastWeek', 'thisMonth', 'lastMonth'];
const CALENDAR = 'calendar';
const DAY = 86400;

/** Names the range in force, and opens a menu to choose another. */
export function SelectTimeSlotView({ timeSlot, dateChange, is_single = false, ...props }: Props) {
  const openModal = useModal();
  const { vcIdentifier } = useAppWindow();
  const label = useRef<ViewInstance>(null);
  if (!timeSlot?.start_time || !timeSlot.end_time) return null;

  const presets = (is_single ? DAYS : RANGES).map((id) => ({ id, ...getDateMmethodTs(id) }));
  const present = presets.find(
    ({ start_time, end_time }) =>
      start_time === timeSlot.start_time && end_time === timeSlot.end_time,
  );

  const openMenu = () =>
    label.current?.measureInWindow(async (x, y, _width, height) => {
      const options = presets.map(({ id, name }) => ({ id, name: LocalizedString(name) }));
      const calendar = LocalizedString(is_single ? '选择日期' : '选择起止日期');
      const picked = await openModal(DropDownMenu, {
        options: [...options, { id: CALENDAR, name: calendar }],
        chosen: present?.id,
        x,
        y: y + height + 4,
      });
      if (!picked) return;
      await delay(400); // the menu is gone by then
      const range = getDateMmethodTs(picked);
      if (range) return dateChange(range);
      await delay(100);
      openCalendar();
    });

  const openCalendar = () =>
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after: props.select_today_after ?? false, single_style: is_single },
      ({ start_time, end_time, select_time }) =>
        dateChange(
          is_single
            ? { start_time: select_time, end_time: select_time + DAY }
            : { start_time, end_time: end_time + DAY },
        ),
    );

  const isBlock = props.styleMode === 'block';
  const ink = props.theme_color === 'white' ? color.card : color.ink;
  return (
    <View style={styles.row}>
      <View ref={label} style={styles.place}>
        <CustomButton
          style={[styles.label, isBlock && [styles.block, props.style]]}
          hideShadowView={!isBlock}
          hitSlop={8}
          onPress={openMenu}
        >
          <Text
            style={[isBlock ? text.bodyName : text.name, styles.name, { color: ink }]}
            numberOfLines={1}
            ellipsizeMode="middle"
          >
            {present ? LocalizedString(present.name) : datesOf(timeSlot, is_single)}
          </Text>
          <DownMark ink={ink} />
        </CustomButton>
      </View>
    </View>
  );
}

const datesOf = ({ start_time, end_time }: TimeSlot, is_single: boolean) => {
  const first = dateFormattingMethod(start_time, 1);
  return is_single ? first : `${first} ~ ${dateFormattingMethod(end_time - 1, 1)}`;
};

const styles = StyleSheet.create({
  row: { height: 48, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  place: { maxWidth: '100%' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  block: { height: 30, paddingHorizontal: 12, borderRadius: 15, backgroundColor: color.bg },
  name: { flexShrink: 1 },
});
