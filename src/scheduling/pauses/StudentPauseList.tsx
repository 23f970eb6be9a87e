/*
 * Lists the pauses that are running, with their total on top and an export in the header.
 * `useCursorList` loads the pages and is told how to find the rows, their ids and what a tap
 * opens; `PagedList` draws the result with the same cell as the monthly records.
 */
import { useNavigation } from '@react-navigation/native';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { FormNote } from '../../common/form/FormNote';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { getStudentPauseListExport, requestStudentsPauseList } from '../PauseApi';
import { StudentPauseCell } from './StudentPauseCell';

/** Who pauses at the moment. */
export default function StudentPauseList() {
  const navigation = useNavigation();
  const list = useCursorList({
    load: requestStudentsPauseList,
    // A reply without a list counts as an empty one.
    rows: ({ list = [] }) => list,
    // The id is that of the pause, not of the student, and the detail page is opened with it too.
    id: ({ student_pause }) => student_pause.id,
    shortIsLast: true,
    open: ({ student_pause: { id } }) =>
      jumpPage(navigation, 'student_pause_detail', { student_pause_id: id }),
  });
  const share = useOneAtATime(async () => shareExportFile(await getStudentPauseListExport()));
  // Missing and 0 both leave the note out, so an empty list shows only its own text.
  const count = list.first?.total_count;
  return (
    <Page right={<HeaderButton quiet title="导出" onPress={share} />}>
      <PagedList
        {...list}
        apart
        row={StudentPauseCell}
        top={count ? <FormNote>共{count}名学员休学中</FormNote> : undefined}
        empty="暂无数据"
      />
    </Page>
  );
}
