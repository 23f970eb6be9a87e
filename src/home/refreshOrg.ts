import type { Loading } from '../app/api';
import { getLocalOrg, saveLocalOrg, saveLocalStaff, saveLocalTabs } from '../app/NativeUtils/store';
import type { LocalOrg, LocalStaff } from '../app/Org';
import { queryOrhById } from '../org/OrgApi';

/** Asks for the org that the user works in, and keeps the shell's copy of it up to date. */
export async function refreshOrg(loading: Loading) {
  const { id } = getLocalOrg();
  const reply = await queryOrhById(loading);
  const { org = {} as LocalOrg, staff = {} as LocalStaff, tabs = [] } = reply;

  const hasLeft = getLocalOrg().id !== id; // for another org, while the reply was on its way
  if (!hasLeft) {
    saveLocalOrg(org);
    saveLocalStaff(staff);
    saveLocalTabs(tabs);
  }
  return { ...reply, org, staff };
}
