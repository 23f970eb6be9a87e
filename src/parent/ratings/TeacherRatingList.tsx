/*
 * Lists parents' ratings with filter chips above them and a way to the analysis page. The first
 * page of the answer also carries the totals from which the chips are made, and the chosen chip is
 * the list's query: tapping one reloads with that filter. The list also keeps itself up to date by
 * polling.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { color, layout, space } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { FilterChip } from '../../common/controls/FilterChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { RatingRow } from './RatingRow';
import { getTeacherRatings, type RatingFilter, type TeacherRatings } from './TeacherRatingApi';

/** Parents rate at any time. */
const POLL = 10_000;

const filtersOf = (counts: TeacherRatings) => {
  const { negative_feedback_count: bad = 0, have_attachments_count: illustrated = 0 } = counts;
  const filters: { id: RatingFilter | ''; name: string; count: number }[] = [
    { id: '', name: '全部', count: counts.all_teacher_rating_count ?? 0 },
    { id: 'negative_feedback', name: '差评', count: bad },
    { id: 'have_attachments', name: '有图/视频', count: illustrated },
  ];
  // The chip for everything has an empty id and stays even at zero; the others go when they have
  // nothing to show. Totals of 12, 0 and 3 leave 全部 12 and 有图/视频 3.
  return filters.filter(({ id, count }) => !id || count);
};

/** What parents think of the lessons and their teachers. */
export default function TeacherRatingList() {
  const navigation = useNavigation();
  const list = useCursorList({
    query: '' as RatingFilter | '',
    // The filter's name becomes the parameter: `negative_feedback` is sent as `negative_feedback:
    // 1`, and an empty filter adds nothing.
    load: (cursor, loading, filter) =>
      getTeacherRatings({ ...cursor, ...(filter && { [filter]: 1 }) }, loading),
    rows: ({ list = [] }) => list,
    id: ({ teacher_rating }) => teacher_rating.id,
    shortIsLast: true,
    every: POLL,
  });
  const { first, query, reload } = list;

  const analyse = () => {
    // The analysis opens on the current month, whichever filter is on here.
    const { start_time: start_ts, end_time: end_ts } = getDateMmethodTs('thisMonth');
    jumpPage(navigation, 'teacher_rating_analysis', { start_ts, end_ts });
  };
  // There are no chips until the first page has arrived, as their counts come with it.
  const filters = first && (
    <View style={styles.ground}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={layout.column}
        contentContainerStyle={styles.filters}
      >
        {filtersOf(first).map(({ id, name, count }) => (
          <FilterChip
            key={id}
            name={`${name} ${count}`}
            on={id === query}
            onPress={() => reload(id)}
          />
        ))}
      </ScrollView>
    </View>
  );
  // `open` is set after the spread on purpose of order: this way undefined replaces any handler
  // the list brings along, and rows don't open anything.
  return (
    <Page right={<HeaderButton plain title="分析" onPress={analyse} />}>
      <PagedList {...list} open={undefined} row={RatingRow} pinned={filters} empty="暂无数据" />
    </Page>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  filters: { height: 54, paddingHorizontal: space.inside, gap: 8, alignItems: 'center' },
});
