import { get, LOADING, type Loading, post } from '../../app/api';
import type { StaffMember, StaffRow } from '../StaffMember';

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
