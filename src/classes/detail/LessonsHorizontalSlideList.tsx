import { useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import { jumpPage } from '../../app/navigation';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useDebounce } from '../../common/CommonUtils/useDebounce';
import type { Lesson } from '../../lessons/Lesson';
import { LessonCell } from './LessonCell';

/** From one lesson to the next. */
const STEP = 110;

/** The lesson of today, or else the next one, or else the last one. */
function nearestLesson(lessons: Lesson[]) {
  const today = lessons.findIndex(({ start_time }) =>
    dayjs.unix(start_time).isSame(dayjs(), 'day'),
  );
  if (today >= 0) return today;
  const next = lessons.findIndex(({ start_time }) => start_time > Date.now() / 1000);
  return next >= 0 ? next : lessons.length - 1;
}

/** The lesson in the middle once the slider has moved so far. */
const getCenteredItemIndex = (offset: number, count: number) =>
  Math.max(0, Math.min(count - 1, Math.round(offset / STEP)));

/** Lessons to slide through. The one in the middle is chosen, and a tap opens it. */
export function LessonsHorizontalSlideList({ lessons }: { lessons: Lesson[] }) {
  const navigation = useNavigation();
  const scroll = useRef<ScrollViewInstance>(null);
  const [width, setWidth] = useState(0);
  const [chosenId, choose] = useState(() => lessons[nearestLesson(lessons)].id);
  const known = lessons.findIndex(({ id }) => id === chosenId);
  const chosen = known < 0 ? nearestLesson(lessons) : known;

  const centre = useCallback(
    (place: number, animated: boolean) => scroll.current?.scrollTo({ x: place * STEP, animated }),
    [],
  );
  function choosePlace(place: number) {
    choose(lessons[place].id);
    centre(place, true);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new width or number moves them
  useLayoutEffect(() => {
    if (width) centre(chosen, false);
  }, [width, lessons.length]);

  const settle = useDebounce((offset: number) => {
    const place = getCenteredItemIndex(offset, lessons.length);
    if (place !== chosen) choosePlace(place);
  }, 300);

  function press({ id }: Lesson, place: number) {
    if (place !== chosen) return choosePlace(place);
    jumpPage(navigation, 'lesson_detail', { lesson_id: id, is_from_class_detail: true });
  }

  return (
    <ScrollView
      ref={scroll}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.slider}
      contentContainerStyle={{ paddingHorizontal: Math.max(0, (width - STEP) / 2) }}
      scrollEventThrottle={16}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onScroll={({ nativeEvent }) => settle(nativeEvent.contentOffset.x)}
    >
      {lessons.map((lesson, place) => (
        <LessonCell
          key={lesson.id}
          lesson={lesson}
          chosen={place === chosen}
          onPress={() => press(lesson, place)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  /** The first of three lessons begins where the text above it begins. */
  slider: { flexGrow: 0, marginHorizontal: 10, marginBottom: 16 },
});
