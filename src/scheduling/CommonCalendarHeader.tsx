/*
 * Shows a swipeable strip of weeks with the selected day marked and, unless is_sign is set, named
 * below. The selection belongs to the parent: the header draws from date and reports changes
 * through the two callbacks. A tap on a day calls changeSelectDate alone; a swipe goes through
 * turn, which also asks for the lessons of the new week. Once the parent passes the new date, the
 * three pages are worked out around it.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, TABLET, text } from '../app/look';
import { Text } from '../app/Text';
import { useStable } from '../app/useStable';
import { dayjs } from '../common/CommonUtils/dayjs';
import { type Day, moveDay, weekNumber, weekOf } from '../common/time/Day';
import { SwipePages } from '../common/time/SwipePages';
import { useToday } from '../common/time/useToday';
import { WeekDay } from './WeekDay';

interface Props {
  /** The selected day. */
  date: Day;
  /** The days that have lessons. */
  timetable?: Day[];
  /** Leaves out the line that names the selected day. */
  is_sign?: boolean;
  changeSelectDate: (day: Day) => void;
  /** Another week shows, on this day. */
  refreshLessonTimetable: (day: Day) => void;
}

/** A strip of weeks to choose a day from. A swipe goes to the same weekday of the next week. */
export function CommonCalendarHeader({ date, timetable = [], is_sign, ...props }: Props) {
  const { width } = useWindowDimensions();
  const today = useToday();
  // WeekDay is memoised, and a handler with a new identity on each render would redraw all the
  // days each time.
  const select = useStable(props.changeSelectDate);

  // From 2024-01-17, way 1 gives 2024-01-24. It counts from the date prop, so a parent that
  // ignores changeSelectDate stays on its week.
  function turn(way: -1 | 1) {
    const day = moveDay(date, way, 'week');
    props.changeSelectDate(day);
    props.refreshLessonTimetable(day);
  }

  return (
    <View style={[styles.strip, width >= TABLET && styles.wide]}>
      <View style={styles.days}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={styles.weekday}>
            {LocalizedString(name)}
          </Text>
        ))}
      </View>
      <SwipePages width={width} onTurn={turn}>
        {[-1, 0, 1].map((way) => {
          // The neighbouring pages mark their own day too, so the same weekday is already selected
          // when a page slides in.
          const selected = moveDay(date, way, 'week');
          // Its first day is the page's key. After a turn from 17 to 24 January, the week of the
          // 22nd moves from last to middle under the same key.
          const week = weekOf(selected);
          return (
            <View key={week[0]} style={styles.days}>
              {week.map((day) => (
                <WeekDay
                  key={day}
                  day={day}
                  today={today}
                  isSelected={day === selected}
                  hasLessons={timetable.includes(day)}
                  onPress={select}
                />
              ))}
            </View>
          );
        })}
      </SwipePages>
      {!is_sign && (
        <Text style={styles.line}>
          第{weekNumber(date)}周 {dayjs(date).format('YYYY年MM月DD日 周dd')}
        </Text>
      )}
    </View>
  );
}

/**
 * Translation keys, with Monday first; the order must match the days of weekOf, as each name
 * stands above its column.
 */
const WEEKDAYS = ['week_1', 'week_2', 'week_3', 'week_4', 'week_5', 'week_6', 'week_7'];

const styles = StyleSheet.create({
  strip: { paddingBottom: 4, backgroundColor: color.card },
  wide: { paddingTop: 4, paddingBottom: 8 },
  days: { flexDirection: 'row' },
  weekday: { ...text.caption, flex: 1, lineHeight: 20, textAlign: 'center', color: color.ink2 },
  line: { ...text.small, paddingVertical: 4, textAlign: 'center' },
});
