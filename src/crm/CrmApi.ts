import { LOADING, lookUp, post } from '../app/api';
import type { Student } from '../students/Student';
import type { StudentForm } from '../students/StudentApi/record';
import type { Intention, Leads } from './Leads';

/** The student's record with what belongs to the lead. */
export interface LeadsForm extends StudentForm {
  source?: string;
  /** A user's id. */
  salesman_id: number;
  intention?: Intention;
}
export const requestCreateLeads = (params: LeadsForm) =>
  post('/crm/add_leads.json', params, LOADING);

/** Somebody whom the org knows already. */
export interface KnownLeads {
  /** Of a student who has never been a lead there is none. */
  leads_id?: number;
  student?: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'mobiles'>;
  conflict_note?: string;
  /** The user can take over the talks with them. */
  receivable?: boolean;
  /** The user talks with them already. */
  self_follow?: boolean;
}
export const requestAddLeadsCheckConflictByName = (params: {
  name: string;
  mobiles: { mobile: string; relation: string }[];
  wechat_username: string;
}) => lookUp<{ students?: KnownLeads[] }>('/crm/add_leads/check_conflict.json', params, LOADING);

export const requestReceiveLeads = (params: { leads_id: number }) =>
  post('/crm/receive_leads.json', params, LOADING);
/** Makes a lead of a student. */
export const requestReceiveLeadsWithStudentId = (params: { student_id: number }) =>
  post<{ leads?: Pick<Leads, 'id'> }>('/crm/add_leads/by_choice_student.json', params, LOADING);
