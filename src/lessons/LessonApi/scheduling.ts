import { get, LOADING, lookUp, post } from '../../app/api';
import type { ClassTeacher } from '../../classes/ClassTeacher';
import type { CardDeductions } from '../../common/CardCategory';
import type { JoinedIds } from '../../common/JoinedIds';
import type { StaffMember } from '../../org/StaffMember';
import type { AreaType, Classroom } from '../../resources/Classroom';
import type { LessonConflict } from '../LessonConflict';

/** How often lessons take place. Without a count and a last day they never end. */
export interface Repeat {
  /** In days; 0 is once. */
  interval?: 0 | 1 | 2 | 7 | 14;
  /** For weeks; 0 is Monday. */
  byweekday?: number[];
  repeat_count?: number;
  /** "YYYY-MM-DD HH:mm:ss": any time of the last day. */
  until?: string;
  avoid_holidays?: boolean;
}

/** The same times on days that were picked. */
interface FreeDates {
  /** "HH:mm" */
  start_time_str?: string;
  end_time_str?: string;
  /** Unix seconds: the first one of each day. */
  arrange_date?: number[];
}

interface LessonForm extends Repeat, FreeDates {
  class_id: number;
  /** Being edited. */
  lesson_recurrence_id?: number;
  support_card_categories: CardDeductions;
  teacher_ids?: number[];
  classroom_id?: number;
}
export interface NewLessons extends LessonForm {
  /** "YYYY-MM-DD HH:mm:ss" */
  start_time?: string;
  end_time?: string;
  assistant_ids?: number[];
}

/** What new lessons of a class begin with. */
export interface LessonDefaults {
  class_hour_sign_use_count?: number;
  /** In yuan. */
  fee_sign_use_count?: number;
  /** The class hours of a lesson for one student alone. */
  sign_use_count?: number;
  area_type?: AreaType;
  show_teacher_assistant?: boolean;
  teachers?: ClassTeacher[];
  classroom?: Classroom;
}
export const lessonDefaultSetting = (params: { class_id: number }) =>
  get<LessonDefaults>('/lessons/normal/create_config', params, LOADING);

export const requestPreAddLesson = (params: Repeat & { start_ts: number }) =>
  lookUp<{ last_lesson_time?: string; lesson_count?: number }>('/lesson/pre_add.json', params);

type Checked =
  | { lesson_id: number; start_ts: number; end_ts: number }
  | (LessonForm & { start_ts?: number; end_ts?: number });
export const requestLessonCheckConflict = (params: Checked) =>
  lookUp<{ conflicts?: LessonConflict[] }>('/lessons/v3/check_conflict.json', params, LOADING);

export const requestAddLesson = (params: NewLessons) => post('/lesson/add.json', params, LOADING);

/** How lessons of a class repeat. */
export interface LessonRecurrence {
  id: number;
  freq: 'DAILY' | 'WEEKLY';
  interval: 1 | 2;
  byweekday?: number[];
  repeat_count?: number;
  until?: number;
  avoid_holidays?: boolean;
  /** Unix seconds: the first lesson. */
  dtstart: number;
  lesson_et: number;
  teacher_name?: string;
  teachers?: ClassTeacher[];
  classroom?: Classroom;
  support_card_categories?: CardDeductions;
}
export const getLessonRecurrences = (params: { class_id: number }) =>
  get<{ lesson_recurrence?: LessonRecurrence[] }>('/lesson/recurrences', params, LOADING);
export const requestEditLessonRecurrences = (
  params: NewLessons & { lesson_recurrence_id: number; change_range?: 'after' },
) => post('/lesson/recurrences/edit.json', params, LOADING);

export const requestDeleteLessonRecurrences = (params: { lesson_recurrence_id: number }) =>
  post('/lesson/recurrences/delete.json', params, LOADING);

/** A lesson of a class for one of its students alone. */
export const addTempLesson = (params: {
  /** The membership. */
  stream_id: number;
  class_id: number;
  student_id: number;
  /** Unix seconds. */
  start_time: number;
  end_time: number;
  teacher_ids?: number[];
  assistant_ids?: number[];
  classroom_id?: number;
  /** What the student's card counts: class hours, or yuan. */
  sign_use_count: number;
}) => post('/lessons/add_temp.json', params, LOADING);

export const requestChangeLessonTime = (params: {
  lesson_id: number;
  /** "YYYY-MM-DD HH:mm" */
  start_time: string;
  end_time: string;
  notify?: 1;
  notify_name?: 'default';
  change_lesson?: 'current' | 'after';
}) =>
  post<{ need_more_info?: Partial<LessonRecurrence> }>('/lesson/time/change.json', params, LOADING);

/** When something is to take place, as far as it is known. */
export interface WantedTime extends FreeDates {
  lesson_id?: number;
  lesson_ids?: number[] | JoinedIds;
  /** "YYYY-MM-DD HH:mm" */
  start_time?: string;
  end_time?: string;
  /** Being edited: its own lessons are in nobody's way. */
  lesson_recurrence_id?: number;
  dest_org_id?: number;
}
export interface FreeTeacher extends StaffMember {
  /** Teaches at that time. */
  conflict?: boolean;
}
export const requestTeachersCheckConflict = (params: WantedTime) =>
  lookUp<{ teachers?: FreeTeacher[] }>('/lesson/teachers/check_conflict.json', params, LOADING);
export const searchTeachersCheckConflict = (params: WantedTime & { kw: string }) =>
  lookUp<{ kw?: string; teachers?: FreeTeacher[] }>(
    '/lesson/search_teachers/check_conflict.json',
    params,
  );
export const requestClassroomsCheckConflict = (params: WantedTime) =>
  lookUp<{ classrooms?: Classroom[]; view_config?: { area_type?: AreaType } }>(
    '/lesson/classrooms/check_conflict.json',
    params,
    LOADING,
  );
