import { get, LOADING, lookUp, post } from '../../app/api';
import type { AreaType, Classroom } from '../../resources/Classroom';
import type { AddReply } from './adding';

export const requestTrialCreateConfig = (params: { dest_org_id?: number }) =>
  get<{ view_configs?: { show_switch_org?: boolean }; area_type?: AreaType }>(
    '/lessons/trial/create_config',
    params,
    LOADING,
  );
/** A trial lesson of its own. */
export const addTrialLessons = (params: {
  leads_id: number;
  student_id: number;
  /** Unix seconds. */
  start_time: number;
  end_time: number;
  teacher_ids?: number[];
  classroom_id?: number;
  /** Another campus. */
  dest_org_id?: number;
  /** As the form shows them. */
  classroom?: Classroom;
  class?: { name: string };
  teacher_name?: string;
}) => post('/trial_lessons/add.json', params, LOADING);

/** Asks whether a student can try a lesson; books nothing. */
export const preAddFollowTrialLessons = (params: { lesson_id: number; student_id: number }) =>
  lookUp<AddReply>('/trial_lessons/v2/pre_add_follow.json', params, LOADING);
export const addFollowTrialLessonsV2 = (params: { lesson_id: number; leads_id: number }) =>
  post('/trial_lessons/v2/add_follow.json', params, LOADING);
