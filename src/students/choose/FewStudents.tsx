/*
 * Shows one tappable row per given student above a bar with select-all, the count and the confirm
 * button. `useChosen` holds the selection, starting from `selected`, and both the rows and the bar
 * read from it. The caller hears of it just once, through `onDone`, when the user confirms.
 */
import Users from 'lucide-react-native/icons/users';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Picture } from '../../app/Picture';
import { Avatar } from '../../common/controls/Avatar';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useChosen } from '../../common/sheet/useChosen';
import type { NamedStudent } from '../Student';

interface Props<Student> {
  students: Student[];
  /** Those chosen so far. */
  selected?: Student[];
  onDone?: (students: Student[]) => void;
}

/** A page's content: chooses some of a lesson's students, and goes back. */
export function FewStudents<Student extends NamedStudent>({
  students,
  selected,
  onDone,
}: Props<Student>) {
  const goBack = useGoBack();
  const { chosen, isChosen, toggle, toggleAll } = useChosen(selected);

  function finish() {
    // An empty selection ends here with a toast: `onDone` isn't called and the page stays open.
    if (!chosen.length) return toast('至少选择一名学员！');
    onDone?.(chosen);
    goBack();
  }
  // `isAll` checks the length too, because `every` is true for an empty array and a lesson without
  // students would otherwise show as all chosen.
  return (
    <>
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
          <Picture icon={Users} text="暂无数据" />
        )}
      </Scroll>
      <ChosenBar
        isAll={students.length > 0 && students.every(isChosen)}
        onAll={() => toggleAll(students)}
        count={`已选${chosen.length}名，共${students.length}名`}
        title="确定"
        onPress={finish}
      />
    </>
  );
}
