import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { StaffOption } from './StaffOption';
import { type StaffParams, useStaff } from './useStaff';

/** Somebody as picked here, or as another record names them. */
export interface ChosenStaff {
  id: number;
  user_id?: number;
  name: string;
}

interface Props extends Closable<ChosenStaff[]> {
  chosen?: ChosenStaff[];
  params?: StaffParams;
}

/** Picks any number of those who work in the org, in the order of choosing. */
export function SelectSaffsModal({ params, close, ...given }: Props) {
  const sheet = useStaff(params);
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      renderItem={(member) => (
        <StaffOption
          several
          member={member}
          chosen={isChosen(member)}
          onPress={() => toggle(member)}
        />
      )}
    >
      <SheetButton onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
