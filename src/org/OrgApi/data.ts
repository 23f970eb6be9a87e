/*
 * Covers the export of an org's data and the recovery of deleted students. The counts show what an
 * export would hold before it is requested, and the list of deleted students gives the ids that a
 * recovery needs.
 */
import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { Student } from '../../students/Student';

export interface OrgDataCounts {
  class_count?: number;
  order_count?: number;
  all_student_count?: number;
  leads_count?: number;
}
/** What an export would hold. Without an id, that of the current org. */
export const getOrgAllExcelInfo = (params: { org_id?: number }, loading?: Loading) =>
  get<OrgDataCounts>('/statics/all/excel', params, loading);

/**
 * An export must name all four sets, each with true or false; one can't simply be left out.
 */
export type DataSet = 'all_classsigns' | 'student_orders' | 'all_students_infos' | 'all_leads';
/** The files go out by e-mail. */
export const requestExportOrgAllData = (
  params: { email_addr: string; org_id?: number } & Record<DataSet, boolean>,
) => post('/statics/all_export/excel.json', params, LOADING);

export interface DeletedStudent extends Student {
  /** Unix seconds. */
  delete_time?: number;
  delete_op_user?: { name?: string };
}
/**
 * Comes page by page, so one reply need not hold all the deleted students.
 */
export const getOrgDeleteStudentList = (params: Paging, loading?: Loading) =>
  get<{ students?: DeletedStudent[] }>('/students/delete/list', params, loading);
export const requestCancelDeleteStudent = (params: { student_id: number }) =>
  post('/students/delete/cancel.json', params, LOADING);
