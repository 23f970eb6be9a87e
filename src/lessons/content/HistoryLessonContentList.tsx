import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';
import { popToPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { SearchButton } from '../../common/controls/SearchButton';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { getLessonContentListByUser, type PastContent } from '../LessonApi/content';
import { PastContentRow } from './PastContentRow';

const SEARCH = '搜索之前上课内容';
const size = 40;
const idOf = ({ id }: PastContent) => id;

/** What the user has written for lessons before. What is picked goes to the page `backPageName`. */
export default function HistoryLessonContentList({ backPageName }: { backPageName: PageName }) {
  const navigation = useNavigation();
  const open = (content: PastContent) =>
    popToPage(navigation, backPageName, { selectHistory: { ...content } } as never);

  const contents = usePagedList({
    load: getLessonContentListByUser,
    rows: ({ teach_contents = [] }) => teach_contents,
    id: idOf,
    size,
  });
  const search = useSearch(
    async (kw, paging) => {
      if (!kw) return [];
      const { teach_contents = [] } = await getLessonContentListByUser({ kw, ...paging });
      return teach_contents;
    },
    { paged: true, size },
  );

  return (
    <Page>
      <PagedList
        {...contents}
        apart
        row={PastContentRow}
        open={open}
        top={
          <View style={[layout.column, styles.search]}>
            <SearchButton title={SEARCH} onPress={search.show} />
          </View>
        }
        empty="暂无数据"
      />
      <CommonSearchView
        {...search}
        placeholder={SEARCH}
        apart
        row={PastContentRow}
        id={idOf}
        open={open}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ search: { padding: space.card, paddingTop: 0 } });
