/*
 * Finds the student for an order or a trial lesson, by search, from those entered last, or by
 * registering a new one. The flag is_trial decides where each way leads, and whether the recent
 * students and the hint at the computer are offered at all. Search and recent list end in the same
 * function, so a student is treated alike wherever they were found.
 */
import { useNavigation } from '@react-navigation/native';
import Monitor from 'lucide-react-native/icons/monitor';
import UserPlus from 'lucide-react-native/icons/user-plus';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { layout, space } from '../../app/look';
import { jumpPage, useLeaveWithAbove } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ActionChip } from '../../common/controls/ActionChip';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { SearchButton } from '../../common/controls/SearchButton';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useLoad } from '../../common/load/useLoad';
import { CommonStudentView } from '../../students/CommonStudentView';
import { StudentSearch, type StudentSearchHandle } from '../../students/list/StudentSearch';
import type { Student } from '../../students/Student';
import { getStudentRecent } from '../../students/StudentApi/lists';

interface Props {
  /** They come to try a lesson, and buy nothing yet. */
  is_trial?: boolean;
}

/** Where every enrolment and every trial begins: with a student who is known, or with a new one. */
export default function EnrollStudent({ is_trial = false }: Props) {
  const navigation = useNavigation();
  // Handed to the trial page as its callback, so that once the trial is settled the user is back
  // where it was begun, and doesn't pass through this page again.
  const leave = useLeaveWithAbove();
  // The search is drawn at the end of the page and opened through this handle by the button at the
  // top.
  const search = useRef<StudentSearchHandle>(null);
  // A trial asks the server for nothing. Otherwise the page doesn't wait for the reply: the
  // section of recent students is left out while there are none to show, and search and
  // registration work meanwhile.
  const recent = useLoad(async () => (is_trial ? undefined : getStudentRecent()));
  const { students = [] } = recent.data ?? {};
  const hint = LocalizedString('搜索学员、线索');

  // The trial page gets just the id and the way back, the order page the whole student.
  const choose = (student: Student) =>
    is_trial
      ? jumpPage(navigation, 'set_trail_info', {
          student_id: student.id,
          from: 'enroll_student',
          onResultCallBackAndFinish: leave,
        })
      : jumpPage(navigation, 'create_student_order', { student });
  // The same two values of "from" go to the form when a phone contact is added, so a change to
  // them concerns that page as well.
  const register = () =>
    jumpPage(navigation, 'student_info_form', {
      from: is_trial ? 'register_student_to_crm_trial' : 'register_student',
    });

  return (
    <Page title={is_trial ? '新增试听' : undefined}>
      <View style={[layout.column, styles.search]}>
        <SearchButton title={hint} onPress={() => search.current?.show()} />
      </View>
      <Scroll>
        <Rows>
          <ListRow icon={UserPlus} title={LocalizedString('登记新学员')} onPress={register} />
          {!is_trial && (
            <ListRow
              icon={Monitor}
              title={LocalizedString('电脑端批量导入')}
              onPress={() => jumpPage(navigation, 'computer_export_student')}
            />
          )}
        </Rows>
        {students.length > 0 && (
          <>
            <FormNote>最新录入学员</FormNote>
            <Rows>
              {students.map((student) => (
                <Row key={student.id} height={80} onPress={() => choose(student)}>
                  <CommonStudentView student={student} />
                  <ActionChip title="报课" />
                </Row>
              ))}
            </Rows>
          </>
        )}
      </Scroll>
      <StudentSearch
        ref={search}
        placeholder={hint}
        onPress={(student, done) => {
          // The search is told that it is done before the next page opens on top.
          done();
          choose(student);
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ search: { paddingHorizontal: space.card, paddingBottom: 4 } });
