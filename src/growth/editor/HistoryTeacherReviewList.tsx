/*
 * Lists past reviews page by page and hands the chosen one to the page that opened it. The list
 * and the search over it ask the same endpoint, the search with a keyword, and both show the same
 * rows and share one handler for a tap.
 */
import { StyleSheet, View } from 'react-native';
import type { Paging } from '../../app/api';
import { space } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { SearchButton } from '../../common/controls/SearchButton';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import type { MomentItem } from '../MomentItem';
import { TeacherReviewAndStudentWorksCell } from '../moment/TeacherReviewAndStudentWorksCell';
import { getHistoryTeacherReviewList } from '../TeacherReviewAndStudentWorksApi';

const SEARCH = '搜索之前点评内容';
/**
 * The page size of the list and of the search alike.
 */
const size = 40;
const idOf = ({ id }: MomentItem) => id;

/** What the user has written of students before, to begin a review with. */
export default function HistoryTeacherReviewList({
  selectHistory,
}: {
  selectHistory?: (review: MomentItem) => void;
}) {
  const goBack = useGoBack();
  // Goes back first, because the editor's callback asks whether to overwrite, and that question
  // belongs to the editor rather than to this page.
  const open = (review: MomentItem) => {
    goBack();
    selectHistory?.(review);
  };
  const reviews = usePagedList({
    load: getHistoryTeacherReviewList,
    // A reply without reviews counts as an empty page.
    rows: ({ teacher_reviews = [] }) => teacher_reviews,
    id: idOf,
    size,
  });
  // An empty keyword gives no results and sends no request. Sent without kw, the endpoint would
  // answer with the plain list.
  const search = useSearch(
    async (kw: string, paging: Paging) =>
      kw ? ((await getHistoryTeacherReviewList({ kw, ...paging })).teacher_reviews ?? []) : [],
    { paged: true, size },
  );

  return (
    <Page>
      <PagedList
        {...reviews}
        apart
        row={Review}
        open={open}
        top={
          <View style={styles.search}>
            <SearchButton title={SEARCH} onPress={search.show} />
          </View>
        }
        empty="暂无数据"
      />
      <CommonSearchView {...search} placeholder={SEARCH} apart row={Review} id={idOf} open={open} />
    </Page>
  );
}

const Review = ({ item }: { item: MomentItem }) => (
  <TeacherReviewAndStudentWorksCell item={item} hide_comment />
);

const styles = StyleSheet.create({ search: { padding: space.card, paddingTop: 0 } });
