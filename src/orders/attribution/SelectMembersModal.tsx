/*
 * Loads the org's members into a bottom sheet where several can be ticked, and closes with the
 * ticked ones. The ticks live in `useChosen`, apart from the rows on show, so a search can replace
 * the rows while the button still counts and returns the whole choice. An empty search result or a
 * reply without members becomes an empty list.
 */
import type { Closable } from '../../app/useModal';
import { getOrgsMembersSearch } from '../../attendance/SignApi';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Avatar } from '../../common/controls/Avatar';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';
import { useModalData } from '../../common/sheet/useModalData';
import type { OrgMember } from '../../org/OrgMember';
import { getOrgMembers } from '../../students/StudentApi/choices';

/**
 * The list handed to `close` can mix earlier entries, which may carry more fields, with plain
 * members, so the caller has to fill in what newcomers lack.
 */
interface Props<Chosen> extends Closable<(Chosen | OrgMember)[]> {
  chosen: Chosen[];
}

/** Picks who of the org is credited with something. Those who were chosen before come back as they were. */
export function SelectMembersModal<Chosen extends OrgMember>({ close, ...given }: Props<Chosen>) {
  // Nothing is drawn until this has data. Both hooks stand before that early return, so their
  // order stays the same once the members arrive.
  const loaded = useModalData(getOrgMembers);
  const { chosen, isChosen, toggle } = useChosen<Chosen | OrgMember>(given.chosen);
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title="选择归属人"
      dataSource={loaded.members ?? []}
      searchPlacehold="搜索归属人"
      searchRefresh={async (kw) => (await getOrgsMembersSearch({ kw })).members ?? []}
      renderItem={(member) => (
        <OptionRow
          several
          left={<Avatar size={30} uri={member.avatar_uri} />}
          name={getUserNameStr(member)}
          chosen={isChosen(member)}
          onPress={() => toggle(member)}
        />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
