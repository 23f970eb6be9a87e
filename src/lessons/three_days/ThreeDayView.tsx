/*
 * Shows a timetable that is swiped three days at a time and can be limited to some teachers.
 * `useThreeDays` supplies the pages, the first day in front and the chosen teachers; turns,
 * retries and a new choice go back to it. One `SameHours` is handed to the pages and keeps them
 * scrolled alike.
 */
import { useNavigation } from '@react-navigation/native';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { useLayoutEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { SwipePages } from '../../common/time/SwipePages';
import { SelectTeachersModal } from '../../org/SelectTeachersModal';
import { SameHours } from './SameHours';
import { minuteNow, ThreeDayViewCell } from './ThreeDayViewCell';
import { useThreeDays } from './useThreeDays';

/** Who teaches when, three days side by side. */
export default function ThreeDayView() {
  const navigation = useNavigation();
  const openModal = useModal();
  const { width } = useWindowDimensions();
  const days = useThreeDays();
  const { start, teachers } = days;

  // Made once and kept. A minute is a point high, so opening at 9:30 scrolls to 570.
  const [hours] = useState(() => new SameHours(start, minuteNow()));
  // After a turn the new page has to count as the front one, or its scrolling would be ignored as
  // mere following.
  useLayoutEffect(() => {
    hours.front = start;
  }, [hours, start]);

  // The pages are memoized, and a new function on each render would redraw them.
  const open = useStable((lesson_id: number) =>
    jumpPage(navigation, 'lesson_detail', { lesson_id }),
  );
  async function filter() {
    const chosen = await openModal(SelectTeachersModal, { chosen: teachers, with_no_limit: true });
    // Closing without a choice changes nothing, while an empty list is truthy and still gets
    // through to lift the limit.
    if (chosen) days.choose(chosen);
  }

  return (
    <Page
      ground={color.card}
      title={dayjs(start).format('YYYY年MM月')}
      right={
        days.canFilter && (
          <IconButton
            icon={ListFilter}
            label="筛选老师"
            look={teachers.length ? FILTERED : icon.row}
            onPress={filter}
          />
        )
      }
    >
      <SwipePages fill width={width} onTurn={days.turn}>
        {days.pages.map(({ day, known }) => (
          <ThreeDayViewCell
            key={day}
            day={day}
            width={width}
            known={known}
            hours={hours}
            jumpLessonDetail={open}
            onRetry={days.retry}
          />
        ))}
      </SwipePages>
    </Page>
  );
}

const FILTERED = { ...icon.row, color: color.blue };
