/*
 * Fits a member of staff into the shared `OptionRow`: avatar and name are worked out here, while
 * `chosen`, `several` and `onPress` pass straight through.
 */
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Avatar } from '../../common/controls/Avatar';
import { OptionRow } from '../../common/controls/OptionRow';
import type { StaffMember } from '../StaffMember';

interface Props {
  member: StaffMember;
  chosen: boolean;
  several?: boolean;
  onPress: () => void;
}

/** A member of staff in a picker. */
export const StaffOption = ({ member, ...row }: Props) => (
  <OptionRow
    left={<Avatar size={40} uri={member.avatar_uri} />}
    name={getUserNameStr(member)}
    {...row}
  />
);
