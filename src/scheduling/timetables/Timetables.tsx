import { useNavigation } from '@react-navigation/native';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ListRow } from '../../common/controls/ListRow';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getTimetablesOne, requestDeleteTimeTable } from '../TimetableApi';
import { askToDelete, DayTimeRanges, rangeText } from './DayTimeRanges';

/** When one-to-one lessons can be booked, if that is the same for all teachers. */
export default function Timetables() {
  const navigation = useNavigation();
  const loaded = useLoad(getTimetablesOne, { again: true });
  return (
    <Page>
      <Loaded {...loaded}>
        {({ timetable }) => (
          <DayTimeRanges
            ranges={timetable}
            onAdd={() => jumpPage(navigation, 'add_timetable')}
            renderItem={(range) => (
              <ListRow
                title={rangeText(range)}
                right={<Trash2 {...icon.small} aria-label="删除" />}
                hideArrow
                onPress={async () => {
                  if (!(await askToDelete())) return;
                  await requestDeleteTimeTable({ frame_id: range.id });
                  loaded.reload();
                }}
              />
            )}
          />
        )}
      </Loaded>
    </Page>
  );
}
