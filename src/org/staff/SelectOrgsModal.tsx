/*
 * Offers the campuses under an org in a bottom sheet and answers with the ticked ones. The list
 * comes from the server, while the selection starts from what the caller passed and changes with
 * each tap. Nothing reaches the caller until the button, which shows the count, closes the sheet.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useModalData } from '../../common/sheet/useModalData';
import { getOrgChildren } from '../OrgApi/orgs';
import type { OrgEntry } from '../OrgEntry';
import { OrgLogo } from '../OrgLogo';
import type { StaffRole } from '../StaffRole';

/** A campus that somebody joins, as what. */
export interface JoinedOrg extends Pick<OrgEntry, 'id' | 'name' | 'logo_uri'> {
  /**
   * Not set by this sheet: a campus ticked for the first time gets its roles from the caller later
   * on.
   */
  select_roles?: StaffRole[];
}

interface Props extends Closable<JoinedOrg[]> {
  /** The campuses under it are offered. */
  org_id: number;
  chosen?: JoinedOrg[];
}

/** Picks the campuses that somebody joins; those that stay chosen keep their roles. */
export function SelectOrgsModal({ org_id, close, ...given }: Props) {
  const loaded = useModalData(() => getOrgChildren({ org_id }));
  // Has to stand before the early return, since React needs the same hooks to run in each render.
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  // Draws nothing until the campuses have been loaded.
  if (!loaded) return null;
  return (
    <CommonBottomSheet<JoinedOrg>
      title="选择校区"
      dataSource={loaded.orgs ?? []}
      renderItem={(org) => (
        <OptionRow
          several
          left={!!org.logo_uri && <OrgLogo uri={org.logo_uri} />}
          name={org.name}
          chosen={isChosen(org)}
          onPress={() => toggle(org)}
        />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
