import { get, LOADING, lookUp, post } from '../../app/api';
import type { Intention, Leads } from '../../crm/Leads';
import type { AreaType, Classroom } from '../../resources/Classroom';
import type { NamedStudent } from '../../students/Student';
import type { AddReply } from './adding';

/** Asks whether a student can try a lesson; books nothing. */
export const preAddFollowTrialLessons = (params: { lesson_id: number; student_id: number }) =>
  lookUp<AddReply>('/trial_lessons/v2/pre_add_follow.json', params, LOADING);
export const addFollowTrialLessonsV2 = (params: { lesson_id: number; leads_id: number }) =>
  post('/trial_lessons/v2/add_follow.json', params, LOADING);

/** For a lesson to try alone, in one's own campus or another. */
export const requestTrialCreateConfig = (params: { dest_org_id?: number }) =>
  get<{
    /** Other campuses share their timetable. */
    view_configs?: { show_switch_org?: boolean };
    area_type?: AreaType;
  }>('/lessons/trial/create_config', params, LOADING);

/** A lesson that a student tries alone. Times are Unix seconds. */
export interface OwnTrial {
  start_time: number;
  end_time: number;
  teacher_ids?: number[];
  classroom_id?: number;
  /** Another campus. */
  dest_org_id?: number;
}
/** The same as a form sends it, with what it shows. */
export interface OwnTrialForm extends OwnTrial {
  student_id?: number;
  class: { name: string };
  classroom?: Classroom;
  teacher_name: string;
}
export const addTrialLessons = (params: OwnTrialForm & { leads_id: number }) =>
  post('/trial_lessons/add.json', params, LOADING);

export const requestDeleteTrial = (params: { lesson_id: number; student_id: number }) =>
  post('/trial_lessons/remove_for_sign.json', params, LOADING);

/** Whether somebody follows a student who is to try lessons. */
export interface RelatedLeads {
  student?: NamedStudent;
  leads?: Pick<Leads, 'status' | 'salesman' | 'intention'>;
  /** Nobody does yet: the trials make a lead of them. */
  show_create_leads_block?: boolean;
}
export const getStudentRelatedLeads = (params: { student_id: number }) =>
  get<RelatedLeads>('/student/related_leads', params, LOADING);

export const batchAddTrialLessons = (params: {
  student_id: number;
  /** Whose lead the student becomes. */
  salesman_id?: number;
  /** Empty leaves it as it is. */
  intention: Intention | '';
  add_follow?: { lesson_ids: number[] };
  add_1v1?: OwnTrial[];
}) => post('/trial_lessons/batch_add.json', params, LOADING);
