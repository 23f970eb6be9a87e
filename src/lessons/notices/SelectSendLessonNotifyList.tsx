import Users from 'lucide-react-native/icons/users';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Avatar } from '../../common/controls/Avatar';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useChosen } from '../../common/sheet/useChosen';
import type { Receiver } from './ReceiversRow';

interface Props {
  students: Receiver[];
  selectStudents: Receiver[];
  selectStudentFinish: (students: Receiver[]) => void;
}

/** Picks who of a lesson's students gets a notice. */
export default function SelectSendLessonNotifyList({
  students,
  selectStudents,
  selectStudentFinish,
}: Props) {
  const goBack = useGoBack();
  const { chosen, isChosen, toggle, toggleAll } = useChosen(selectStudents);

  function confirm() {
    if (!chosen.length) return toast('至少选择一名学员！');
    selectStudentFinish(chosen);
    goBack();
  }
  return (
    <Page>
      <Scroll>
        {students.length ? (
          <Rows>
            {students.map((student) => (
              <OptionRow
                key={student.id}
                several
                left={!!student.avatar_uri && <Avatar size={30} uri={student.avatar_uri} />}
                name={student.name}
                chosen={isChosen(student)}
                onPress={() => toggle(student)}
              />
            ))}
          </Rows>
        ) : (
          <Picture icon={Users} text="暂无数据" />
        )}
      </Scroll>
      <ChosenBar
        isAll={students.every(isChosen)}
        onAll={() => toggleAll(students)}
        count={`已选${chosen.length}名，共${students.length}名`}
        title="确定"
        onPress={confirm}
      />
    </Page>
  );
}
