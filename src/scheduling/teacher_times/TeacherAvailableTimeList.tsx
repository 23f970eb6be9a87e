/*
 * Lists the times at which one teacher can be booked and opens the editor for an existing or a new
 * one. `useLoad` fetches the times for teacher and campus, `LoadedSettings` hands them to the
 * rows, and `open` passes the same two ids to the editor. A tap on a row first goes through
 * `edit`, which looks the time up again.
 */
import { useNavigation } from '@react-navigation/native';
import Inbox from 'lucide-react-native/icons/inbox';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { AddRow } from '../../common/controls/AddRow';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { LoadedSettings } from '../../common/load/LoadedSettings';
import { useLoad } from '../../common/load/useLoad';
import { getOrgTeacherAvailableTime, type TeacherAvailableTime } from '../TeacherTimeApi';
import { rangeText } from '../timetables/DayTimeRanges';

interface Props {
  /** A user id. */
  teacher_id?: number;
  teacher_name?: string;
  org_id?: number;
  /** Counts instead, if there is one. */
  child_org_id?: number;
}

/** When students can book one teacher. */
export default function TeacherAvailableTimeList(props: Props) {
  const { teacher_id = 0, teacher_name, child_org_id, org_id: own = 0 } = props;
  // `||` lets a child campus of 0 fall through to the own one: 0 and 5 give 5, while 8 and 5 give
  // 8.
  const org_id = child_org_id || own;
  const navigation = useNavigation();
  const loaded = useLoad((loading) => getOrgTeacherAvailableTime({ teacher_id, org_id }, loading));
  // Called without an item, the editor starts on a new time.
  const open = (item?: TeacherAvailableTime) =>
    jumpPage(navigation, 'edit_teacher_available_time_slot', { teacher_id, org_id, item });
  // The row may show an older state than the server has, so the item is taken by id from
  // `latest()` instead of from the row. If it is no longer in the list, or nothing came back, no
  // editor opens.
  async function edit({ id }: TeacherAvailableTime) {
    const item = (await loaded.latest())?.list?.find((one) => one.id === id);
    if (item) open(item);
  }
  // The picture for an empty list appears only in read-only mode; otherwise the row for adding a
  // time is there to fill the page. The title does without a name if none was passed in.
  return (
    <Page title={teacher_name ? `${teacher_name}的可约课时间` : '可约课时间'}>
      <LoadedSettings {...loaded}>
        {({ list = [], read_only }) => (
          <Scroll>
            {read_only && !list.length && <Picture icon={Inbox} text="暂无数据" />}
            <Rows>
              {list.map((item) => (
                <ListRow
                  key={item.id}
                  title={rangeText(item)}
                  note={item.days_desc}
                  onPick={() => edit(item)}
                />
              ))}
              <AddRow title="添加可约课时间" onPress={() => open()} />
            </Rows>
          </Scroll>
        )}
      </LoadedSettings>
    </Page>
  );
}
