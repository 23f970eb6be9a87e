import type { GroupCount, Period } from '../analysis/GroupCount';
import { get, LOADING, type Loading, type Paging, type ReadOnly } from '../app/api';
import type { Course } from '../resources/Course';
import type { SchoolClass } from './SchoolClass';

interface Classes {
  classes: SchoolClass[];
}
/** 1 asks for whatever a list may show, to narrow it. Otherwise a class is chosen for a change. */
export interface ForFilter {
  for_filter?: 1;
}
export const getAllClassesList = (params: Paging & ForFilter, loading?: Loading) =>
  get<Classes>('/classes/list', params, loading);
/** The classes that can receive an assignment. */
export const getAllClassesForAssignmentList = (params: Paging & ForFilter, loading?: Loading) =>
  get<Classes>('/classes/selectable_list_for_assignment', params, loading);
export const getSearchClassesOpen = (params: { kw: string } & ForFilter, loading?: Loading) =>
  get<Classes>('/classes/search/open', params, loading);

export type GroupType = 'course' | 'teacher' | 'learning_station';

/** The course, teacher or site that classes have in common. */
export interface ClassGroup {
  id: number;
  name: string;
  deleted?: boolean;
  /** A teacher's. */
  avatar_uri?: string;
  class_count?: number;
}
/** The open classes in groups; `classes` belong to none. */
export interface GroupedClasses extends Partial<Classes> {
  courses?: ClassGroup[];
  teachers?: ClassGroup[];
  learning_stations?: ClassGroup[];
  /** How the user may group them. */
  group_by_params?: GroupType[];
  show_plus?: boolean;
  show_makeup_manage?: boolean;
  show_ask_for_leave_manage?: boolean;
  closed_count?: number;
}
export const getClassesGroupByCourse = (loading?: Loading) =>
  get<GroupedClasses>('/classes/group', {}, loading);
export const getClassesGroupByTeacher = (loading?: Loading) =>
  get<GroupedClasses>('/classes/group/by_teacher', {}, loading);
export const getClassesGroupByLearningStation = (loading?: Loading) =>
  get<GroupedClasses>('/classes/group/by_learning_station', {}, loading);

export const getClassesSearch = (params: Paging & { kw: string; closed: '0' | '1' }) =>
  get<{
    kw?: string;
    list?: SchoolClass[];
    /** Closed ones of that name. */
    find_closed_class_count?: number;
  }>('/classes/search/v2', params);

/** The classes of one course, teacher or site. */
export const getGroupClassList = (type: GroupType, id: number, loading?: Loading) =>
  get<Partial<Classes> & { course?: Course } & ReadOnly>(
    `/classes/by_${type}`,
    { [`${type}_id`]: id },
    loading,
  );

export interface ClosedMonth {
  period_str: string;
  /** A day of the month, or the month itself. */
  month: string;
  total_closed_count?: number;
  list?: SchoolClass[];
}
export const getCloseClassListByMonth = (params: Paging, loading?: Loading) =>
  get<{ periods?: ClosedMonth[] }>('classes/closed_by_month', params, loading);

export interface ClosedCount extends GroupCount {
  closed_count?: number;
}
/** How many classes each teacher or course had that were closed in a time. */
export const getCloseClassAnalysisByMonth = (by: 'teacher' | 'course', params: Period) =>
  get<{ list?: ClosedCount[] }>(
    `/classes/closed_by_month/analysis/by_${by === 'teacher' ? 'staff' : 'course'}`,
    params,
    LOADING,
  );
