/*
 * Loads the campuses, lists them with their logos and answers through `close` with the one that is
 * tapped. Tapping the campus that is already shown closes without a value, so a caller can treat a
 * returned org as a real change.
 */
import type { Closable } from '../app/useModal';
import { OptionRow } from '../common/controls/OptionRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import { requestShareOrgs } from './OrgApi/orgs';
import type { OrgEntry } from './OrgEntry';
import { OrgLogo } from './OrgLogo';

interface Props extends Closable<Pick<OrgEntry, 'id' | 'name'>> {
  /** The campus whose timetable is shown. */
  org_id?: number;
}

/** Switches to the timetable of another campus. */
export function SelChangeOrgTimetableModal({ org_id, close }: Props) {
  const loaded = useModalData(requestShareOrgs);
  // Nothing is drawn until the reply is there, so no empty sheet shows during the wait.
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title="切换机构课表"
      dataSource={loaded.list ?? []}
      renderItem={(org) => (
        <OptionRow
          left={<OrgLogo uri={org.logo_uri} />}
          name={org.name}
          chosen={org.id === org_id}
          onPress={() => (org.id === org_id ? close() : close(org))}
        />
      )}
    />
  );
}
