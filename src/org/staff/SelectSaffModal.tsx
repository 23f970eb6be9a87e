/*
 * Lists the staff that `useStaff` loads and closes with whoever is tapped. One tap is the whole
 * answer, so there is no confirm button and no option is drawn as chosen.
 */
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { StaffMember } from '../StaffMember';
import { StaffOption } from './StaffOption';
import { type StaffParams, useStaff } from './useStaff';

interface Props extends Closable<StaffMember> {
  params?: StaffParams;
}

/** Picks somebody who works in the org, whatever they do there. */
export function SelectSaffModal({ params, close }: Props) {
  const sheet = useStaff(params);
  // `useStaff` has nothing to show at first, so the sheet waits for it.
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      renderItem={(member) => (
        <StaffOption member={member} chosen={false} onPress={() => close(member)} />
      )}
    />
  );
}
