/*
 * A searchable sheet of members that closes with the whole member pressed, not just the id. The
 * list at first holds those the server offers for this lesson, while a search asks another
 * endpoint that isn't given the lesson. Closing it without a press answers with nothing, which the
 * opener has to allow for.
 */
import type { Closable } from '../app/useModal';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Avatar } from '../common/controls/Avatar';
import { OptionRow } from '../common/controls/OptionRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useModalData } from '../common/sheet/useModalData';
import type { OrgMember } from '../org/OrgMember';
import { getOrgsMembersChangeOpSignUser, getOrgsMembersSearch } from './SignApi';

interface Props extends Closable<OrgMember> {
  lesson_id: number;
  title?: string;
  /** Who is credited now. */
  selStudentMemberMan?: { id?: number };
}

/** Picks who is credited with the class hours of a lesson. The search finds everybody of the org. */
export function SelectLessonOpSignUserModal({ lesson_id, title, close, ...present }: Props) {
  const loaded = useModalData(() => getOrgsMembersChangeOpSignUser({ lesson_id }));
  // Nothing is drawn until the first list is there. A reply without `members` still opens the
  // sheet, with an empty list.
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title={title || '选择归属人'}
      dataSource={loaded.members ?? []}
      searchPlacehold="搜索归属人"
      searchRefresh={async (kw) => (await getOrgsMembersSearch({ kw })).members ?? []}
      renderItem={(member) => (
        <OptionRow
          left={<Avatar size={30} uri={member.avatar_uri} />}
          name={getUserNameStr(member)}
          chosen={member.id === present.selStudentMemberMan?.id}
          onPress={() => close(member)}
        />
      )}
    />
  );
}
