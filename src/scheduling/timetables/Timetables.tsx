/*
 * Shows the org's own timetable, grouped by part of the day, with a way to add a time and a mark
 * for deletion on each row. Unlike the pages with an editing mode, it shows that mark at once.
 * What is on screen comes from the last load, and a deletion is followed by another.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ListRow } from '../../common/controls/ListRow';
import { RemoveButton } from '../../common/controls/RemoveButton';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { getTimetablesOne, requestDeleteTimeTable } from '../TimetableApi';
import { askToDelete, DayTimeRanges, rangeText } from './DayTimeRanges';

/** When one-to-one lessons can be booked, if that is the same for all teachers. */
export default function Timetables() {
  // Opens the page for adding without parameters. That page takes the absence of both flags to
  // mean this timetable, so passing one would add to a different list.
  const navigation = useNavigation();
  // The result is used twice: LoadedSettings draws its state, and its `reload` refreshes the list
  // after a deletion.
  const loaded = useLoad(getTimetablesOne);
  return (
    <Page>
      <LoadedSettings {...loaded}>
        {({ timetable }) => (
          <DayTimeRanges
            ranges={timetable}
            onAdd={() => jumpPage(navigation, 'add_timetable')}
            renderItem={(range) => (
              <ListRow
                left={<RemoveButton label="删除" />}
                title={rangeText(range)}
                hideArrow
                onPick={async () => {
                  if (!(await askToDelete())) return;
                  await requestDeleteTimeTable({ frame_id: range.id });
                  // Comes after the awaited deletion, so the list fetched here no longer has the
                  // range. A failed deletion does not get this far.
                  loaded.reload();
                }}
              />
            )}
          />
        )}
      </LoadedSettings>
    </Page>
  );
}
