/*
 * Lists the students of the old class with a mark on the chosen ones, and hands the new choice
 * back when the button closes the sheet.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { ClassDetail } from '../ClassPageApi';

type Students = NonNullable<ClassDetail['students']>;

interface Props extends Closable<Students> {
  /**
   * Everybody who can be picked, also those not chosen now.
   */
  students: Students;
  chosen: Students;
}

/** Picks who comes along into the copy of a class. */
export function SelectCopyClassStudentsModal({ students, close, ...given }: Props) {
  // Works on its own choice, started from the given one; the caller learns of a toggle only when
  // the button passes the list to close.
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  return (
    <CommonBottomSheet
      title="选择学员"
      dataSource={students}
      renderItem={(student) => (
        <OptionRow several chosen={isChosen(student)} onPress={() => toggle(student)}>
          <CommonStudentView student={student} />
        </OptionRow>
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
