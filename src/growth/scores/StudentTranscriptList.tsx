/*
 * Lists a student's scores by cursor and leads to the detail, the curve and the upload page. The
 * first page's reply decides what is offered around the list: its score_categories bring up the
 * curve button, and its read_only flag withholds the one for adding. The curve page gets the same
 * categories, so it can switch between them without asking for them again.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { getStudentScoreList, type StudentScoreItem } from '../MomentsAndTranscriptsApi';
import type { ScoreCategory } from './ScoreCategory';
import { SelectScoreCategoryModal } from './SelectScoreCategoryModal';

interface Props {
  student_id?: number;
  student_name?: string;
}

/** What a student has scored, in lessons and alone. */
export default function StudentTranscriptList({ student_id = 0, student_name = '' }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = useCursorList({
    load: (cursor, loading) => getStudentScoreList({ ...cursor, student_id }, loading),
    rows: ({ list = [] }) => list,
    id: ({ transcript_id }) => transcript_id,
    // Only the scope "single" opens the page for one student; any other goes to
    // transcripts_detail. Both get the same transcript_id.
    open: ({ transcript_id, transcript_score_scope }) =>
      jumpPage(
        navigation,
        transcript_score_scope === 'single' ? 'student_transcript_detail' : 'transcripts_detail',
        { transcript_id },
      ),
  });
  // Empty until the first reply is in, which keeps the curve button away while loading.
  const { score_categories = [] } = list.first ?? {};

  async function showCurve() {
    const score_category = await openModal(SelectScoreCategoryModal, {
      categories: score_categories,
    });
    // The curve page reads the id and title of its category on the first render, so it must not
    // open without one.
    if (!score_category) return;
    jumpPage(navigation, 'student_transcript_curve', {
      student_id,
      student_name,
      score_categories,
      score_category: score_category as ScoreCategory,
    });
  }

  // The upload page gets a student_id and no transcript here, which is what makes it create a
  // score.
  return (
    <Page
      title={`${student_name}的成绩单`}
      right={score_categories.length > 0 && <HeaderButton quiet title="曲线" onPress={showCurve} />}
    >
      <PagedList {...list} apart row={ScoreRow} floating empty="该学员暂无成绩单" />
      {list.first && !list.first.read_only && (
        <FloatingButton
          icon={Plus}
          title="添加成绩"
          onPress={() => jumpPage(navigation, 'student_score_upload', { student_id })}
        />
      )}
    </Page>
  );
}

/**
 * A score without a category shows just its date, with no dot before it.
 */
const ScoreRow = ({ item }: { item: StudentScoreItem }) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text style={text.name}>{item.transcript_title}</Text>
      <Text style={text.small}>
        {[item.score_category?.title, formatTime(item.create_time, 'YYYY.MM.DD')]
          .filter(Boolean)
          .join(' · ')}
      </Text>
    </View>
    <Text style={text.small}>
      <Text style={text.lessonTime}>{item.score}</Text> / {item.total_score}
    </Text>
  </View>
);

/**
 * The texts take the width that is left, so a long title wraps there and does not push the score
 * out of the row.
 */
const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 4 },
});
