/*
 * Lists the classrooms and lets staff add, edit and delete them where the loaded data allows it.
 * Tapping a row offers the actions; adding and editing share one page, which gets an empty
 * classroom for a new one. The first loaded answer also decides whether the way to the learning
 * stations is shown.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { chooseAction } from '../../common/choose';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import type { Classroom } from '../Classroom';
import { getClassroomList, requestDeleteClassroom } from '../ResourceApi';
import { NoteLine } from './NoteLine';

export default function ClassroomList() {
  const navigation = useNavigation();
  const open = (classroom: Partial<Classroom>) =>
    jumpPage(navigation, 'add_edit_classroom', { classroom });
  async function edit({ id }: Classroom) {
    // Asks the list for the latest row by id, so that the form starts from that and not from the
    // row drawn. Without such a row nothing opens. `list` is declared further down, which works
    // because this runs on a tap.
    const classroom = await list.latestRow(id);
    if (classroom) open(classroom);
  }

  const list = useWholeList({
    load: getClassroomList,
    rows: ({ classrooms = [] }) => classrooms,
    id: ({ id }) => id,
    open: (classroom) =>
      chooseAction({
        编辑: () => edit(classroom),
        删除: async () => {
          // The list is reloaded after the deletion has gone through; a failed request leaves it
          // as it is.
          await requestDeleteClassroom({ classroom_id: classroom.id });
          list.reload();
        },
      }),
  });

  // False until the first answer is there, so during loading rows can't be opened and the add
  // button is missing, as with a read-only list.
  const canChange = list.first && !list.first.read_only;
  return (
    <Page
      title="教室列表"
      right={
        list.first?.show_learning_station && (
          <HeaderButton
            plain
            title="教学点管理"
            onPress={() => jumpPage(navigation, 'learning_station_list')}
          />
        )
      }
    >
      <PagedList
        {...list}
        open={canChange ? list.open : undefined}
        row={Row}
        floating
        empty="当前暂无教室"
      />
      {canChange && <FloatingButton icon={Plus} title="新增教室" onPress={() => open({})} />}
    </Page>
  );
}

/**
 * The line for the station is left out when it has no name, so no bare label is drawn.
 */
const Row = ({ item }: { item: Classroom }) => (
  <View>
    <Text style={text.name}>{item.name}</Text>
    {!!item.learning_station?.name && (
      <Text style={text.small}>
        {LocalizedString('教学点')}: {item.learning_station.name}
      </Text>
    )}
    <NoteLine {...item} />
  </View>
);
