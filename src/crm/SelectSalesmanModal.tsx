/*
 * Loads the salesmen of the org and shows them in a bottom sheet, with the present one marked by
 * id. Tapping a row closes the modal with that member as its result; storing the choice is left to
 * whoever opened it.
 */
import type { Closable } from '../app/useModal';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Avatar } from '../common/controls/Avatar';
import { OptionRow } from '../common/controls/OptionRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import type { OrgMember } from '../org/OrgMember';
import { getOrgSalesmans } from '../students/StudentApi/choices';

interface Props extends Closable<OrgMember> {
  title?: string;
  /** Who it is at present. */
  selStudentSalesman?: OrgMember;
}

/** Picks who follows a lead, or else advises somebody. */
export function SelectSalesmanModal({ title = '选择跟进人', selStudentSalesman, close }: Props) {
  // An answer without a list becomes an empty array, which is truthy, so the sheet still opens,
  // with no rows. Until there is data, nothing is drawn.
  const salesmen = useModalData(async () => (await getOrgSalesmans(true)).salesmans ?? []);
  return (
    salesmen && (
      <CommonBottomSheet
        title={title}
        dataSource={salesmen}
        renderItem={(one) => (
          <OptionRow
            left={<Avatar size={30} uri={one.avatar_uri} />}
            name={getUserNameStr(one)}
            chosen={one.id === selStudentSalesman?.id}
            onPress={() => close(one)}
          />
        )}
      />
    )
  );
}
