import type { Loading } from '../app/api';
import { getLocalOrg, getLocalStaff } from '../app/NativeUtils/store';
import { keepOrg } from '../org/keepOrg';
import { queryOrhById } from '../org/OrgApi/orgs';

/** Asks for the org that the user works in, and keeps the shell's copy of it up to date. */
export async function refreshOrg(loading: Loading) {
  const { id } = getLocalOrg();
  const reply = await queryOrhById(loading);
  const hasLeft = getLocalOrg().id !== id; // for another org, while the reply was on its way
  if (!hasLeft) keepOrg(reply);
  return { ...reply, staff: reply.staff ?? getLocalStaff() };
}
