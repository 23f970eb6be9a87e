/*
 * Lists deleted students page by page and brings one back after the user has confirmed. `restore`
 * sends the request, takes the row out of the list and then reloads. The rows get at it through
 * the `Restore` context, since `Row` stands outside the component and is handed only its `item`.
 */
import { createContext, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonStudentView } from '../../students/CommonStudentView';
import {
  type DeletedStudent,
  getOrgDeleteStudentList,
  requestCancelDeleteStudent,
} from '../OrgApi/data';

/** Students whose data was deleted, each of whom can be brought back. */
export default function DeletedStudentList() {
  const list = usePagedList({
    load: getOrgDeleteStudentList,
    rows: ({ students = [] }) => students,
    id: ({ id }: DeletedStudent) => id,
    size: 40,
  });

  const restore = useStable(async (student_id: number) => {
    // Declining ends it here, before anything is sent.
    if (!(await ask('确定恢复当前学员'))) return;
    // If this rejects, the lines below don't run and the student stays in the list.
    await requestCancelDeleteStudent({ student_id });
    // Changing a row to undefined takes it out at once, without waiting for the reload. With 40 to
    // a page, the student who was 41st is now 40th, so a second page starting at the 41st would
    // miss them.
    list.change(student_id, () => undefined);
    list.reload(undefined, false); // the others have moved up: the next page would skip one
  });

  return (
    <Page>
      <Restore value={restore}>
        <PagedList {...list} apart row={Row} empty="暂无数据" />
      </Restore>
    </Page>
  );
}

const Restore = createContext<(id: number) => void>(() => {});

function Row({ item }: { item: DeletedStudent }) {
  const restore = use(Restore);
  const { id, delete_time, delete_op_user } = item;
  // Name and time are each left out when missing, so with neither of them the line reads just
  // "删除".
  const time = delete_time ? `于${formatTime(delete_time, 'YYYY-MM-DD HH:mm:ss')}` : '';
  return (
    <>
      <Text style={text.small}>{`${delete_op_user?.name ?? ''}${time}删除`}</Text>
      <View style={styles.line} />
      <View style={styles.row}>
        <CommonStudentView student={item} />
        <ActionChip title="恢复" onPress={() => restore(id)} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { ...layout.hairline, marginVertical: 12 },
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
});
