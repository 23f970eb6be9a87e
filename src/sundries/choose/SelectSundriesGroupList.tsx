/*
 * Lets goods be ticked in a paged list or in search, then hands on the ticks in one of two ways.
 * For a category, goods are ticked as a whole and their ids are sent to the server; otherwise
 * colours and sizes are ticked one by one and the picks go to `selectedSundries`. `chosen` and
 * `opened` reach the rows of both lists through `ChoosingGoods`, so a tick made in search also
 * shows in the list. Ticks outlast a change of filters, folds do not.
 */
import { xor } from 'es-toolkit';
import { useMemo, useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { SearchBar } from '../../common/controls/SearchBar';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { categorySections, SundryFiltersModal } from '../catalogue/SundryFiltersModal';
import { isForSale, type Sundry } from '../Sundry';
import {
  getOrgSundries,
  getOrgSundriesSearch,
  requestBatchSetSundryCategory,
  type SundryFilters,
} from '../SundryApi';
import { type GoodsNode, goodsByKind, picksOf, wholeGoods } from './GoodsNode';
import { ChoosingGoods, GoodsRow } from './GoodsRow';
import type { SundryInstancePick } from './SundryInstancePick';

interface Props {
  /** Ticked from the start. They come back as they are, with whatever else is noted on them. */
  sundries?: SundryInstancePick[];
  selectedSundries?: (picked: SundryInstancePick[]) => void;
  /** Goods are chosen as a whole, for the category. */
  is_batch_set_category?: boolean;
  will_set_category_id?: number;
}

const SEARCH = '搜索杂费';
const idOf = ({ id }: Sundry) => id;

/** Chooses goods by colour and size, or as a whole those of a category. */
export default function SelectSundriesGroupList({
  sundries: given = [],
  selectedSundries,
  is_batch_set_category: isWhole = false,
  will_set_category_id = 0,
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  // Read at the first render only; a later change of the prop does not touch the ticks.
  const [chosen, setChosen] = useState(given);
  const [opened, setOpened] = useState<string[]>([]);
  const list = usePagedList({
    query: {} as SundryFilters,
    load: (paging, loading, filters) => getOrgSundries({ ...paging, ...filters }, loading),
    rows: ({ sundries = [] }) => sundries,
    id: idOf,
  });
  const { first, query, groups } = list;
  // Search keeps to the same rule as `shown`: goods that are not for sale appear only when they
  // are chosen as a whole.
  const search = useSearch(async (kw) => (await getOrgSundriesSearch({ pn: 0, kw })).sundries, {
    keeps: (row) => isWhole || isForSale(row),
  });
  const shown = useMemo(
    () =>
      groups.map((one) => ({ ...one, list: one.list.filter((row) => isWhole || isForSale(row)) })),
    [groups, isWhole],
  );

  const choosing = useMemo(() => {
    // Whole goods must be compared by `sundry_id`: `pickOf` gives 0 as the instance id where there
    // is no default instance, so several goods could share it.
    const keyOf = (pick: SundryInstancePick) => pick[isWhole ? 'sundry_id' : 'sundry_instance_id'];
    const keys = new Set(chosen.map(keyOf));
    // A branch is on as soon as one pick under it is.
    const isOn = (node: GoodsNode) => picksOf(node).some((pick) => keys.has(keyOf(pick)));
    return {
      nodeOf: isWhole ? wholeGoods : goodsByKind,
      isOn,
      // If S and M stand under a colour and only S is ticked, the colour is on, so a tap takes S
      // out; the next tap adds both. Picks are added only when none of them is there yet, so no
      // pick is doubled. Those not touched stay the same objects, with whatever is noted on them.
      toggle(node: GoodsNode) {
        const picks = picksOf(node);
        const own = picks.map(keyOf);
        setChosen(
          isOn(node) ? chosen.filter((one) => !own.includes(keyOf(one))) : [...chosen, ...picks],
        );
      },
      isOpen: ({ id }: GoodsNode) => opened.includes(id),
      // `xor` adds the id if it is missing and takes it out if it is there.
      fold: ({ id }: GoodsNode) => setOpened(xor(opened, [id])),
    };
  }, [chosen, opened, isWhole]);

  async function filter(top: number) {
    const sections = categorySections(first?.filters?.sundry_category ?? []);
    const filters = await openModal(SundryFiltersModal, { top, sections, filters: query });
    if (!filters) return;
    setOpened([]);
    list.reload(filters);
  }
  // Going back comes last, so a request that throws leaves the page and its ticks in place.
  const submit = useSubmit(async () => {
    if (isWhole) {
      const sundry_ids = chosen.map(({ sundry_id }) => sundry_id);
      await requestBatchSetSundryCategory({ sundry_category_id: will_set_category_id, sundry_ids });
    } else selectedSundries?.(chosen);
    goBack();
  });
  const isFiltered = Object.keys(query).length > 0;
  // A filtered reply may bring no categories; the button then stays, so that the filter can be
  // taken off.
  const canFilter = isFiltered || !!first?.filters?.sundry_category?.length;

  return (
    <Page title={isWhole ? '设置分类' : '选择杂费项目'}>
      <ChoosingGoods value={choosing}>
        <SearchBar
          title={SEARCH}
          onSearch={search.show}
          isFiltered={isFiltered}
          onFilter={canFilter ? filter : undefined}
        />
        <PagedList {...list} groups={shown} open={undefined} row={GoodsRow} empty="暂无数据" />
        <ChosenBar count={`已选择:${chosen.length}`} title="确定" onPress={submit} />
        <CommonSearchView {...search} placeholder={SEARCH} row={GoodsRow} id={idOf} />
      </ChoosingGoods>
    </Page>
  );
}
