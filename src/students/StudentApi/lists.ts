import { get, getExportFile, LOADING, type Loading, type Paging, quietly } from '../../app/api';
import type { Student } from '../Student';

/**
 * Which students a list shows; the local copy knows the rest of them. `useOrgStudents` tells of a
 * failure, whatever the list is asked from.
 */
export interface StudentIds {
  student_ids?: number[];
  total_count?: number;
  can_export_student?: boolean;
  /** They are in the class already. */
  selected_ids?: number[];
  /** Whoever joins a class needs a card. */
  bind_card_before_class?: boolean;
}
export interface StudentIdsParams {
  status?: 'in_progress';
  /** What `filterParams` makes of the filters. */
  filters?: string;
  class_id?: number;
}
export const getOrgStudentIds = (params: StudentIdsParams = {}) =>
  quietly<StudentIds>('get', '/students/v2/ids_in_org', params);

/** What the org's students can be told apart by. */
export interface FilterConditions {
  channel_names?: string[];
  servers?: { id: number; name: string }[];
  student_tags?: string[];
  have_pause_student?: boolean;
}
export const getOrgStudentFilterConditions = (loading?: Loading) =>
  get<{ filter_conditions?: FilterConditions }>('/student_list/filter_conditions', {}, loading);

/** Who can come to a lesson for once, or book it. */
export const getOrgStudentsForAddLensson = (
  params: { lesson_id: number },
  forAppointment = false,
) =>
  quietly<Pick<StudentIds, 'student_ids' | 'selected_ids'>>(
    'get',
    forAppointment ? '/lessons/can_appoint_student_ids' : '/students/ids_for_temp_add',
    params,
  );

export interface StudentSearch extends Partial<Paging> {
  kw: string;
  /** 1 looks in all campuses. */
  search_all?: 0 | 1;
  class_id?: number;
  lesson_id?: number;
  exclude_student_id?: number;
}
export const getStudentSearch = (params: StudentSearch) =>
  get<{ students?: Student[]; kw?: string }>('/students/search', params);

/** Those who were entered last. */
export const getStudentRecent = (loading?: Loading) =>
  get<{ students?: Student[] }>('/students/recent', {}, loading);

/** All numbers that the org's students can be reached by. */
export const getStudentsMobiles = (loading: Loading = LOADING) =>
  get<{ mobiles?: string[] }>('/students/mobiles_by_org', {}, loading);

export interface HistoryStudent extends Student {
  /** Unix seconds. */
  to_history_time?: number;
  to_history_op_user?: { name: string };
}
export interface HistoryMonth {
  period_str: string;
  /** "YYYY-MM" */
  month: string;
  students: HistoryStudent[];
}
export const getOrgHistoryStudents = (params: Paging & { month?: string }, loading?: Loading) =>
  get<{ total_count?: number; periods?: HistoryMonth[] }>('/history_students', params, loading);

export const getExportOrgStudents = (params: {
  status: 'in_progress' | 'history';
  filters?: string;
}) => getExportFile('/students/export_by_org/with_filters', params, LOADING);

/** Under the letters that their names begin with. */
interface UnderLetters {
  students?: Record<string, Student[]>;
}
export const requestLessonsStudentAlphaList = (params: { lesson_id: number }, loading?: Loading) =>
  get<UnderLetters>('/lessons/students/alpha', params, loading);
export const requestClassStudentAlphaList = (params: { class_id: number }, loading?: Loading) =>
  get<UnderLetters>('/class/students/alpha', params, loading);
