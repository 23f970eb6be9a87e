import { get, type Loading, type Paging } from '../../app/api';
import type { SignTag } from '../../lessons/LessonStudent';
import type { NamedStudent } from '../../students/Student';

/** A student who tries a lesson. Times are Unix seconds. */
export interface TrialLessonRecord {
  student?: NamedStudent;
  /** How often somebody has talked with them. */
  activity_count?: number;
  /** Who arranged it. */
  op_user?: { name?: string };
  lesson?: {
    id: number;
    start_time?: number;
    end_time?: number;
    class?: { name?: string };
    classroom?: { name?: string };
    teacher_name?: string;
  };
  /** The campus of the lesson, when it is another one. */
  org_name?: string;
  sign?: { signed?: boolean; tag?: SignTag };
}
export const getTrialLessons = (params: Paging, loading?: Loading) =>
  get<{ trial_lessons_records?: TrialLessonRecord[] }>('/workbench/trial_lessons', params, loading);
