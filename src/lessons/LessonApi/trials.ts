import { LOADING, lookUp, post } from '../../app/api';
import type { AddReply } from './adding';

/** Asks whether a student can try a lesson; books nothing. */
export const preAddFollowTrialLessons = (params: { lesson_id: number; student_id: number }) =>
  lookUp<AddReply>('/trial_lessons/v2/pre_add_follow.json', params, LOADING);
export const addFollowTrialLessonsV2 = (params: { lesson_id: number; leads_id: number }) =>
  post('/trial_lessons/v2/add_follow.json', params, LOADING);
