import { useNavigation } from '@react-navigation/native';
import { type ComponentType, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Loading, Paging } from '../../app/api';
import { space } from '../../app/look';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { SearchButton } from '../controls/SearchButton';
import { CommonSearchView } from '../search/CommonSearchView';
import { useSearch } from '../search/useSearch';
import { PagedList } from './PagedList';
import { usePagedList } from './usePagedList';

interface Props<Row> {
  load: (params: Paging & { kw?: string }, loading?: Loading) => Promise<Row[]>;
  /** How many rows a page has. */
  size: number;
  /** In a search, a tap on a picture picks its text, too: nothing in the row opens. */
  row: ComponentType<{ item: Row; isFound?: boolean }>;
  /** What can be searched: "搜索之前作业内容". */
  search: string;
  /** The form that gets the picked row as its `selectHistory`. */
  backPageName: PageName;
}

const idOf = ({ id }: { id: number }) => id;

/** A page with what the user has written before, to begin a new text with. */
export function PastList<Row extends { id: number }>({
  load,
  size,
  row: Row,
  search: title,
  backPageName,
}: Props<Row>) {
  const navigation = useNavigation();
  const open = (picked: Row) =>
    popToPage(navigation, backPageName, { selectHistory: { ...picked } } as never);

  const past = usePagedList({ load, rows: (rows) => rows, id: idOf, size });
  const search = useSearch(async (kw, paging) => (kw ? load({ kw, ...paging }) : []), {
    paged: true,
    size,
  });
  const Found = useMemo(
    () =>
      ({ item }: { item: Row }) => <Row item={item} isFound />,
    [Row],
  );

  return (
    <Page>
      <PagedList
        {...past}
        apart
        row={Row}
        open={open}
        top={
          <View style={styles.search}>
            <SearchButton title={title} onPress={search.show} />
          </View>
        }
        empty="暂无数据"
      />
      <CommonSearchView {...search} placeholder={title} apart row={Found} id={idOf} open={open} />
    </Page>
  );
}

const styles = StyleSheet.create({
  search: { padding: space.card, paddingTop: 0 },
});
