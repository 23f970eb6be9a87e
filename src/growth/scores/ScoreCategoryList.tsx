/*
 * Lists an org's score categories in one load and leads to the form that adds or edits one.
 * Tapping a row offers both actions: editing opens the form with the latest row, deleting reloads
 * the list. Neither the row taps nor the button for a new category are there when the reply is
 * read_only.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { chooseAction } from '../../common/choose';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { getScoreCategoryList, requestDeleteScoreCategory } from '../MomentsAndTranscriptsApi';
import type { ScoreCategory } from './ScoreCategory';

/** What the org gives scores for. */
export default function ScoreCategoryList() {
  const navigation = useNavigation();
  // Called without a category, it leaves score undefined, and the form's default of an empty
  // object then makes a new one.
  const open = (score?: ScoreCategory) =>
    jumpPage(navigation, 'add_edit_score_category', { score });
  // It may use list, declared further down, because it runs on a tap, after the render has
  // assigned it.
  async function edit({ id }: ScoreCategory) {
    const score = await list.latestRow(id);
    if (score) open(score);
  }
  const list = useWholeList({
    load: getScoreCategoryList,
    rows: ({ list = [] }) => list,
    id: ({ id }) => id,
    open: (category) =>
      chooseAction({
        编辑: () => edit(category),
        删除: async () => {
          await requestDeleteScoreCategory({ score_category_id: category.id });
          // Waits for the deletion; a reload sent alongside it could still bring the category
          // back.
          list.reload(undefined, false);
        },
      }),
  });
  // Also falsy until the first reply is in, so nothing can be changed while the list loads.
  const canChange = list.first && !list.first.read_only;
  return (
    <Page>
      <PagedList
        {...list}
        open={canChange ? list.open : undefined}
        row={Row}
        floating
        empty="您还没有录入分类"
      />
      {canChange && <FloatingButton icon={Plus} title="新增成绩考核" onPress={() => open()} />}
    </Page>
  );
}

const Row = ({ item }: { item: ScoreCategory }) => (
  <>
    <Text style={text.name}>{item.title}</Text>
    <Text style={text.small}>总分{item.total_score}</Text>
  </>
);
