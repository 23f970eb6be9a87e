import { xor } from 'es-toolkit';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { DropPanel } from '../../common/sheet/DropPanel';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import { DaysField } from '../../common/time/DaysField';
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
/** Narrows the records of a student to some days and classes. */
export function StudentSignRecordFilterModal({ top, classes, close, ...given }: Props) {
  const [range, setRange] = useState(given.range);
  const [classIds, setClassIds] = useState(given.classIds);

  function reset() {
    setRange(undefined);
    setClassIds([]);
  }

  return (
    <DropPanel top={top}>
      <ScrollView contentContainerStyle={styles.sections}>
        <Text style={text.name}>时间</Text>
        <DaysField
          value={range && [range.start_time, range.end_time - DAY]}
          onChange={([start_time, end]) => setRange({ start_time, end_time: end + DAY })}
        />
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
  next: { marginTop: 12 },
  buttons: { paddingBottom: 20 },
});
