import { get, LOADING, post } from '../../app/api';
import type { StaffMember } from '../StaffMember';

export const requestStaffCheckInfo = (params: { org_id: number }) =>
  get<{ need_set_name?: boolean }>('/staff/check_info', params, LOADING);
export const requestSetStaffInfo = (params: { org_id: number; name: string }) =>
  post('/staff/set_info.json', params, LOADING);
export const getTeachers = () => get<{ teachers: StaffMember[] }>('/org/teachers', {}, LOADING);
