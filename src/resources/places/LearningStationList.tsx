/*
 * Shows an organisation's teaching sites as a list and lets those who may change them add, edit or
 * delete one. useWholeList loads the rows and supplies the props that PagedList spreads; tapping a
 * row opens a menu whose choices call edit or the delete request. Adding and editing both end in
 * open, which goes to the same form page. Row only draws what it is given and keeps no state.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { chooseAction } from '../../common/choose';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import type { LearningStation } from '../LearningStation';
import { getLearningStationList, requestDeleteLearningStation } from '../ResourceApi';
import { NoteLine } from './NoteLine';

export default function LearningStationList() {
  const navigation = useNavigation();
  // Partial because the form serves both cases: the floating button passes {} for a new site, and
  // edit passes a whole row.
  const open = (learning_station: Partial<LearningStation>) =>
    jumpPage(navigation, 'add_edit_learning_station', { learning_station });
  async function edit({ id }: LearningStation) {
    // list is declared further down; that works because edit runs on a tap, after the render has
    // assigned it. If latestRow gives nothing, no form opens.
    const station = await list.latestRow(id);
    if (station) open(station);
  }

  const list = useWholeList({
    load: getLearningStationList,
    rows: ({ learning_stations = [] }) => learning_stations,
    id: ({ id }) => id,
    open: (station) =>
      chooseAction({
        编辑: () => edit(station),
        删除: async () => {
          // Awaited before the reload, so that the list isn't fetched while the site still exists.
          // A request that rejects skips the reload.
          await requestDeleteLearningStation({ learning_station_id: station.id });
          list.reload();
        },
      }),
  });

  // Falsy until list.first is there, so neither the row menu nor the add button shows before
  // read_only is known.
  const canChange = list.first && !list.first.read_only;
  return (
    <Page title="教学点列表">
      <PagedList
        {...list}
        open={canChange ? list.open : undefined}
        row={Row}
        floating
        empty="当前暂无教学点"
      />
      {canChange && <FloatingButton icon={Plus} title="新增教学点" onPress={() => open({})} />}
    </Page>
  );
}

const Row = ({ item }: { item: LearningStation }) => {
  const { name, address, classroom_count = 0 } = item;
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={text.name}>{name}</Text>
        {!!address && (
          <Text style={text.small}>
            {LocalizedString('地址')}: {address}
          </Text>
        )}
        <NoteLine {...item} />
      </View>
      <Text style={text.small}>
        {classroom_count}
        {LANGUAGE_IS_EN ? ' classrooms' : '个教室'}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
