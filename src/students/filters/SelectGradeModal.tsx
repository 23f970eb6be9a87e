/*
 * Fetches the grade names and then offers them on a bottom sheet, closing with the name tapped or
 * with an empty text when cleared.
 */
import { LOADING } from '../../app/api';
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { useModalData } from '../../common/sheet/useModalData';
import { getStudentGradeNames } from '../StudentApi/choices';

interface Props extends Closable<string> {
  grade?: string;
}

/** Picks a grade; an empty text is none. */
export function SelectGradeModal({ grade, close }: Props) {
  // Nothing is drawn while data is missing. An answer without grades_names still opens the sheet,
  // with an empty list.
  const data = useModalData(() => getStudentGradeNames(LOADING));
  return (
    data && (
      <CommonBottomSheet
        title="选择年级"
        clearSelect={() => close('')}
        dataSource={data.grades_names ?? []}
        renderItem={(name) => (
          <OptionRow name={name} chosen={name === grade} onPress={() => close(name)} />
        )}
      />
    )
  );
}
