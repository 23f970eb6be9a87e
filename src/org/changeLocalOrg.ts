import { ApiError } from '../app/api';
import { toast } from '../app/NativeUtils/feedback';
import { saveLocalOrg, saveLocalStaff, saveLocalTabs } from '../app/NativeUtils/store';
import { changeOrg } from '../app/NativeUtils/windows';
import { getCurrentOrg } from './OrgApi';

/** The one way into an org. When it fails, the user has been told and stays where they were. */
export async function changeLocalOrg(org_id: number) {
  const { org, staff, tabs = [] } = await getCurrentOrg({ org_id });
  if (!org || !staff) {
    const msg = '机构信息不完整，请稍后重试';
    toast(msg);
    throw new ApiError(0, msg);
  }
  saveLocalOrg(org);
  saveLocalStaff(staff);
  saveLocalTabs(tabs);
  changeOrg();
}
