import type { Closable } from '../app/useModal';
import { OptionRow } from '../common/controls/OptionRow';
import { ClassSheet, type ClassSheetProps } from './ClassSheet';
import { CommonClassInfoView } from './CommonClassInfoView';
import type { SchoolClass } from './SchoolClass';

/** Picks one class. */
export const SelectClassModal = ({ close, ...sheet }: ClassSheetProps & Closable<SchoolClass>) => (
  <ClassSheet
    {...sheet}
    renderItem={(row) => (
      <OptionRow chosen={false} onPress={() => close(row)}>
        <CommonClassInfoView classInfo={row} badge />
      </OptionRow>
    )}
  />
);
