/*
 * Returns the handler for choosing an org: it asks first, then registers the device for push
 * messages, then checks whether the user has a name there. Depending on that check it switches to
 * the org or opens the page for setting the name.
 */
import { useNavigation } from '@react-navigation/native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { getRegId } from '../../app/NativeUtils/device';
import { jumpPage } from '../../app/navigation';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';
import { choose } from '../../common/choose';
import { changeLocalOrg } from '../../org/changeLocalOrg';
import { requestStaffCheckInfo } from '../../org/OrgApi/staff';
import type { OrgEntry } from '../../org/OrgEntry';
import { updateUmPushId } from '../AccountApi';

/** Enters an org once the user has said yes, and has a name there. */
export function useEnterOrg(isChange: boolean) {
  const navigation = useNavigation();
  const { is_debug } = useAppWindow();

  return useStable(async ({ id, name }: OrgEntry) => {
    const question = LocalizedString(isChange ? '确认切换到此机构?' : '确认选择此机构?');
    const title = is_debug ? `${question}-${id}-${name}` : question;
    // A negative index means that nothing was chosen; yes is index 0.
    if ((await choose([LocalizedString('是')], { title })) < 0) return;

    updateUmPushId({ reg_id: getRegId() || '', org_id: id, um: true }); // nothing waits for it
    const { need_set_name } = await requestStaffCheckInfo({ org_id: id });
    // The org is not switched on this branch; its id travels to the naming page as `dest_org_id`.
    if (need_set_name) {
      jumpPage(navigation, 'set_staff_name', { dest_org_id: id, org_name: name });
    } else {
      await changeLocalOrg(id);
    }
  });
}
