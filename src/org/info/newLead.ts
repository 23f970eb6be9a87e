import { useNavigation } from '@react-navigation/native';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { quitOrgShowSelectOrgList } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { ask, tell } from '../../common/ask';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { requestTransferLeadRole } from '../OrgApi/info';
import type { StaffMember } from '../StaffMember';

/** Opens the staff of the org that the user works in, to pick a principal. */
export function usePickLead() {
  const navigation = useNavigation();
  return (selectedStaff: (member: StaffMember) => void) =>
    jumpPage(navigation, 'staff_browser', {
      is_selected: true,
      dest_org_id: getLocalOrg().id,
      title: '选择员工作为校长',
      selectedStaff,
    });
}

/** Whoever has never logged in can't lead an org; the user is told so. */
export function canTakeOver({ unactivated }: StaffMember) {
  if (unactivated) tell('', { message: NOT_ACTIVATED });
  return !unactivated;
}
const NOT_ACTIVATED = '要移交的用户还未激活，无法移交，请让此用户下载app并登陆，再执行移交操作';

/** Makes a colleague the principal in the user's place, if they are sure, and leaves the org. */
export async function handOver(member: StaffMember, org_id?: number) {
  if (!canTakeOver(member)) return;
  const message = `确认将校长角色移交给「${getUserNameStr(member)}」？移交后你将变为普通管理者`;
  if (!(await ask('', { message }))) return;
  await requestTransferLeadRole({ org_id, user_id: member.user_id ?? 0 });
  quitOrgShowSelectOrgList();
}
