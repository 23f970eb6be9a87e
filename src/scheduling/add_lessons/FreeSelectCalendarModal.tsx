/*
 * Lets the user tap days on and off in a sheet and closes with the whole list. The taps change a
 * draft of their own, so cancelling closes with no value and the opener can keep its old days.
 */
import { xor } from 'es-toolkit/array';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Closable } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { SHEET_WIDTH, SheetSurface } from '../../common/sheet/SheetSurface';
import { type Day, todayIs } from '../../common/time/Day';
import { MonthCalendar } from '../../common/time/MonthCalendar';

interface Props extends Closable<Day[]> {
  dates: Day[];
}

/** Picks any number of days. */
export function FreeSelectCalendarModal({ dates, close }: Props) {
  const { width } = useWindowDimensions();
  // Starts as the days passed in; each tap makes a new array through xor, which adds a day or
  // takes it out, and dates stays untouched.
  const [chosen, setChosen] = useState(dates);
  return (
    <SheetSurface>
      <View style={styles.top}>
        <HeaderButton plain title="取消" onPress={() => close()} />
        <HeaderButton title="确定" onPress={() => close(chosen.toSorted())} />
      </View>
      <ScrollView style={styles.calendar}>
        <MonthCalendar
          full
          date={dates[0] ?? todayIs()}
          chosen={chosen}
          width={Math.min(width, SHEET_WIDTH)}
          onChange={(day) => setChosen((old) => xor(old, [day]))}
        />
      </ScrollView>
    </SheetSurface>
  );
}

/**
 * The calendar is as tall as its content, but shrinks and scrolls when the sheet has less room.
 */
const styles = StyleSheet.create({
  top: {
    height: 60,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  calendar: { flexGrow: 0, flexShrink: 1 },
});
