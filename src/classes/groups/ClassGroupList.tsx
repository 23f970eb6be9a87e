/*
 * Lists the classes that belong to one course, teacher or site, and opens a class when its row is
 * pressed. The first reply brings the classes and, for a course, the course itself, which then
 * heads the list and can be edited. For the other types the name passed in becomes the page title.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { type GroupType, getGroupClassList } from '../ClassApi';
import { ClassCell } from '../ClassCell';

interface Props {
  type?: GroupType;
  id?: number;
  name?: string;
}

/** The classes of one course, one teacher or one site. */
export default function ClassGroupList({ type = 'course', id = 0, name = '' }: Props) {
  const navigation = useNavigation();
  const list = useWholeList({
    load: (loading) => getGroupClassList(type, id, loading),
    rows: ({ classes = [] }) => classes,
    id: (one) => one.id,
    open: (one) => jumpPage(navigation, 'class_detail', { class_id: one.id }),
  });
  // Stays undefined for other types and until the first reply is there, which keeps both the edit
  // button and the heading away. The heading also needs at least one group in the list.
  const course = type === 'course' ? list.first?.course : undefined;
  async function edit() {
    // The form is filled from what the list gives at the time of the press, not from the course
    // drawn on screen. If nothing comes back, the empty object leads to no course and the form
    // does not open.
    const { course } = (await list.latest()) ?? {};
    if (course?.id) jumpPage(navigation, 'add_edit_course', { course });
  }

  return (
    <Page
      name={type === 'course' ? '' : name}
      right={
        !!course?.id && !list.first?.read_only && <HeaderButton title="编辑" plain onPress={edit} />
      }
    >
      <PagedList
        {...list}
        row={ClassCell}
        top={
          course && list.groups.length ? (
            <View style={styles.course}>
              <Text style={text.title}>{course.name}</Text>
              {!!course.note && <Text style={styles.note}>{course.note}</Text>}
            </View>
          ) : undefined
        }
        empty="你还没有创建班级"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  course: { paddingHorizontal: space.text, paddingTop: 4, paddingBottom: 16, gap: 4 },
  note: { ...text.body, color: color.ink2 },
});
