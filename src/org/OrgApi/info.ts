import { get, LOADING, type Loading, post } from '../../app/api';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { quitOrgShowSelectOrgList } from '../../app/NativeUtils/windows';
import type { OrgEntry } from '../OrgEntry';

export interface OrgInfo extends Partial<Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>> {
  tel?: string;
  address?: string;
}
/** What can be done with an org as a whole. */
export type OrgAction = 'transfer_lead' | 'dissolve' | 'quit' | 'dissolve_and_quit';
export interface OrgInfos {
  org?: OrgInfo;
  view_configs?: {
    /** The user may change it. */
    org_info_manage?: boolean;
    top_menu?: OrgAction[];
  };
}
export const getOrgInfos = (loading?: Loading) => get<OrgInfos>('org/infos', {}, loading);

/** A campus, as the headquarters or region above it sees it. */
export interface CampusInfos extends OrgInfos {
  org_lead?: { name?: string; mobile?: string; avatar_uri?: string };
}
export const getOrgGroupInfos = (params: { obj_org_id: number }, loading?: Loading) =>
  get<CampusInfos>('org/group/infos', params, loading);

export interface ManageConfigs {
  student_custom_field?: boolean;
  leads_field_setting?: boolean;
  group_appointment?: boolean;
  one2one_appointment?: boolean;
  finance_account?: boolean;
  appointment_timeframe?: boolean;
  export_all_info?: boolean;
  student_recovery?: boolean;
  top_menu?: OrgAction[];
}
/** What somebody who manages the current org finds in its menu. */
export const getOrgManageViewConfigs = (loading?: Loading) =>
  get<{ view_configs?: ManageConfigs }>('/org/manage/view_configs', {}, loading);

export type OrgProperty = 'name' | 'tel' | 'address';
/** One at a time. Without an id, or with 0, it is the current org's. */
export const requestUpdateOrgProperty = (
  params: { id?: number; logo?: string } & Partial<Record<OrgProperty, string>>,
) => post('/org/property', params, LOADING);

/** Gives a campus another principal, one of the staff or whoever has the mobile. */
export const requestUpdateOrgLead = (
  params: { org_id: number } & ({ user_id: number } | { mobile: string }),
) => post('/org/lead/change.json', params, LOADING);
/** Hands over the user's own role as the principal. */
export const requestTransferLeadRole = (params: { org_id?: number; user_id: number }) =>
  post('/org/transfer_lead', params, LOADING);

export const requestQuitOrg = () => post('/org/quit', {}, LOADING, quitOrgShowSelectOrgList);
export const requestDissolveOrg = (params: { quit_org_id: number }) =>
  post('/org/dissolve.json', params, LOADING, () => {
    if (params.quit_org_id === getLocalOrg().id) quitOrgShowSelectOrgList();
  });
export const requestDissolveQuitOrg = () =>
  post('/org/dissolve_and_quit', {}, LOADING, quitOrgShowSelectOrgList);
