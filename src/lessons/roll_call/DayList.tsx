/*
 * Lays a day's lessons out in rows of one or two, depending on the window's width, below the day's
 * summary. The summary gets the whole list, the rows get it in chunks, and pulling down calls
 * reload with a spinner.
 */
import { chunk } from 'es-toolkit/array';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { memo, useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { TABLET } from '../../app/look';
import { Picture } from '../../app/Picture';
import { List } from '../../common/list/List';
import type { Day } from '../../common/time/Day';
import type { LessonsOfDay } from '../LessonApi/timetable';
import { DaySummary } from './DaySummary';
import { LessonRow, ROW_HEIGHT } from './LessonRow';

interface Props {
  date: Day;
  list?: LessonsOfDay;
  /** Another day is chosen, whose list has yet to come. */
  isLate: boolean;
  refreshing: boolean;
  reload: (wait: 'spinner') => void;
}

/** The lessons of a day, under what their roll call comes to. */
export const DayList = memo(({ date, list, isLate, refreshing, reload }: Props) => {
  const perRow = useWindowDimensions().width < TABLET ? 1 : 2;
  // Five lessons at two per row make rows of 2, 2 and 1, each known by its first lesson's id.
  // Memoised so that a change of refreshing alone does not build new rows.
  const sections = useMemo(
    () => [{ title: '', rows: chunk(list?.lessons ?? [], perRow) }],
    [list, perRow],
  );
  // Held back while the list is late, since the chosen day may yet turn out to have lessons.
  const nothing = <Picture icon={CalendarDays} text="sign_empty_text" />;
  return (
    <>
      <DaySummary date={date} list={list} />
      <List
        sections={sections}
        id={([lesson]) => lesson.id}
        row={LessonRow}
        rowHeight={ROW_HEIGHT}
        empty={isLate ? undefined : nothing}
        refreshing={refreshing}
        onRefresh={() => reload('spinner')}
      />
    </>
  );
});
