/*
 * Loads the campuses, offers them as rows of a bottom sheet and closes with the whole org that was
 * tapped, so the opener gets its name and logo along with the id.
 */
import type { Closable } from '../../app/useModal';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { useModalData } from '../../common/sheet/useModalData';
import { type MigrateOrg, requestMigrateOrgs } from '../../org/OrgApi/orgs';
import { OrgLogo } from '../../org/OrgLogo';

/** Picks the campus that a student moves to. */
export function SelMigrateOrgsModal({ close }: Closable<MigrateOrg>) {
  // Nothing is drawn while there is no data. A reply without orgs still opens the sheet, with no
  // rows.
  const data = useModalData(() => requestMigrateOrgs());
  return (
    data && (
      <CommonBottomSheet
        title="选择转到的新校区"
        dataSource={data.orgs ?? []}
        renderItem={(org) => (
          <OptionRow
            left={org.logo_uri ? <OrgLogo uri={org.logo_uri} /> : undefined}
            name={org.name}
            chosen={false}
            onPress={() => close(org)}
          />
        )}
      />
    )
  );
}
