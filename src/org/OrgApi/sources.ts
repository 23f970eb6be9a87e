/*
 * Lists, adds and deletes the sources that students come from. A `StudentSource` has no id, so
 * adding and deleting both send its text as `source`, and the name is what identifies it.
 */
import { get, LOADING, type Loading, post } from '../../app/api';

/** Where a student came from. */
export interface StudentSource {
  name: string;
  /** It can be deleted. */
  can_edit?: boolean;
}
export const getOrgStudentSource = (loading?: Loading) =>
  get<{ sources?: StudentSource[] }>('/org/student_source', {}, loading);
export const requestAddStudentSource = (params: { source: string }) =>
  post('/org/student_source/add.json', params, LOADING);
export const requestDeleteStudentSource = (params: { source: string }) =>
  post('/org/student_source/deleted.json', params, LOADING);
