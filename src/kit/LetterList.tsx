/*
 * Builds 96 sample students under seven letters and lists them with check marks. `chosen` holds
 * the ids; a press sends an id up through `toggle`, which puts a new array in state, and each row
 * learns only whether its own id is in it.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, layout, space } from '../app/look';
import { useStable } from '../app/useStable';
import { CheckDisc } from '../common/controls/CheckDisc';
import { CommonLetterList } from '../common/list/CommonLetterList';
import { LetterHeader } from '../common/list/LetterHeader';
import { CommonStudentView } from '../students/CommonStudentView';
import type { Student } from '../students/Student';

/**
 * Each character is one surname. The ids and birthdays below allow at most ten surnames a letter
 * and nine letters.
 */
const SURNAMES = {
  B: '白',
  C: '陈程',
  F: '方傅冯',
  H: '何韩',
  L: '李陆林罗',
  S: '沈宋苏',
  Z: '周',
};
const GIVEN = ['思远', '若曦', '星野', '书瑶', '予安', '一宁'];

const letters = Object.keys(SURNAMES);
/**
 * A flat list in which each letter stands directly before its own students, as the list draws
 * headers and rows from one source.
 */
const students = Object.entries(SURNAMES).flatMap(([letter, surnames], section) => [
  letter,
  ...[...surnames].flatMap((surname, place) =>
    GIVEN.map((given, i): Partial<Student> & { id: number } => ({
      id: section * 100 + place * 10 + i,
      name: surname + given,
      avatar_uri: i === 4 ? '' : `mlocal_image=${surname}`,
      birthday: `${2014 + i}-0${section + 1}-15`,
      default_mobile: i % 3 ? '13800000000' : '',
      bind_wechat: i % 2 === 0,
      new_status: i === 3 ? 'history' : i === 5 ? 'suspect' : 'in_progress',
      org_name: i === 2 ? '静安校区' : '',
      school: i === 5 ? '' : '第二中心小学',
      tags: i === 1 ? ['老生', '考级'] : [],
    })),
  ),
]);

/** Students that several can be chosen from: only the row that is pressed is drawn again. */
export function LetterList() {
  // Ids in the order they were pressed: with [111], pressing 112 gives [111, 112], and pressing
  // 111 again gives [112].
  const [chosen, setChosen] = useState<number[]>([]);
  // `toggle` has to keep one identity between renders, or `memo` on `Row` would see a new
  // `onPress` each time and redraw them all.
  const toggle = useStable((id: number) =>
    setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]),
  );
  // `extraData` is the array itself, so it must be replaced and not mutated for the list to notice
  // a change.
  return (
    <View style={styles.list}>
      <CommonLetterList
        dataSource={students}
        letters={letters}
        renderHeaderItem={(letter) => <LetterHeader letter={letter} />}
        renderItem={({ item }) => (
          <Row student={item} isChosen={chosen.includes(item.id)} onPress={toggle} />
        )}
        extraData={chosen}
      />
    </View>
  );
}

interface RowProps {
  student: Partial<Student> & { id: number };
  isChosen: boolean;
  onPress: (id: number) => void;
}
/**
 * `memo` compares props shallowly. That works because the student objects are made once at load,
 * `isChosen` is a boolean, and the row adds its own id to the shared `onPress`.
 */
const Row = memo(({ student, isChosen, onPress }: RowProps) => (
  <View style={layout.column}>
    <CustomButton style={styles.row} onPress={() => onPress(student.id)}>
      <CheckDisc on={isChosen} />
      <CommonStudentView student={student} />
    </CustomButton>
  </View>
));

const styles = StyleSheet.create({
  list: { height: 480 },
  row: {
    paddingLeft: space.inside,
    paddingVertical: 16,
    paddingRight: 32, // clear of the letters at the edge
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.card,
  },
});
