import { changeOrg } from '../app/NativeUtils/windows';
import { keepOrg } from './keepOrg';
import { getCurrentOrg } from './OrgApi/orgs';

/** The one way into an org. When it fails, the user has been told and stays where they were. */
export async function changeLocalOrg(org_id: number) {
  keepOrg(await getCurrentOrg({ org_id }));
  changeOrg();
}
