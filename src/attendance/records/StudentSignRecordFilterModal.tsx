import { xor } from 'es-toolkit';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Choices } from '../../common/controls/Choices';
import { DropPanel } from '../../common/sheet/DropPanel';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import type { TimeSlot } from '../../common/time/TimeSlot';

export interface SignFilters {
  range?: TimeSlot;
  classIds: number[];
}
interface Props extends SignFilters, Closable<SignFilters> {
  /** Where it drops from. */
  top: number;
  classes: { id: number; name: string }[];
}

const DAY = 86_400;
const dayText = (seconds: number) => formatTime(seconds, 'YYYY-MM-DD');

/** Narrows the records of a student to some days and classes. */
export function StudentSignRecordFilterModal({ top, classes, close, ...given }: Props) {
  const { vcIdentifier } = useAppWindow();
  const [range, setRange] = useState(given.range);
  const [classIds, setClassIds] = useState(given.classIds);

  const chooseDays = () =>
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after: false, single_style: false },
      ({ start_time, end_time }) => setRange({ start_time, end_time: end_time + DAY }),
    );
  function reset() {
    setRange(undefined);
    setClassIds([]);
  }

  return (
    <DropPanel top={top}>
      <ScrollView contentContainerStyle={styles.sections}>
        <Text style={text.name}>时间</Text>
        <CustomButton style={styles.days} onPress={chooseDays}>
          <CalendarDays {...icon.small} color={color.ink2} />
          <Text style={[text.row, !range && styles.hint]}>
            {range
              ? `${dayText(range.start_time)}至${dayText(range.end_time - DAY)}`
              : '选择起始时间'}
          </Text>
        </CustomButton>
        {classes.length > 0 && (
          <>
            <Text style={[text.name, styles.next]}>班级</Text>
            <Choices
              pairs
              options={classes}
              chosen={classIds}
              onPress={(id) => setClassIds(xor(classIds, [id]))}
            />
          </>
        )}
      </ScrollView>
      <View style={styles.buttons}>
        <SheetChoice
          second={{ title: '重置', onPress: reset }}
          first={{ title: '确定', onPress: () => close({ range, classIds }) }}
        />
      </View>
    </DropPanel>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 12, paddingHorizontal: space.inside, paddingTop: 20, paddingBottom: 8 },
  days: {
    height: 44,
    paddingHorizontal: 16,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  hint: { color: color.hint },
  next: { marginTop: 12 },
  buttons: { paddingBottom: 20 },
});
