import { get, LOADING, type Loading, lookUp, post } from '../../app/api';
import type { StaffMember, StaffRow } from '../StaffMember';
import type { StaffRole } from '../StaffRole';

export const requestStaffCheckInfo = (params: { org_id: number }) =>
  get<{ need_set_name?: boolean }>('/staff/check_info', params, LOADING);
export const requestSetStaffInfo = (params: { org_id: number; name: string }) =>
  post('/staff/set_info.json', params, LOADING);
export const getTeachers = () => get<{ teachers: StaffMember[] }>('/org/teachers', {}, LOADING);

export interface StaffList {
  staffs?: StaffRow[];
  total_user_count?: number;
  /** The campuses have their staff in common. */
  share_staff?: boolean;
  show_create_staff?: boolean;
}
/** One level of an org. `staff_manage`: to look after the staff, not to pick somebody. */
export const getOrgStaffList = (
  params: { org_id?: number; staff_manage?: boolean },
  loading?: Loading,
) => get<StaffList>('/staff/list', params, loading);

export const getRoleList = (params: { org_id: number }) =>
  get<{ roles?: StaffRole[] }>('/role/list', params, LOADING);

interface Newcomer {
  name: string;
  mobile: string;
  org_id: number;
}
export interface NewStaff extends Newcomer {
  role_ids: number[];
}
/** Somebody who works in several campuses under `org_id`, with roles in each. */
export interface NewSharedStaff extends Newcomer {
  roles: { role_ids: number[]; org_id: number }[];
}
/** What the user has to confirm before somebody is added. */
interface Doubt {
  toast?: string;
}
export const requestPreCreateStaff = (params: NewStaff) =>
  lookUp<Doubt>('/staff/pre_create.json', params, LOADING);
export const requestCreateStaff = (params: NewStaff) => post('/staff/create.json', params, LOADING);
export const requestPreBatchCreateStaff = (params: NewSharedStaff) =>
  lookUp<Doubt>('/staff/batch_roles/pre_create.json', params, LOADING);
export const requestBatchCreateStaff = (params: NewSharedStaff) =>
  post('/staff/batch_roles/create.json', params, LOADING);
