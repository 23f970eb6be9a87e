/*
 * Shows the goods of the mall as a paged list under a search field. List and search ask the same
 * endpoint, one with an empty search_key and the other with the typed words, and they share the
 * row, the id and the way a row opens. While there is search text, the results stand in for the
 * list. What holds for the whole org (the name of the points, whether they are available, the
 * display switch) is read from `first` of the list, so the list stays in charge of it during a
 * search too.
 */
import { useNavigation } from '@react-navigation/native';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { CommonSwitch } from '../../common/controls/CommonSwitch';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { useShownAgain } from '../../common/load/useShownAgain';
import { SearchField } from '../../common/search/SearchField';
import { SearchResults } from '../../common/search/SearchResults';
import { useSearch } from '../../common/search/useSearch';
import { TextSheet } from '../../common/sheet/TextSheet';
import { PointsOff } from '../home/PointsOff';
import type { PointsMallGoods } from '../PointsMall';
import { changeDisplayStatusRewardPoints, getRewardPointsGoodsList } from '../PointsMallApi';
import { GoodsRow, PointName } from './GoodsRow';

const SIZE = 15;
const LABEL = '上课助手展示';
const EXPLANATION = '上课助手展示控制开关';
const idOf = ({ reward_point_goods_id }: PointsMallGoods) => reward_point_goods_id;

/** What students can redeem their points for. */
export function RewardPointGoods({ toTop }: { toTop: number }) {
  const navigation = useNavigation();
  const openModal = useModal();
  // Passes on the id alone, since the detail page loads the goods by itself.
  const open = ({ reward_point_goods_id }: PointsMallGoods) =>
    jumpPage(navigation, 'reward_point_goods_detail', { reward_point_goods_id });
  const list = usePagedList({
    load: (paging, loading) => getRewardPointsGoodsList({ ...paging, search_key: '' }, loading),
    // An answer without goods_list counts as a page with no rows.
    rows: ({ goods_list = [] }) => goods_list,
    id: idOf,
    open,
    size: SIZE,
  });
  // Hands back bare rows, unlike the list's load, so org-wide fields in a search answer are
  // dropped.
  const search = useSearch(
    async (search_key, paging) =>
      (await getRewardPointsGoodsList({ ...paging, search_key })).goods_list ?? [],
    { paged: true, size: SIZE },
  );
  // With no search text there is nothing to repeat.
  useShownAgain(() => {
    if (search.text) search.again();
  });

  const { first } = list;
  // The switch reads first.display_status, so its new state arrives by way of the reload. If the
  // request throws, the reload is skipped.
  const display = useSubmit(async (display_status: boolean) => {
    await changeDisplayStatusRewardPoints({ display_status });
    list.reload(undefined, false);
  });
  // Compared with false on purpose: until the list has loaded, `first` is undefined and the page
  // is drawn as usual. The return stands below all the hooks, because React needs them to run in
  // the same order on each render.
  if (first?.reward_point_available === false) return <PointsOff />;

  // PointName wraps both branches, so the rows of the list and those of a search get the same
  // name, which is empty until `first` is there.
  return (
    <PointName value={first?.point_name ?? ''}>
      <View style={[layout.column, styles.search]}>
        <SearchField {...search} placeholder="请输入搜索关键字" />
      </View>
      {search.text ? (
        <View style={styles.fill}>
          {search.found && (
            <SearchResults
              {...search}
              found={search.found}
              row={GoodsRow}
              id={idOf}
              textAt={TEXT_AT}
              open={open}
            />
          )}
        </View>
      ) : (
        <PagedList
          {...list}
          toTop={toTop}
          row={GoodsRow}
          textAt={TEXT_AT}
          top={
            first && (
              <View style={styles.display}>
                <CustomButton
                  style={styles.label}
                  hitSlop={12}
                  onPress={() => openModal(TextSheet, { title: LABEL, words: EXPLANATION })}
                  accessible
                >
                  <Text style={styles.words}>{LABEL}</Text>
                  <CircleQuestionMark {...icon.note} size={16} />
                </CustomButton>
                <CommonSwitch
                  label={LABEL}
                  isOn={first.display_status}
                  disabled={first.read_only}
                  onValueChange={display}
                />
              </View>
            )
          }
          empty="暂无数据"
        />
      )}
    </PointName>
  );
}

/** After a picture of 44. */
const TEXT_AT = 76;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { height: 44, paddingHorizontal: space.card, flexDirection: 'row', alignItems: 'center' },
  display: {
    height: 52,
    paddingHorizontal: space.text,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  words: { ...text.body, color: color.ink2 },
});
