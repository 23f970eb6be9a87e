/*
 * Lists the students who carry one tag, with the tag as the page's name, and opens a student's
 * details on a tap.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { StudentLine } from '../list/StudentLine';
import type { Student } from '../Student';
import { getStudentTagStudentList } from '../StudentApi/tags';

/**
 * A student with any followed_by value is passed to the list as off.
 */
const isClosed = ({ followed_by }: Student) => !!followed_by;

/** Who has a tag. */
export default function TagStudentList({ tag = '' }: { tag?: string }) {
  const navigation = useNavigation();
  const list = usePagedList({
    // The tag goes along with the paging values in every request, so later pages stay within the
    // same tag.
    load: (paging, loading) => getStudentTagStudentList({ ...paging, tag }, loading),
    rows: ({ list = [] }) => list,
    id: ({ id }) => id,
    open: ({ id }) => jumpPage(navigation, 'student_detail', { student_id: id }),
  });
  return (
    <Page name={tag}>
      <PagedList {...list} row={StudentLine} isOff={isClosed} textAt={72} empty="暂无数据" />
    </Page>
  );
}
