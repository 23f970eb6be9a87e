/*
 * Merges one student into another after both have been shown to the user. The one to be deleted is
 * fixed by student_id and loaded for display; the one to be kept is picked in a search and held in
 * state. Both are drawn with the same card, so that they can be compared. The confirm button waits
 * until the first is loaded and the second is chosen, then the merge is sent and the page closes.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { useCloseWindow } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { CommonStudentView } from '../../students/CommonStudentView';
import { StudentSearch, type StudentSearchHandle } from '../../students/list/StudentSearch';
import type { Student } from '../../students/Student';
import { requestStudentMerge } from '../../students/StudentApi/moving';
import { getStudentDetail } from '../../students/StudentApi/record';

/** Names may repeat: whoever is deleted or kept is told apart by age, school and number. */
const Who = ({ title, student }: { title: string; student: Student }) => (
  <Card title={title}>
    <CommonStudentView student={student} />
    {student.mobiles?.map(({ mobile, relation }) => (
      <Text key={mobile} style={styles.mobile}>
        {relation} {mobile}
      </Text>
    ))}
  </Card>
);

/** Makes one student of two: this one goes, and all that they have is the other one's. */
export default function StudentMerge({ student_id = 0 }) {
  const closeWindow = useCloseWindow();
  // The search is mounted along with the page and is opened only through this handle, when the
  // target row is pressed.
  const search = useRef<StudentSearchHandle>(null);
  // Undefined until a search result is tapped. The whole student is kept, not just the id, because
  // the second card is drawn from it; a later pick replaces it.
  const [target, setTarget] = useState<Student>();
  const current = useLoad((loading) => getStudentDetail({ student_id }, loading), {
    of: 'student',
  });

  // The direction matters: with student_id 7 and target 9, student 7 is deleted and 9 receives the
  // records. The check also narrows the type, so that target.id can be read. When the request
  // throws, the closing line isn't reached.
  const merge = useSubmit(async () => {
    if (!target) return;
    await requestStudentMerge({ from_student_id: student_id, to_student_id: target.id });
    closeWindow(); // with the page of the student who is gone
  });

  // The search is given this student's id to exclude, as nobody can be merged into themselves.
  return (
    <Page>
      <Scroll>
        <View style={styles.warning}>
          <Text style={text.small}>
            {LocalizedString('合并后，当前学员即被删除，相关报名、班级等记录会迁移到新学员名下')}
          </Text>
          <Text style={styles.final}>{LocalizedString('合并无法撤回,请谨慎操作')}</Text>
        </View>
        <Loaded {...current}>
          {({ student }) => <Who title="合并后删除" student={student} />}
        </Loaded>
        <Rows>
          <PickedRow
            label="合并到"
            placeholder="选择要合并到的学员"
            value={target?.name}
            onPress={() => search.current?.show()}
          />
        </Rows>
        {target && <Who title="合并后保留" student={target} />}
      </Scroll>
      <BottomBar>
        <Button title="确定" disabled={!target || !current.data} onPress={merge} />
      </BottomBar>
      <StudentSearch
        ref={search}
        placeholder="搜索学员"
        params={{ exclude_student_id: student_id }}
        onlyOpen
        onPress={(student, done) => {
          done();
          setTarget(student);
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  warning: { gap: 4, paddingHorizontal: space.text, paddingBottom: 12 },
  mobile: { ...text.small, marginLeft: 52 },
  final: { ...text.bodyName, color: color.absent },
});
