import { get, LOADING, type Loading, post } from '../../app/api';
import type { OrgReply } from '../../app/Org';
import type { OrgEntry } from '../OrgEntry';

export interface OrgList {
  /** Campuses outside any group. */
  orgs: OrgEntry[];
  /** Headquarters and regions, with what is under them. */
  orgs_in_group: OrgEntry[];
  hidden_create_org: boolean;
}
export const requestOrgList = (loading?: Loading) => get<OrgList>('/list_orgs/v3', {}, loading);

export const getCurrentOrg = (params: { org_id: number }) =>
  get<OrgReply>('/org/current_org', params, LOADING);

export interface OrgHome extends OrgReply {
  can_manage_org_setting: boolean;
  can_manage_staff: boolean;
  staff_count: number;
  /** Somebody of the support team asks to see the org's data. */
  authorized_application?: { id: number };
}
export const queryOrhById = (loading?: Loading) => get<OrgHome>('/org', {}, loading);

/** The campuses that share their timetable with this one, which is among them. */
export const requestShareOrgs = () =>
  get<{ list?: Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>[] }>('/org/share/list', {}, LOADING);

export type MigrateOrg = Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>;
/** The campuses that a student can move to. */
export const requestMigrateOrgs = () =>
  get<{ orgs?: MigrateOrg[] }>('/org/migrate_orgs', {}, LOADING);

/** The campuses under a headquarters or a region, each with its principal. */
export interface CampusEntry {
  org: Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>;
  lead?: { name?: string; mobile?: string };
}
export const getRegionOrgs = (params: { parent_id: number }, loading?: Loading) =>
  get<{ orgs?: CampusEntry[] }>('org/region_orgs', params, loading);
/** The same by their names alone. */
export const getOrgChildren = (params: { org_id: number }) =>
  get<{ orgs?: Pick<OrgEntry, 'id' | 'name' | 'logo_uri'>[] }>('/org/children', params, LOADING);

export interface OrgGroupMain {
  view_configs?: {
    show_org_manage?: boolean;
    show_staff_manage?: boolean;
    lead_transfer_allow?: boolean;
  };
  org_count?: number;
  staff_count?: number;
}
export const getOrgGroupMain = (loading?: Loading) =>
  get<OrgGroupMain>('/org/group/main', {}, loading);
export const requestTransferGroupLead = (params: { org_id: number; to_user_id: number }) =>
  post('/org/group/transfer_lead.json', params, LOADING);
