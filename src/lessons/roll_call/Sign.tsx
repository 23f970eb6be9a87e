/*
 * Puts the roll call tab together: the title bar, the strip of weeks, the lessons of the day and
 * the calendar that drops over them. useRollCall holds the date, the filter and the lists; kept
 * here is just whether the calendar is open. The strip changes the day through choose, which loads
 * after a delay, while the calendar and the filter go through reload, which loads at once.
 */
import Columns3 from 'lucide-react-native/icons/columns-3';
import ListFilter from 'lucide-react-native/icons/list-filter';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { CommonBottomShadow } from '../../common/controls/CommonBottomShadow';
import { CommonCalendarHeader } from '../../scheduling/CommonCalendarHeader';
import { CalendarDrop } from './CalendarDrop';
import { DayLessons } from './DayLessons';
import { MonthTitle } from './MonthTitle';
import { useRollCall } from './useRollCall';

/** The home tab on which a teacher starts the school day. */
export default function Sign() {
  const day = useRollCall();
  const { date, filter: teachers, reload } = day;
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  const openModal = useModal();

  async function chooseTeachers() {
    setCalendarOpen(false);
    // Loaded on demand, so the tab opens without the code of the modal.
    const { SelectTeachersModal } = await import('../../org/SelectTeachersModal');
    const chosen = await openModal(SelectTeachersModal, { chosen: teachers, with_no_limit: true });
    // An empty array is truthy, so choosing nobody in particular lifts the filter. A result that
    // is undefined leaves everything as it was.
    if (chosen) reload('spinner', { filter: chosen });
  }
  function openThreeDays() {
    setCalendarOpen(false);
    pushPage('three_day_view');
  }

  // The filter button goes by the list on screen rather than by the chosen day's, so it doesn't
  // vanish while another day loads.
  return (
    <Page
      ground={color.card}
      left={
        <View style={styles.side}>
          {day.lists.at(-1)?.list?.view_configs?.teacher_filter_enable && (
            <IconButton
              icon={ListFilter}
              label="筛选老师"
              look={teachers.length ? FILTERED : icon.row}
              onPress={chooseTeachers}
            />
          )}
        </View>
      }
      middle={
        <MonthTitle
          date={date}
          isOpen={isCalendarOpen}
          onPress={() => setCalendarOpen(!isCalendarOpen)}
        />
      }
      right={
        <IconButton icon={Columns3} label="三日课表" look={icon.row} onPress={openThreeDays} />
      }
    >
      <View style={styles.body}>
        <CommonCalendarHeader
          is_sign
          date={date}
          timetable={day.timetable}
          changeSelectDate={day.choose}
          refreshLessonTimetable={day.loadTimetable}
        />
        <DayLessons {...day} />
        <CommonBottomShadow bottom={-1} />
        {isCalendarOpen && (
          <CalendarDrop
            date={date}
            onChange={(date) => reload('overlay', { date })}
            onClose={() => setCalendarOpen(false)}
          />
        )}
      </View>
    </Page>
  );
}

/**
 * Blue tells that the lessons are narrowed down to some teachers.
 */
const FILTERED = { ...icon.row, color: color.blue };

const styles = StyleSheet.create({
  body: { flex: 1 },
  side: { width: 44 }, // keeps the title in the middle
});
