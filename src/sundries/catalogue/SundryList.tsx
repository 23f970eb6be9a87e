/*
 * Shows a school's sundries as a paged list that can be searched, filtered and added to. The paged
 * list owns the query; the filter modal is given that query and its answer goes back through
 * `reload`. Search stands beside it with its own request and results, but its rows open the same
 * detail page.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { SearchBar } from '../../common/controls/SearchBar';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import type { Sundry } from '../Sundry';
import { getOrgSundries, getOrgSundriesSearch, type SundryFilters } from '../SundryApi';
import {
  categorySections,
  type SundryFilterSection,
  SundryFiltersModal,
} from './SundryFiltersModal';
import { SundryRow } from './SundryRow';

const SEARCH = '搜索杂费';
/**
 * A fixed section that follows the categories, which come with the reply.
 */
const STOCK: SundryFilterSection = {
  title: '库存情况',
  key: 'stock_status',
  options: [
    { id: 'low', name: '库存不足' },
    { id: 'negative', name: '负数库存' },
  ],
};
const idOf = ({ id }: Sundry) => id;

/** What the school sells beside its courses. */
export default function SundryList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = usePagedList({
    query: {} as SundryFilters,
    load: (paging, loading, filters) => getOrgSundries({ ...paging, ...filters }, loading),
    rows: ({ sundries = [] }) => sundries,
    id: idOf,
    open: ({ id }) => jumpPage(navigation, 'sundry_detail', { sundry_id: id }),
  });
  // `first` is tested before use: until it is there, neither the filter nor the button for adding
  // is offered.
  const { first, query } = list;
  // Asks for page 0 alone and takes no account of the filters in `query`.
  const search = useSearch(async (kw) => (await getOrgSundriesSearch({ pn: 0, kw })).sundries);

  const manageCategories = () => jumpPage(navigation, 'sundry_category_list');
  // The callback travels with the navigation and reloads with an empty query, not with the filters
  // now set.
  const add = () =>
    jumpPage(navigation, 'add_edit_sundry', { didRefreshList: () => list.reload({}, false) });

  async function filter(top: number) {
    const sections = [...categorySections(first?.filters?.sundry_category ?? []), STOCK];
    const chosen = await openModal(SundryFiltersModal, { top, sections, filters: query });
    // A falsy answer leaves the list as it is. An empty object is truthy, so taking off the last
    // filter still reloads.
    if (chosen) list.reload(chosen);
  }

  return (
    <Page right={<HeaderButton quiet title="分类管理" onPress={manageCategories} />}>
      <SearchBar
        title={SEARCH}
        onSearch={search.show}
        isFiltered={Object.keys(query).length > 0}
        onFilter={first && filter}
      />
      <PagedList {...list} row={SundryRow} empty="暂无数据" />
      {first && !first.read_only && (
        <BottomBar>
          <Button title="新增杂费项目" onPress={add} />
        </BottomBar>
      )}
      <CommonSearchView
        {...search}
        placeholder={SEARCH}
        row={SundryRow}
        id={idOf}
        open={list.open}
      />
    </Page>
  );
}
