import type { Closable } from '../app/useModal';
import { OptionRow } from '../common/controls/OptionRow';
import { SheetButton } from '../common/sheet/SheetButton';
import { useChosen } from '../common/sheet/useChosen';
import { ClassSheet, type ClassSheetProps } from './ClassSheet';
import { CommonClassInfoView } from './CommonClassInfoView';

/** A class as it was chosen here, or the record that it was given as. */
export interface ChosenClass {
  id: number;
  /** The same: it tells a class among records of other kinds. */
  class_id?: number;
  name: string;
}

interface Props extends ClassSheetProps, Closable<ChosenClass[]> {
  chosen?: Partial<ChosenClass>[];
  /** The given records name their class in `class_id`; their `id` is their own. */
  match_class_id?: boolean;
}

/** Picks any number of classes. */
export function SelectClassesModal({ chosen: given, match_class_id, close, ...sheet }: Props) {
  const { chosen, isChosen, toggle } = useChosen(given, (entry) =>
    match_class_id ? entry.class_id : entry.id,
  );
  return (
    <ClassSheet
      {...sheet}
      renderItem={(row) => {
        const entry = { ...row, class_id: row.id };
        return (
          <OptionRow several chosen={isChosen(entry)} onPress={() => toggle(entry)}>
            <CommonClassInfoView classInfo={row} badge />
          </OptionRow>
        );
      }}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen as ChosenClass[])} />
    </ClassSheet>
  );
}
