import Inbox from 'lucide-react-native/icons/inbox';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Avatar } from '../../common/controls/Avatar';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useChosen } from '../../common/sheet/useChosen';
import type { NamedStudent } from '../../students/Student';
import { requestStudentWorksStudentList } from '../TeacherReviewAndStudentWorksApi';

interface Props {
  lesson_id?: number;
  /** Those chosen so far. */
  selectStudents?: NamedStudent[];
  selectStudentFinish?: (students: NamedStudent[]) => void;
}

/** Chooses whose work it is, among the students of its lesson. */
export default function SelectOwnerStudentList({
  lesson_id = 0,
  selectStudents,
  selectStudentFinish,
}: Props) {
  const goBack = useGoBack();
  const { chosen, isChosen, toggle, toggleAll } = useChosen(selectStudents);
  const reply = useLoad(async (loading) => {
    const { students = {} } = await requestStudentWorksStudentList({ lesson_id }, loading);
    return Object.values(students).flat();
  });
  const students = reply.data ?? [];

  function finish() {
    if (!chosen.length) return toast('至少选择一名学员！');
    selectStudentFinish?.(chosen);
    goBack();
  }
  return (
    <Page>
      <Loaded {...reply}>
        {() => (
          <Scroll>
            {students.length ? (
              <Rows>
                {students.map((student) => (
                  <OptionRow
                    key={student.id}
                    several
                    left={<Avatar size={30} uri={student.avatar_uri} />}
                    name={student.name}
                    chosen={isChosen(student)}
                    onPress={() => toggle(student)}
                  />
                ))}
              </Rows>
            ) : (
              <Picture icon={Inbox} text="暂无数据" />
            )}
          </Scroll>
        )}
      </Loaded>
      <ChosenBar
        isAll={students.every(isChosen)}
        onAll={() => toggleAll(students)}
        count={`已选${chosen.length}名，共${students.length}名`}
        title="确定"
        onPress={finish}
      />
    </Page>
  );
}
