import { get, getExportFile, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { MenuKey } from '../growth/RecordMenu';
import type { NamedStudent, Student } from '../students/Student';
import type { Assignment, AssignmentInstance } from './Assignment';
import type { HomeworkSubmission } from './HomeworkSubmission';

/** How many have done what there was to do on a day. */
export interface DayCounts {
  submit_count?: number;
  not_submit_count?: number;
}

/** A day of a task for several days. */
export interface TaskDay extends DayCounts {
  /** Unix seconds. */
  timestamp: number;
  /** "周一" */
  week_desc?: string;
  assignment_instance: AssignmentInstance;
  /** What is practised on it. */
  task_desc?: string;
}

export interface PracticeTask {
  task_type: 'video' | 'audio' | 'quiz' | 'practice' | 'assignment' | 'page';
  title: string;
}

/** How far a student is with a day's practice. */
export interface PracticeProgress {
  student: NamedStudent;
  status: 'not_start' | 'in_progress' | 'completed';
  total_count?: number;
  completed_count?: number;
  /** 0 to 3 */
  star?: number;
  /** They have handed something in. */
  show_correction?: boolean;
  need_correction_count?: number;
}

export interface AssignmentDetail extends ReadOnly {
  assignment: Assignment;
  /** The day that the rest is about. */
  assignment_instance?: AssignmentInstance;
  /** Of a task for several days: all of them. */
  timetable?: TaskDay[];
  menu?: MenuKey[];
  shareWXMini?: { userName?: string; path?: string; title?: string };

  /** Of a practice: what there is to do on that day, and by whom it has been done. */
  tasks?: PracticeTask[];
  students?: PracticeProgress[];
  /** Stars tell how well. */
  show_score?: boolean;
  practice_all_done?: boolean;
  practice_not_completed_student_count?: number;
}

type Named = { assignment_id: number };
/** One day of a task for several days, by its time. */
type OfDay = Named & { daka_timestamp?: number };

/** Without a day, the school chooses today's, or else the last one that has begun. */
export const getAssignmentsDetail = (
  params: Named & { assignment_instance_id?: number },
  loading?: Loading,
) => get<AssignmentDetail>('/assignments/detail/v2', params, loading);

export const getAssignmentsHomeworkList = (params: OfDay, loading?: Loading) =>
  get<DayCounts & { homeworks?: HomeworkSubmission[] }>(
    '/assignments/homework/list',
    params,
    loading,
  );
/** Without a lesson, nobody has signed in. */
export const getAssignmentsNotSubmitHomeworkList = (params: OfDay, loading?: Loading) =>
  get<
    DayCounts & {
      not_submit_no_sign_students?: Student[];
      not_submit_signed_students?: Student[];
    }
  >('/assignments/not_submit_homework/students/v2', params, loading);

/** Reminds who hasn't handed in: all, unless told otherwise, or only who has signed in. */
export const assignmentsNotify = (params: OfDay & { notify_all_not_submit_student?: false }) =>
  post('/assignments/notify.json', params, LOADING);
export const assignmentsPracticeNotify = (params: { assignment_instance_id: number }) =>
  post('/assignments/practice/notify.json', params, LOADING);
/** Tells the students of it before their lesson has ended. */
export const assignmentsImmediatelyNotify = (params: Named) =>
  post('/assignments/immediately_notify.json', params, LOADING);
export const assignmentsDelete = (params: Named) =>
  post('/assignments/delete.json', params, LOADING);

export interface StudentTask extends PracticeTask {
  status?: string;
  /** In seconds. */
  duration?: number;
  attemp_count?: number;
  /** What was handed in for it. */
  homework_id?: number;
}
export interface StudentTasks {
  all_completed?: boolean;
  completed_count?: number;
  total_count?: number;
  /** As it is shown. */
  total_learning_time?: string;
  report_url?: string;
  show_score?: boolean;
  /** 0 to 3 */
  star?: number;
  homeworks?: HomeworkSubmission[];
  tasks?: StudentTask[];
}
export const getAssignmentsTaskDetailByStudent = (
  params: { assignment_instance_id: number; student_id: number },
  loading?: Loading,
) => get<StudentTasks>('/assignment_task/detail/by_student', params, loading);

export interface DakaAnalysis {
  assignment?: Assignment;
  data?: { student: NamedStudent; daka_count: number }[];
}
export const getAssignmentsDakaAnalyse = (params: Named, loading?: Loading) =>
  get<DakaAnalysis>('/assignments/daka_analyse', params, loading);
export const requestAssignmentsDakaAnalyseExport = (params: Named) =>
  getExportFile('/assignments/daka_analyse/excel', params, LOADING);
