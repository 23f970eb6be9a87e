/*
 * Shows one month at a time with the neighbours ready on either side, and reports the day that is
 * pressed. The month in view is state of its own, which the arrows and the swipes both change
 * through `turn`. From it come three first days, one for each page that `SwipePages` holds, and
 * `MonthDays` draws the days. A press goes straight up to the caller.
 */
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { dayjs } from '../CommonUtils/dayjs';
import { type Day, moveDay } from './Day';
import { MonthDays } from './MonthDays';
import { SwipePages } from './SwipePages';
import { useToday } from './useToday';

interface Props {
  /** The calendar opens on its month. */
  date: Day;
  /** The marked days: `date` unless told otherwise. */
  chosen?: readonly Day[];
  /** The days of the neighbouring months show, too. */
  full?: boolean;
  /** That of the window unless told otherwise. */
  width?: number;
  /**
   * A press marks nothing by itself: the mark moves when the caller passes a new `date` or
   * `chosen`.
   */
  onChange: (day: Day) => void;
}

/** Any day to choose, month by month. */
export function MonthCalendar({ date, chosen, full, width: given, onChange }: Props) {
  // A new `[date]` on each render would make the memoised `MonthDays` draw all three months again.
  const marked = useMemo(() => chosen ?? [date], [chosen, date]);
  const today = useToday();
  const choose = useStable(onChange);
  // Read on the first render only, so a later `date` moves the mark but not the month in view.
  const [month, setMonth] = useState(date);
  const screen = useWindowDimensions().width;
  const width = given ?? Math.min(screen, layout.column.maxWidth);
  const turn = (way: -1 | 1) => setMonth(moveDay(month, way, 'month'));
  return (
    <View style={[styles.calendar, { width }]}>
      <View style={styles.header}>
        <IconButton icon={ChevronLeft} look={icon.row} label="上个月" onPress={() => turn(-1)} />
        <Text style={text.name}>{dayjs(month).format('YYYY年MM月')}</Text>
        <IconButton icon={ChevronRight} look={icon.row} label="下个月" onPress={() => turn(1)} />
      </View>
      <View style={styles.weekdays}>
        {WEEKDAYS.map((day) => (
          <Text key={day} style={[styles.weekday, day > 5 && styles.weekend]}>
            {LocalizedString(`week_${day}`)}
          </Text>
        ))}
      </View>
      <SwipePages width={width} onTurn={turn}>
        {[-1, 0, 1].map((way) => {
          // For 2026-09-16 the pages start at 2026-08-01, 2026-09-01 and 2026-10-01. After a swipe
          // the strip's middle moves along with the month, so a place keeps its key and its month
          // stays mounted.
          const first = `${moveDay(month, way, 'month').slice(0, 7)}-01`;
          return (
            <MonthDays
              key={first}
              first={first}
              today={today}
              chosen={marked}
              full={full}
              onChange={choose}
            />
          );
        })}
      </SwipePages>
    </View>
  );
}

/**
 * Monday is 1 and Sunday 7, matching the gap in `MonthDays`: 2026-09-01 is a Tuesday, (2 + 6) % 7
 * = 1 empty place.
 */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7];

const styles = StyleSheet.create({
  calendar: { alignSelf: 'center', paddingBottom: 8 },
  header: {
    height: 48,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  weekdays: { flexDirection: 'row' },
  weekday: { ...text.caption, flex: 1, lineHeight: 24, textAlign: 'center', color: color.ink2 },
  weekend: { color: color.blue },
});
