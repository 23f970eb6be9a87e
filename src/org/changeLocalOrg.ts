import { changeOrg } from '../app/NativeUtils/windows';
import type { LocalStaff } from '../app/Org';
import { keepOrg } from './keepOrg';
import { getCurrentOrg } from './OrgApi/orgs';

/** The one way into an org. When it fails, the user has been told and stays where they were. */
export async function changeLocalOrg(org_id: number) {
  const reply = await getCurrentOrg({ org_id });
  const { staff = {} as LocalStaff, tabs = [] } = reply; // nothing of the org before stays
  keepOrg({ org: reply.org, staff, tabs });
  changeOrg();
}
