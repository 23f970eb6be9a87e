/*
 * Offers the students an order may belong to, with a search for others and a button for
 * registering someone new. Suggestions and search results share the `RelatedStudent` shape, so one
 * row draws both.
 */
import { StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Row } from '../../common/controls/Row';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { RelatedStudent } from '../../orders/StudentOrderApi/paidFirst';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { Student } from '../../students/Student';
import { getStudentSearch } from '../../students/StudentApi/lists';

/**
 * An answer without `student` means registering, so a caller has to tell an empty object from no
 * answer at all.
 */
interface Props extends Closable<{ student?: Student }> {
  /** Whoever has the name or the number of an order. */
  related: RelatedStudent[];
}

/**
 * Fetches one page of at most 20 and no more. Read-only students are taken out after that, so
 * fewer may be shown even if more would match. Results carry no `is_same_mobile`, hence the note
 * about an equal number appears only on suggestions that have it set.
 */
async function search(kw: string) {
  const { students = [] } = await getStudentSearch({ kw, pn: 0, cpp: 20 });
  return students
    .filter(({ read_only }) => !read_only)
    .map((student): RelatedStudent => ({ id: student.id, student }));
}

/** Asks who an order is for. Answers without a student for one who is to be registered. */
export const SelectRelationStudentModal = ({ related, close }: Props) => (
  <CommonBottomSheet
    title="可能的要关联的学员"
    subTitle="根据姓名&手机号找到机构中类似学员"
    searchPlacehold="搜索要关联的学员"
    searchRefresh={search}
    dataSource={related}
    empty={'当前机构未找到同名的学员\n也未找到同手机号的学员'}
    renderItem={({ student, is_same_mobile }) => (
      <Row height={80} onPress={() => close({ student })}>
        <View style={styles.student}>
          <CommonStudentView student={student} />
        </View>
        {is_same_mobile && <Text style={text.small}>相同手机号</Text>}
      </Row>
    )}
  >
    <SheetButton kind="secondary" title="机构中不存在，登记新学员" onPress={() => close({})} />
  </CommonBottomSheet>
);

const styles = StyleSheet.create({ student: { flex: 1, paddingVertical: space.card } });
