/*
 * Lists the teachers with the number of times at which each can be booked, and leads on to the
 * times of one. `useWholeList` loads them and names rows, ids and the tap; `PagedList` draws each
 * through `Row`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import {
  getOrgTeachersAvailableTimeList,
  type TeacherAvailableTimeSummary,
} from '../TeacherTimeApi';

/** All teachers, and whether students can book them. */
export default function AllTeachersAvailableTimeList() {
  const navigation = useNavigation();
  const list = useWholeList({
    load: getOrgTeachersAvailableTimeList,
    // A reply without the field counts as no teachers, which brings up the empty text.
    rows: ({ teacher_available_times = [] }) => teacher_available_times,
    id: ({ teacher }) => teacher.id,
    // The name goes along so that the next page has its title before anything is loaded.
    open: ({ teacher }) =>
      jumpPage(navigation, 'teacher_available_time_list', {
        teacher_id: teacher.id,
        teacher_name: teacher.name,
      }),
  });
  return (
    <Page>
      <PagedList {...list} row={Row} textAt={72} empty="暂无老师" />
    </Page>
  );
}

/**
 * A single line for the name, which takes the width left over; a long one is cut instead of
 * pushing count and arrow out.
 */
const Row = ({ item }: { item: TeacherAvailableTimeSummary }) => {
  // A missing count is taken as 0, and 0 is shown as the word '无' instead of a figure: 3 gives
  // '3个时段'.
  const { teacher, available_times: count = 0 } = item;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={teacher.avatar_uri} />
      <Text style={styles.name} numberOfLines={1}>
        {teacher.name}
      </Text>
      <Text style={text.small}>{count ? `${count}个时段` : LocalizedString('无')}</Text>
      <Arrow />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: -4 },
  name: { ...text.name, flex: 1 },
});
