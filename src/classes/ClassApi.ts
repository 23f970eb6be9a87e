import { get, type Loading, type Paging } from '../app/api';
import type { SchoolClass } from './SchoolClass';

interface Classes {
  classes: SchoolClass[];
}
export const getAllClassesList = (params: Paging, loading?: Loading) =>
  get<Classes>('/classes/list', params, loading);
/** The classes that can receive an assignment. */
export const getAllClassesForAssignmentList = (params: Paging, loading?: Loading) =>
  get<Classes>('/classes/selectable_list_for_assignment', params, loading);
export const getSearchClassesOpen = (params: { kw: string }, loading?: Loading) =>
  get<Classes>('/classes/search/open', params, loading);
