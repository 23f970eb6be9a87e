/*
 * Shows one lesson's moments as a list, in one of two modes picked by the type parameter. The mode
 * decides which request is sent, the page title and which page the bottom button opens. What
 * useWholeList returns is spread into MomentList, so loading state and rows reach it together.
 */
import { useNavigation } from '@react-navigation/native';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { useWholeList } from '../../common/list/usePagedList';
import { MomentList } from '../../growth/moment/MomentList';
import { getStudentWorksList, getTeacherReviewsList } from '../LessonApi/reviews';

interface Props {
  lesson_id?: number;
  type?: 'teacher_review' | 'student_works';
}

/** What was said of a lesson's students, or what they have made there. */
export default function TeacherReviewAndStudentWorksList({ lesson_id = 0, type }: Props) {
  const navigation = useNavigation();
  const isReviews = type === 'teacher_review';
  const list = useWholeList({
    async load(loading) {
      // Runs before the request, so a recording started from the old rows doesn't play on while
      // they are replaced.
      stopAudio();
      if (isReviews) {
        return (await getTeacherReviewsList({ lesson_id }, loading)).teacher_reviews ?? [];
      }
      return (await getStudentWorksList({ lesson_id }, loading)).student_works_list ?? [];
    },
    // The reply can hold further types, such as student_activity, which are dropped here.
    rows: (items) =>
      items.filter(({ type }) => type === 'teacher_review' || type === 'student_works'),
    // A review and a work may both have id 1; the type keeps them apart as "teacher_review 1" and
    // "student_works 1".
    id: ({ type, id }) => `${type} ${id}`,
  });
  useEvent('refresh_teacher_review_list', () => isReviews && list.reload(undefined, false));

  const add = () =>
    isReviews
      ? jumpPage(navigation, 'review_student_list', { lesson_id })
      : jumpPage(navigation, 'add_edit_teacher_review_and_student_works', {
          lesson_id,
          type: 'student_works',
        });
  return (
    <Page title={isReviews ? '点评列表' : '学员作品列表'}>
      <MomentList {...list} />
      <BottomBar>
        <Button title={isReviews ? '新增点评' : '新增作品上传'} onPress={add} />
      </BottomBar>
    </Page>
  );
}
