/*
 * Lets several students be ticked and shows the selection in two styles of bar. The rows and both
 * bars read the same selection from useChosen, so a tick or a press on the first bar's choice of
 * all shows in each of them.
 */
import { toast } from '../app/NativeUtils/feedback';
import { ChosenBar } from '../common/controls/ChosenBar';
import { OptionRow } from '../common/controls/OptionRow';
import { Rows } from '../common/controls/Rows';
import { useChosen } from '../common/sheet/useChosen';

/**
 * The position becomes the id, so the first student has id 0, and code handling these ids cannot
 * take a falsy id to mean none.
 */
const students = ['陈思远', '何沐阳', '林语桐'].map((name, id) => ({ id, name }));

export function Choosing() {
  // The first bar counts as all chosen when the lengths agree, here 3 of 3, which relies on the
  // selection holding no one from outside the list.
  const { chosen, isChosen, toggle, toggleAll } = useChosen<(typeof students)[0]>();
  return (
    <>
      <Rows>
        {students.map((one) => (
          <OptionRow
            key={one.id}
            several
            name={one.name}
            chosen={isChosen(one)}
            onPress={() => toggle(one)}
          />
        ))}
      </Rows>
      <ChosenBar
        isAll={chosen.length === students.length}
        onAll={() => toggleAll(students)}
        count={`已选${chosen.length}名`}
        title="批量点评"
        onPress={() => toast('批量点评')}
      />
      <ChosenBar count={chosen.length} title="确 定" onPress={() => toast('确定')} />
    </>
  );
}
