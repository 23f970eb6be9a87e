/*
 * Gives the server's calls about orgs, their staff and the user's own account typed parameters and
 * replies. Reads go through `get` and changes through `post`; some reads leave the loading
 * argument to the caller, while the rest pass `LOADING` themselves. Founding an org takes several
 * calls in order: the application returns an id, the questions are fetched, and the answers are
 * sent with that id.
 */
import { get, LOADING, type Loading, post } from '../app/api';
import type { OrgReply } from '../app/Org';
import type { OrgEntry } from './OrgEntry';
import type { StaffMember } from './StaffMember';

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
/**
 * Takes no id, whatever the name says: the request carries no parameters, so the caller can't
 * choose the org here.
 */
export const queryOrhById = (loading?: Loading) => get<OrgHome>('/org', {}, loading);

export interface OrgGroupMain {
  /**
   * The block and its flags may all be missing, so a reader has to treat absence as not allowed or
   * not known.
   */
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

/**
 * Tells whether the user still has to give a name in this org; `requestSetStaffInfo` is the call
 * that sends it.
 */
export const requestStaffCheckInfo = (params: { org_id: number }) =>
  get<{ need_set_name?: boolean }>('/staff/check_info', params, LOADING);
export const requestSetStaffInfo = (params: { org_id: number; name: string }) =>
  post('/staff/set_info.json', params, LOADING);
export const getTeachers = () => get<{ teachers: StaffMember[] }>('/org/teachers', {}, LOADING);

interface OrgInfos {
  name: string;
  tel: string;
  address: string;
}
/**
 * The reply's id is needed later by `requestSubmitOtherOrgData`. It is optional, so check it
 * before going on.
 */
export const requestCreateOrgTrial = (params: {
  /** The applicant's own name. */
  name: string;
  infos: OrgInfos;
  invitation_code?: string;
}) => post<{ trial_application_id?: number }>('/org/trial_application.json', params, LOADING);
/**
 * Unlike a trial, the campus's fields are sent flat beside `parent_id`, not nested under `infos`.
 */
export const requestCreateOrgToRegion = (
  params: OrgInfos & {
    parent_id: number;
    /** The campus's principal, unless the parent shares its staff. */
    user_name?: string;
    mobile?: string;
  },
) => post('/org/v2/create_to_region.json', params, LOADING);

export type TrialQuestion = 'training_business_area' | 'student_count' | 'channel';
/**
 * Each question comes with its title and the answers to choose from, and any of the three may be
 * left out.
 */
export const getFirstTrialOrgInfo = () =>
  get<Partial<Record<TrialQuestion, { title: string; list: string[] }>>>(
    '/org/first_trial_application/info',
    {},
    LOADING,
  );
/**
 * Answers are keyed like the questions and may be partial. The reply may hold the id of the org.
 */
export const requestSubmitOtherOrgData = (params: {
  trial_application_id: number;
  infos: Partial<Record<TrialQuestion, string>>;
}) => post<{ org?: { id: number } }>('/org/fill_trial_application.json', params, LOADING);

export const getUsersSetting = () => get<{ bind_wechat?: boolean }>('/users/setting', {}, LOADING);
export const logout = () => post('/logout', {}, LOADING);
/** Deletes the user's account. */
export const logOff = () => post('/logoff.json', {}, LOADING);
