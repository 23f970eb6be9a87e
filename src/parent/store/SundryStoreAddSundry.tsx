/*
 * Lets the user tick the goods offered to parents, from a paged list or from a search. Both show
 * the same rows and toggle the same array of ids, which reaches the rows through a context, so a
 * tick made in one is seen in the other. Nothing is saved until the bar at the bottom is pressed.
 */
import { xor } from 'es-toolkit';
import { createContext, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { SearchBar } from '../../common/controls/SearchBar';
import { keepTheirChoice } from '../../common/form/keepTheirs';
import { useSubmit } from '../../common/form/useSubmit';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { PriceText } from '../../sundries/PriceText';
import { StockText } from '../../sundries/StockText';
import type { Sundry } from '../../sundries/Sundry';
import { getOrgSundries, getOrgSundriesSearch } from '../../sundries/SundryApi';
import { getOrgSundryStoreSetting, requestSundryStoreUpdate } from './SundryStoreApi';

const SEARCH = '搜索杂费';
const idOf = ({ id }: Sundry) => id;

/** The ids of what is ticked: the rows keep their identity. */
const Ticked = createContext<number[]>([]);

/** Chooses the goods that parents can buy. */
export default function SundryStoreAddSundry({ ids = [] }: { ids?: number[] }) {
  const goBack = useGoBack();
  // State starts from `ids` and then goes its own way; `ids` itself is kept as the starting point
  // for the merge on submit.
  const [sundry_ids, setIds] = useState(ids);
  // xor adds an id that is absent and removes one that is present: [1, 2] with 2 gives [1], and
  // with 3 gives [1, 2, 3].
  const toggle = ({ id }: Sundry) => setIds((old) => xor(old, [id]));
  const list = usePagedList({
    load: getOrgSundries,
    rows: ({ sundries = [] }) => sundries,
    id: idOf,
    open: toggle,
  });
  // Search asks for page 0 alone.
  const search = useSearch(async (kw) => (await getOrgSundriesSearch({ pn: 0, kw })).sundries);
  const submit = useSubmit(async () => {
    // The store's goods are read again right before saving, so that the merge has three lists:
    // ticked here, ticked at the start, and held now.
    const { sundries = [] } = await getOrgSundryStoreSetting(LOADING);
    const now = sundries.map(idOf);
    await requestSundryStoreUpdate({ sundry_ids: keepTheirChoice(sundry_ids, ids, now, Number) });
    // Reached only once the update has succeeded; if a request throws, the page stays open with
    // its ticks.
    goBack();
  });

  return (
    <Page>
      <Ticked value={sundry_ids}>
        <SearchBar title={SEARCH} onSearch={search.show} />
        <PagedList {...list} row={OfferedRow} textAt={52} empty="暂无数据" />
        <ChosenBar count={`共选择${sundry_ids.length}`} title="确定" onPress={submit} />
        <CommonSearchView
          {...search}
          placeholder={SEARCH}
          row={OfferedRow}
          textAt={52}
          id={idOf}
          open={toggle}
          staysOpen
        />
      </Ticked>
    </Page>
  );
}

function OfferedRow({ item }: { item: Sundry }) {
  // Reading the context makes the row render again when the ticks change, even though its `item`
  // is still the same object.
  const on = use(Ticked).includes(item.id);
  return (
    <View style={styles.row} role="option" aria-selected={on}>
      <CheckDisc on={on} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {item.title}
        </Text>
        {!!item.unit_amount && <PriceText {...item} />}
      </View>
      {item.stock && <StockText stock_count={item.stock_count} unit={item.unit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 4 },
});
