/*
 * Lists the org's tags page by page with the number of students on each, and opens a menu of
 * actions on a tapped row. Renaming and removing follow the same path: ask the user, wait for the
 * server, then call tell, which confirms the change, announces it to other pages and reloads the
 * list. AddEditTags listens to that announcement to correct the tags it is editing.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { emit } from '../../app/events';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonAlertInput } from '../../common/sheet/CommonAlertInput';
import {
  deleteStudentsTag,
  getStudentTagList,
  type StudentTag,
  updateStudentsTag,
} from '../StudentApi/tags';

/** The org's tags: renamed or deleted here, they change on every student. */
export default function TagList() {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = usePagedList({
    load: getStudentTagList,
    rows: ({ list = [] }) => list,
    // The text of a tag is its only identity, here and in the requests, so a renamed tag counts as
    // a different row.
    id: ({ tag }) => tag,
    open: ({ tag }) =>
      chooseAction({
        编辑: () => rename(tag),
        查看学员列表: () => jumpPage(navigation, 'tag_student_list', { tag }),
        删除标签: () => remove(tag),
      }),
  });

  /** Two tags can have become one, and others have moved up: the list is asked anew. */
  function tell(tag: string, now?: string) {
    toast('操作成功');
    // A rename carries the new name in now; after a deletion now is undefined, and that is how
    // listeners tell the two apart.
    emit('student_tag_changed', { tag, now });
    list.reload(undefined, false);
  }
  const rename = (tag: string) =>
    openModal(CommonAlertInput, {
      title: `将标签「${tag}」改为`,
      text: tag,
      placeholder: '输入新标签名',
      async onConfirm(new_tag, closeModal) {
        // The dialog closes only after the server has accepted the name. If the request fails, it
        // stays open and nothing is announced.
        await updateStudentsTag({ origin_tag: tag, new_tag });
        closeModal();
        tell(tag, new_tag);
      },
    });
  async function remove(tag: string) {
    const question = '删除后学员不再关联此标签，确认删除？';
    if (!(await ask(question, { yes: '删除' }))) return;
    await deleteStudentsTag({ tag });
    tell(tag);
  }

  return (
    <Page>
      <PagedList {...list} row={TagRow} apart empty="暂无数据" />
    </Page>
  );
}

const TagRow = ({ item: { tag, student_count = 0 } }: { item: StudentTag }) => (
  <View style={styles.row}>
    <Text style={[text.name, styles.tag]} numberOfLines={1}>
      {tag}
    </Text>
    <Text style={text.small}>{student_count}名学员</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  tag: { flex: 1 },
});
