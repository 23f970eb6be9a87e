/*
 * Lists the org's courses and leads to adding, editing and deleting them. Whether anything can be
 * changed comes from the loaded reply itself, so the same request fills the rows and decides on
 * the buttons. Deleting asks first, then sends the request, then reloads the list.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { useMemo } from 'react';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import type { Course } from '../Course';
import { getOrgCourses, requestOrgCourseDelete } from '../ResourceApi';
import { CourseCard } from './CourseCard';
import { DeleteCourseModal } from './DeleteCourseModal';

/** What the org teaches. */
export default function CourseList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = useWholeList({
    load: (loading) => getOrgCourses({}, loading),
    rows: ({ courses = [] }) => courses,
    id: ({ id }) => id,
  });

  const open = (course?: Course) => jumpPage(navigation, 'add_edit_course', { course });
  const edit = useStable(async ({ id }: Course) => {
    // The row may be out of date, so its latest state is looked up by id; if there is none, the
    // form stays closed.
    const course = await list.latestRow(id);
    if (course) open(course);
  });
  // `class_count` stands in only when `all_class_count` is undefined: 3 and undefined give 3,
  // while 3 and 0 give 0.
  const remove = useStable(async ({ id, class_count, all_class_count = class_count }: Course) => {
    if (!(await openModal(DeleteCourseModal, { class_count: all_class_count }))) return;
    await requestOrgCourseDelete({ id });
    list.reload();
  });
  // Falsy until the first reply is there, so no buttons show while loading.
  const canChange = list.first && !list.first.read_only;
  // `Row` is used as a component, so a new function on each render would make React mount all rows
  // afresh.
  const Row = useMemo(
    () =>
      ({ item }: { item: Course }) =>
        canChange ? (
          <CourseCard course={item} onEdit={edit} onDelete={remove} />
        ) : (
          <CourseCard course={item} />
        ),
    [canChange, edit, remove],
  );

  return (
    <Page title="课程管理">
      <PagedList {...list} open={undefined} row={Row} apart floating empty="您还没有录入课程" />
      {canChange && <FloatingButton icon={Plus} title="新增课程" onPress={() => open()} />}
    </Page>
  );
}
