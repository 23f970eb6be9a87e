/*
 * Offers the roles of one org in a bottom sheet and answers with those ticked when the button is
 * pressed. The selection starts from the caller's `chosen` and is kept apart from the loaded list,
 * so the caller's own state stays as it was until the sheet closes.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useModalData } from '../../common/sheet/useModalData';
import { getRoleList } from '../OrgApi/staff';
import type { StaffRole } from '../StaffRole';

interface Props extends Closable<StaffRole[]> {
  org_id: number;
  chosen?: StaffRole[];
}

/** Picks what somebody is to do in an org. */
export function SelectRolesModal({ org_id, close, ...given }: Props) {
  const loaded = useModalData(() => getRoleList({ org_id }));
  // Must run before the return below, even while there are no roles yet, to keep the order of
  // hooks the same.
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  // There is nothing to draw until the roles are there.
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title="选择角色"
      dataSource={loaded.roles ?? []}
      renderItem={(role) => (
        <OptionRow
          several
          heavy
          name={role.name}
          note={role.note}
          chosen={isChosen(role)}
          onPress={() => toggle(role)}
        />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
