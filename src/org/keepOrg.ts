import { ApiError } from '../app/api';
import { toast } from '../app/NativeUtils/feedback';
import { saveLocalOrg, saveLocalStaff, saveLocalTabs } from '../app/NativeUtils/store';
import type { OrgReply } from '../app/Org';

/**
 * Has the shell keep the org that the user works in, and of the rest what came along. A reply without
 * the org has failed like any other.
 */
export function keepOrg({ org, staff, tabs }: Partial<OrgReply>) {
  if (!org?.id) {
    const msg = '机构信息不完整，请稍后重试';
    toast(msg);
    throw new ApiError(0, msg);
  }
  saveLocalOrg(org);
  if (staff) saveLocalStaff(staff);
  if (tabs) saveLocalTabs(tabs);
}
