/*
 * Lets the writer choose whom a message goes to: everybody, some classes, or some students. The
 * choice itself lives in the parent, which passes values and setters down. Classes are picked in a
 * modal that answers right here, while students are picked on a page of their own, so their result
 * doesn't come back through this component.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import type { PageName } from '../../app/pageTable';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { SelectClassesModal } from '../../classes/SelectClassesModal';
import { Choices } from '../../common/controls/Choices';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { PickedRow } from '../../common/form/PickedRow';
import type { Student } from '../../students/Student';
import type { MassRange } from './WechatMass';

/**
 * The ids are what is stored and sent, the names are only shown, after passing through
 * localizedNames.
 */
const RANGES: { id: MassRange; name: string }[] = [
  { id: 'all_in_progress', name: '全部在读' },
  { id: 'class', name: '班级' },
  { id: 'choice_students', name: '学员' },
];

interface MassClass {
  id: number;
  name: string;
}
/**
 * There is no setStudents: WechatMassCreateEdit gets the picked students as its select_students
 * prop.
 */
interface Props {
  range: MassRange;
  setRange: (range: MassRange) => void;
  classes: MassClass[];
  setClasses: (classes: MassClass[]) => void;
  students: Student[];
}

/** Whom a message is for. What was picked for another range is kept. */
export function RangeRows({ range, setRange, classes, setClasses, students }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  // Taken from the route instead of being fixed, so the student picker is told the page that
  // really shows these rows.
  const backPageName = useRoute().name as PageName;

  async function pickClasses() {
    const picked = await openModal(SelectClassesModal, { chosen: classes });
    // Without an answer the former classes stay. An empty list is an answer too, since [] is
    // truthy, and clears them.
    if (picked) setClasses(picked);
  }
  // The picker gets a copy of the list, so adding or removing entries there can't alter the array
  // that this form still shows.
  const pickStudents = () =>
    jumpPage(navigation, 'select_student_alpha_list', {
      type: 'wechat_mass',
      selectedStudents: [...students],
      backPageName,
    });

  // Only the row of the chosen range is drawn, and none for 'all_in_progress'. With nothing picked
  // the child is false, which leaves the row to its placeholder; two classes show as 2个班级.
  return (
    <Rows>
      <View style={styles.ranges}>
        <Text style={styles.title}>通知范围</Text>
        <Choices options={localizedNames(RANGES)} chosen={range} onPress={setRange} />
      </View>
      {range === 'class' && (
        <PickedRow label="班级" placeholder="选择班级" onPress={pickClasses}>
          {classes.length > 0 && <WithFigures>{`${classes.length}个班级`}</WithFigures>}
        </PickedRow>
      )}
      {range === 'choice_students' && (
        <PickedRow label="学员" placeholder="选择学员" onPress={pickStudents}>
          {students.length > 0 && <WithFigures>{`${students.length}名学员`}</WithFigures>}
        </PickedRow>
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({
  ranges: { paddingTop: 16, paddingBottom: 12, paddingHorizontal: space.inside },
  title: { ...text.name, marginBottom: 12 },
});
