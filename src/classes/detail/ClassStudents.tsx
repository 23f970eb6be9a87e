/*
 * Shows who belongs to a class, in three forms: the faces of an ordinary group, a count of the
 * fixed students of a booked one, and a single row for a one-to-one class. Both group forms take
 * their ways to the student list and to the picker from one shared hook, so the two behave alike.
 * The single student leads to the class record instead.
 */
import { useNavigation } from '@react-navigation/native';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { StyleSheet } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import type { ClassDetail } from '../ClassPageApi';
import { FaceStrip } from '../FaceStrip';
import { Block } from './Block';
import { ClassAddRow } from './ClassAddRow';

interface Props {
  detail: ClassDetail;
}

/**
 * Gives both group sections their press handlers. It calls a hook itself, so it has to run on
 * every render, before any early return.
 */
function useStudentPages({ students = [], has_other_students, ...of }: ClassDetail) {
  const navigation = useNavigation();
  const { id: class_id, type, deleted = false, closed = false } = of;
  const open = () =>
    jumpPage(navigation, 'class_student_list', { class_id, type, deleted, closed });
  // Undefined where there is nobody to list. Callers pass it on as the press handler, and
  // FixedStudents also hides its heading by it. A class with no students of its own still gets the
  // list if has_other_students is set.
  return {
    list: students.length || has_other_students ? open : undefined,
    // Does not look at whether the class is deleted or closed: ClassAddRow stands in front of it
    // and shows a toast in those cases.
    add: () => jumpPage(navigation, 'select_student_join_class', { class_id }),
  };
}

/** The students of a class, and the way to more of them. */
export function ClassStudents({ detail }: Props) {
  const { students = [] } = detail;
  const { list, add } = useStudentPages(detail);
  // The figure is styled apart from the words around it, so the sentence is split in two: 12
  // students read "（12名）" or "（Total 12）".
  const [before, after] = LANGUAGE_IS_EN ? ['（Total ', '）'] : ['（', '名）'];
  return (
    <Rows>
      <Block
        title={
          <>
            {LocalizedString('学员')}
            <Text style={styles.count}>
              {before}
              <Text style={styles.figure}>{students.length}</Text>
              {after}
            </Text>
          </>
        }
        leads={LocalizedString('学员管理')}
        onPress={list}
      >
        {!!students.length && <FaceStrip people={students} onPress={list} />}
      </Block>
      <ClassAddRow
        of={detail}
        icon={UserRoundPlus}
        title={LocalizedString('添加学员')}
        what="学员"
        onPress={add}
      />
    </Rows>
  );
}

/** Who comes to every lesson of a class that others book. */
export function FixedStudents({ detail }: Props) {
  const { students = [] } = detail;
  const { list, add } = useStudentPages(detail);
  // The heading and the add row are decided apart. With fixed students there is only the heading,
  // with nobody at all only the add row, and with none but other students both, the count then
  // being 0.
  return (
    <>
      {list && (
        <Block
          title={
            <>
              固定学员
              <Text style={styles.count}>
                (<Text style={styles.figure}>{students.length}</Text>名)
              </Text>
            </>
          }
          leads="学员管理"
          onPress={list}
        />
      )}
      {!students.length && (
        <ClassAddRow
          of={detail}
          icon={UserRoundPlus}
          title="添加固定上课学员"
          what="学员"
          onPress={add}
        />
      )}
    </>
  );
}

/** The student of a one-to-one class. */
export function OnlyStudent({ student }: { student?: NonNullable<ClassDetail['students']>[0] }) {
  const navigation = useNavigation();
  // Comes after the hook, since React needs the same hooks in each render. A one-to-one class
  // without a student shows nothing here.
  if (!student?.id) return null;
  const { stream_id, name, avatar_uri, remain_desc } = student;
  // Used only if there is a stream_id; otherwise the row is shown but cannot be pressed.
  const open = () => jumpPage(navigation, 'class_record', { stream_id });
  return (
    <Rows>
      <ListRow
        left={<Avatar size={40} uri={avatar_uri} />}
        heavy
        name={name}
        note={remain_desc}
        onPress={stream_id ? open : undefined}
      />
    </Rows>
  );
}

const styles = StyleSheet.create({
  count: { ...text.row, color: color.ink2 },
  figure: { ...text.amount, lineHeight: 24, color: color.ink2 },
});
