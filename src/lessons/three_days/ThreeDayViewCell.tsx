/*
 * Draws one page of the timetable: day names above a scroll view with hour lines and lesson
 * blocks, or an error with a retry. The lessons arrive as `known`, are laid out by
 * `handleLessonData` and placed with a point for each minute. Scrolling is reported to the shared
 * `SameHours`, which moves the other pages along.
 */
import { memo, useCallback, useDeferredValue, useMemo } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ApiError } from '../../app/api';
import { color, HAIRLINE, TABLET } from '../../app/look';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { RequestErrorView } from '../../common/load/RequestErrorView';
import { type Day, moveDay } from '../../common/time/Day';
import { useToday } from '../../common/time/useToday';
import type { LessonBlock } from '../LessonApi/timetable';
import { DayNames } from './DayNames';
import { HourLines } from './HourLines';
import { handleLessonData } from './handleLessonData';
import { LessonBlockView } from './LessonBlockView';
import type { SameHours } from './SameHours';
import { AXIS } from './sizes';

interface Props {
  /** The first of its three days. */
  day: Day;
  width: number;
  /**
   * Undefined while loading; an empty list means days without lessons, and ends the spinner just
   * as an error does.
   */
  known?: LessonBlock[] | ApiError;
  hours: SameHours;
  jumpLessonDetail: (lesson_id: number) => void;
  onRetry: (day: Day) => void;
}

export const minuteNow = () => dayjs().hour() * 60 + dayjs().minute();

/** Three days of the timetable, a point for each minute. */
export const ThreeDayViewCell = memo(
  ({ day, width, hours, jumpLessonDetail, onRetry, ...props }: Props) => {
    // Drawn bit by bit, so that no swipe has to wait for a page that is still out of sight.
    const known = useDeferredValue(props.known);
    // False in the first render and true in a deferred one right after, so the hour lines don't
    // hold up a new page.
    const hasHours = useDeferredValue(true, false);
    const { bottom } = useSafeAreaInsets();
    const today = useToday();
    const days = [day, moveDay(day, 1), moveDay(day, 2)];
    // What the hour axis leaves is split evenly, just as the flexible columns do; the blocks need
    // it as a number.
    const dayWidth = (width - AXIS) / days.length;
    // Laid out again when the lessons change, not on each render. Loading and errors give an empty
    // record, hence the `?.` where a day is read.
    const lessons = useMemo(
      () => handleLessonData(known instanceof ApiError ? [] : (known ?? [])),
      [known],
    );
    // Has to stay the same function between renders: React would otherwise detach and join the
    // view again, scrolling it each time. What `join` returns is the cleanup that takes the view
    // out.
    const join = useCallback(
      (view: ScrollViewInstance | null) => hours.join(day, view),
      [hours, day],
    );

    // Later layers cover earlier ones: day grounds, hour lines, the line for now, lessons, and the
    // dot on top. Below midnight there is room for the safe area: an inset of 34 gives 1440 + 44,
    // none gives 1440 + 20.
    return (
      <View style={styles.page}>
        <DayNames days={days} today={today} isBusy={!known} />
        {known instanceof ApiError ? (
          <RequestErrorView error={known} onPress={() => onRetry(day)} />
        ) : (
          <ScrollView
            ref={join}
            style={styles.hours}
            bounces={false}
            showsVerticalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={({ nativeEvent }) => hours.scrolled(day, nativeEvent.contentOffset.y)}
          >
            <View style={{ height: HEIGHT + (bottom ? bottom + 10 : 20) }}>
              <View style={styles.days}>
                {days.map((one) => (
                  <View key={one} style={[styles.day, one === today && styles.today]} />
                ))}
              </View>
              {hasHours && <HourLines />}
              <View style={styles.days}>
                {days.map((one) => (
                  <View key={one} style={styles.lessons}>
                    {one === today && <View style={[styles.now, { top: minuteNow() }]} />}
                    {lessons[one]?.map((placed) => (
                      <LessonBlockView
                        key={placed.lesson.id}
                        {...placed}
                        dayWidth={dayWidth}
                        isLarge={width >= TABLET}
                        onPress={jumpLessonDetail}
                      />
                    ))}
                    {one === today && <View style={[styles.dot, { top: minuteNow() - 3.5 }]} />}
                  </View>
                ))}
              </View>
            </View>
          </ScrollView>
        )}
      </View>
    );
  },
);

/**
 * A point for each minute, so start minutes serve as `top` without conversion.
 */
const HEIGHT = 24 * 60;
/**
 * Half of it hangs over the left edge of the day. At minute 570 the dot spans 566.5 to 574.5,
 * centred on the line from 570 to 571.
 */
const DOT = 8;

/**
 * The dot lets touches through to a lesson beneath it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.card },
  hours: { flex: 1 },
  days: {
    position: 'absolute',
    left: AXIS,
    right: 0,
    top: 0,
    height: HEIGHT,
    flexDirection: 'row',
  },
  day: { flex: 1, borderRightWidth: HAIRLINE, borderColor: color.line },
  today: { backgroundColor: '#F8F8F9' },
  lessons: { flex: 1 },
  now: { position: 'absolute', left: 0, right: 2, height: 1, backgroundColor: color.red },
  dot: {
    position: 'absolute',
    left: -DOT / 2,
    width: DOT,
    height: DOT,
    borderRadius: DOT / 2,
    backgroundColor: color.red,
    pointerEvents: 'none',
  },
});
