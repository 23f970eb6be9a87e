/*
 * A bottom sheet for choosing a teacher, and the row that opens it. The row passes its present
 * teacher in, the sheet keeps a draft of its own, and only the sheet's button sends that draft
 * back through `close`. The row then stores the answer, or keeps what it had if none came.
 */
import { useState } from 'react';
import { type Closable, useModal } from '../app/useModal';
import { Avatar } from '../common/controls/Avatar';
import { OptionRow } from '../common/controls/OptionRow';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';

const TEACHERS = ['周子航', '许安然', '宋雨薇'];

/**
 * The type argument of `Closable` is what `close` takes: here a teacher's name, where an empty
 * string means that none is chosen.
 */
interface Props extends Closable<string> {
  given: string;
}
function TeacherSheet({ given, close }: Props) {
  // The draft. Pressing a row or clearing changes only this, so the page behind keeps its teacher
  // until the button is pressed.
  const [teacher, setTeacher] = useState(given);
  return (
    <CommonBottomSheet
      title="选择老师"
      clearSelect={() => setTeacher('')}
      dataSource={TEACHERS}
      searchPlacehold="搜索老师"
      searchRefresh={async (text) => TEACHERS.filter((name) => name.includes(text))}
      renderItem={(name) => (
        <OptionRow
          left={<Avatar size={30} uri={`mlocal_image=${name[0]}`} />}
          name={name}
          chosen={name === teacher}
          onPress={() => setTeacher(name)}
        />
      )}
    >
      <SheetButton onPress={() => close(teacher)} />
    </CommonBottomSheet>
  );
}

export function Sheets() {
  const openModal = useModal();
  // The fallback has to be `??`: a cleared sheet answers with an empty string, which must replace
  // the name, whereas `||` would bring the old teacher back.
  const [teacher, setTeacher] = useState('周子航');
  return (
    <Rows>
      <PickedRow
        label="老师"
        value={teacher}
        placeholder="不限"
        onPress={async () =>
          setTeacher((await openModal(TeacherSheet, { given: teacher })) ?? teacher)
        }
      />
    </Rows>
  );
}
